#include "features/shop/service/ZV_UIGMContent.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVOption.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZVTextField.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "core/ZVWorld.h"
#include "engine/text/Label.h"
#include "features/shop/ShopPanels.h"
#include "features/shop/service/CustomerService.h"
#include "game/chat/WordFilter.h"

namespace Zelvan {

namespace {
enum Touched { optionTouched = 1, confirmTouched, cancelTouched };
constexpr const char* kindNames[] = {"Bug", "投诉", "建议", "其他"};
constexpr int firstKind = 1;
constexpr int longestReport = 240;  // bytes
constexpr int submissionJobs = 3;   // which of the world's counters of blocked jobs
constexpr Color3 answerColour(235, 131, 25), ruleColour(117, 92, 52);

ZV_UITextSprite* reportRow(const ServiceReport& report, float width) {
    ZV_UITextSprite* row = ZV_UITextSprite::object();
    row->setLayoutWidth(width);
    row->addText(report.text + "\n");
    row->addText("客服回复：", answerColour);
    if (report.answer.empty())
        row->addText("请耐心等待游戏客服回复\n");
    else
        row->addText(report.answer + "\n", answerColour);
    row->addText("----------------------------------------", ruleColour);
    row->generate();
    return row;
}
}  // namespace

ZV_UIGMContent::ZV_UIGMContent() {
    ZV_UIGMContent::config();
}

void ZV_UIGMContent::config() {
    setConstants({{"desc_x", 204}, {"desc_y", 482}, {"option_x", 437}, {"option_y", 474}, {"option_x_inc", 119}});
    setConstants({{"label_s", -4}, {"confirm_x", 588}, {"confirm_y", 66}, {"cancel_x", 751}, {"cancel_y", 66}});
    setConstants({{"list_x", 36}, {"list_y", 34}, {"list_w", 352}, {"list_h", 432}, {"text_s", 14}});
    setConstants({{"input_x", 447}, {"input_y", 468}, {"input_w", 434}, {"input_h", 356}});
}

void ZV_UIGMContent::loadUIFace() {
    setBackground("ui_gm_bg", "GM_背景.png");
    placeAt(label("我的问题列表", 25.62f), bottomCenter, "desc", this);
    addOptions();
    placeAt(bigButton("确认", this, confirmTouched), center, "confirm", this);
    placeAt(bigButton("取消", this, cancelTouched), center, "cancel", this);

    reports_ = placeAt(rowScroll({getFloatConfig("list_w"), getFloatConfig("list_h")}, panel::gmReplyContent),
                       bottomLeft, "list", this);
    reports_->setTouchPriority(getTouchPriority() - 1);
    addInput();
    sendGetBugList();
}

void ZV_UIGMContent::addOptions() {
    float x = getFloatConfig("option_x");
    for (int kind = firstKind; const char* name : kindNames) {
        ZVOption* option = place(ZVOption::object(), bottomLeft, x, getFloatConfig("option_y"), this);
        option->setFrame("ui_common", "单选按钮_未选中.png", "单选按钮_选中.png");
        option->bindOnTouchWithTarget(this, box(kind++), optionTouched);
        touchWithCaption(option,
                         place(label(name, 24.36f), centerLeft, x + option->getWidth() + getFloatConfig("label_s"),
                               option->getY() + option->getHeight() / 2, this));
        options_.push_back(option);
        x += getFloatConfig("option_x_inc");
    }
    event_option(firstKind);
}

void ZV_UIGMContent::addInput() {
    const Size size(getFloatConfig("input_w"), getFloatConfig("input_h"));
    input_ = ZVTextField::textFieldWithPlaceHolder(this, "", "Courier New", 27.93f);
    input_->setWordLimit(longestReport);
    input_->setTextAlignment(ZV_UITextSprite::left);
    input_->setDimensions({size.width, 0});
    input_->setDesignedSize(size);
    input_->setTouchPriority(getTouchPriority());
    placeAt(input_, topLeft, "input", this);
}

// The newest on top.
void ZV_UIGMContent::sendGetBugList() {
    const auto reports = fetchReports();
    if (!reports) return;
    RowList rows(reports_);
    for (const ServiceReport& report : *reports)
        rows.add(reportRow(report, getFloatConfig("list_w") - 2), getFloatConfig("text_s"));
    rows.done(RowList::LastOnTop);
}

void ZV_UIGMContent::ZVOnTouch(Object* data, int tag) {
    if (tag == optionTouched) event_option(numOf(data));
    if (tag == confirmTouched) event_confirm();
    if (tag == cancelTouched) closeAllPanels();
}

void ZV_UIGMContent::event_option(int kind) {
    kind_ = kind;
    selectOnly(options_, itemAt(options_, kind - firstKind));
}

// No touch is served while the host is asked.
void ZV_UIGMContent::event_confirm() {
    if (input_->getText().empty()) return showHint("您还没填写任何内容");
    ZVWorld::_instance()->updateBlockedJobs(1, submissionJobs);
    const Submitted outcome = submitReport(kind_, filterMessage(input_->getText()));
    ZVWorld::_instance()->updateBlockedJobs(-1, submissionJobs);

    if (outcome == Submitted::refused) showHint("系统异常，请稍后重试");
    if (outcome != Submitted::accepted) return;
    showHint("提交成功，请等待客服回应", successIcon);
    input_->setText("");
    sendGetBugList();
}

}  // namespace Zelvan
