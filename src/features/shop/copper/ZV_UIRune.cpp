#include "features/shop/copper/ZV_UIRune.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVCheckBox.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/shop/copper/FloatingGain.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Rune.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
enum { autoTouched = 10, useTouched, batchTouched };
enum { autoOn = 3, autoOff = 4 };
constexpr int autoType = 3, autoBelowTenThousands = 500;

bool isBatchRuneEnable() {
    return ZVCommonFunctions::getVipLevel() > 5;
}

bool isAutoRuneEnable() {
    return ZVCommonFunctions::getVipLevel() > 6;
}

Module_Rune* runes() {
    return Module_Rune::_instance();
}
}  // namespace

ZV_UIRune::Offer ZV_UIRune::Offer::in(Dictionary* reply, const char* coinsKey) {
    return {numOf(reply, "ingot"), numOf(reply, coinsKey), numOf(reply, "count")};
}

std::string ZV_UIRune::Offer::text() const {
    return formatText("消耗%d元宝，获得%d铜钱", ingots, coins);
}

void ZV_UIRune::config() {
    ZVWindows::config();
    setConstants({{"tune_auto_rune_check_x", 100}, {"tune_auto_rune_check_y", 184}, {"tune_auto_rune_label_x", 250}});
    setConstants({{"tune_desc_lb_y", 140}, {"tune_info_lb_y", 116}});
    setConstants({{"tune_btn_buy_x", 136}, {"tune_btn_buy_y", 60}, {"tune_btn_buy_batch_x", 336}});
}

void ZV_UIRune::loadUIFace() {
    setBackground("ui_recharge_common", "招财神符框.png");
    setTitle("ui_recharge_common", "招财神符.png");
    const float middle = getContentSize().width / 2;
    if (isAutoRuneEnable()) addTickBox();
    place(label("使用招财神符将使你获得大量金钱"), center, middle, getFloatConfig("tune_desc_lb_y"), this);
    price_ = place(label("", 18.9f, yellow), center, middle, getFloatConfig("tune_info_lb_y"), this);
    addButtons();
    scalePanel(this);
}

void ZV_UIRune::addTickBox() {
    const float y = getFloatConfig("tune_auto_rune_check_y");
    tickBox_ = place(ZVCheckBox::object(), center, getFloatConfig("tune_auto_rune_check_x"), y, this);
    tickBox_->setFrame("ui_common", "勾选框.png", "勾选框发光.png", "确认勾.png");
    tickBox_->setIs_ticked(false);
    tickBox_->bindOnTouchWithTarget(this, nullptr, autoTouched);
    touchWithCaption(tickBox_, place(label(formatText("铜钱不足%d万自动招财", autoBelowTenThousands)), center,
                                     getFloatConfig("tune_auto_rune_label_x"), y, this));
}

void ZV_UIRune::addButtons() {
    const auto add = [this](const char* caption, int tag, float x) {
        ZVButton* button =
            pictureButton("ui_recharge_common", "招财神符购买.png", "招财神符购买按下发光.png", this, tag);
        place(button, center, x, getFloatConfig("tune_btn_buy_y"), this)->setString(caption, 21);
    };
    if (!isBatchRuneEnable()) return add("使用", useTouched, getContentSize().width / 2);
    add("使用", useTouched, getFloatConfig("tune_btn_buy_x"));
    add("批量使用", batchTouched, getFloatConfig("tune_btn_buy_batch_x"));
}

void ZV_UIRune::appearDidFinish() {
    runes()->sendRune_list();
    if (isAutoRuneEnable()) runes()->sendAuto_rune_info();
    if (isBatchRuneEnable()) runes()->sendBatch_rune_list();
}

void ZV_UIRune::ZVOnTouch(Object* data, int tag) {
    if (tag == useTouched) return onRuneTouched();
    if (tag == batchTouched) return onBatchRuneTouched();
    if (tag == autoTouched) return onAutoRuneSelected();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIRune::onRuneTouched() {
    if (awaits(this, reply::rune::rune_list)) return;
    if (single_.usesLeft <= 0) return showHint("当天招财次数已经用完");
    if (single_.ingots > worldNum(key::player_ingot)) return showHint("元宝不够，无法使用招财神符");
    askSpend({this, [this] { return single_.text(); }}, "use_moneytip", [] { runes()->sendRune_use(); });
}

void ZV_UIRune::onBatchRuneTouched() {
    if (awaits(this, reply::rune::batch_rune_list)) return;
    if (batch_.usesLeft <= 0) return showHint("当天批量招财次数已经用完");
    if (batch_.ingots == 0 || batch_.ingots > worldNum(key::player_ingot))
        return showHint("元宝不够，无法使用批量招财");
    askSpend({this, [this] { return batch_.text(); }}, "use_moneytip_xtimes", [] { runes()->sendBatch_rune_use(); });
}

// The box has flipped its tick already; but this mode spends ingots, so the tick shows only what the server has set.
void ZV_UIRune::onAutoRuneSelected() {
    tickBox_->setIs_ticked(isAuto_.value_or(false));
    if (awaits(this, reply::rune::auto_rune_info)) return;
    if (!isAuto_) return showHint(ZVCommonFunctions::isVipEnabled() ? "当前VIP级别未能使用自动招财" : "该功能已关闭");
    const bool wish = !*isAuto_;
    if (runes()->sendSet_auto_rune(box<unsigned char>(wish ? autoOn : autoOff), box(autoType)))
        noteWithRequest("wish", box(wish));
}

void ZV_UIRune::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::rune::rune_list) async_handle_rune_list(reply);
    if (tag == reply::rune::rune_use) async_handle_rune_use(reply);
    if (tag == reply::rune::batch_rune_list) batch_ = Offer::in(reply);
    if (tag == reply::rune::batch_rune_use) async_handle_batch_rune_use(reply);
    if (tag == reply::rune::auto_rune_info) updateAutoRuneInfo(numOf(reply, "is_auto_rune") == autoOn);
    if (tag == reply::rune::set_auto_rune) async_handle_set_auto_rune(reply);
}

void ZV_UIRune::async_handle_rune_list(Dictionary* reply) {
    const Offer offer = Offer::in(reply);
    if (offer.ingots == 0 || offer.coins == 0) return;
    const bool wasUsedByItself = single_.ingots != 0 && offer.usesLeft != single_.usesLeft;
    updateRuneInfo(offer);
    if (wasUsedByItself && isBatchRuneEnable()) runes()->sendBatch_rune_list();
}

void ZV_UIRune::async_handle_rune_use(Dictionary* reply) {
    if (showResult(reply, {{1, "使用招财符失败"}, {2, "使用招财符失败,元宝不够"}}) != 0) return;
    updateRuneInfo(Offer::in(reply, "newcoins"));
    tellSuccess(formatText("招财成功, 获得%d铜钱", numOf(reply, "coins")));
    if (isBatchRuneEnable()) runes()->sendBatch_rune_list();  // its price goes by the uses too
}

void ZV_UIRune::async_handle_batch_rune_use(Dictionary* reply) {
    if (showResult(reply, {{1, "批量使用招财符失败"}, {2, "批量使用招财符失败,元宝不够"}}) != 0) return;
    runes()->sendBatch_rune_list();
    updateRuneInfo(Offer::in(reply, "newcoins"));
    tellSuccess(formatText("批量招财成功, 获得%d铜钱", numOf(reply, "coins")));
}

void ZV_UIRune::async_handle_set_auto_rune(Dictionary* reply) {
    Object* wish = memberOf(asked(), "wish");
    if (!wish) {
        runes()->sendAuto_rune_info();  // not our request: the activity strip switches the mode off too
        return;
    }
    if (numOf(reply, "result") != 0) return showHint("设置自动招财失败");
    updateAutoRuneInfo(boolOf(wish));
    if (isBatchRuneEnable()) runes()->sendBatch_rune_list();  // one may have been used at once
    tellSuccess("设置自动招财成功");
}

void ZV_UIRune::updateRuneInfo(const Offer& offer) {
    single_ = offer;
    price_->setString(offer.text());
}

void ZV_UIRune::updateAutoRuneInfo(bool isOn) {
    isAuto_ = isOn;
    if (tickBox_) tickBox_->setIs_ticked(isOn);
}

void ZV_UIRune::tellSuccess(const std::string& text) {
    messageWithAnimation(this, text, {getContentSize().width / 2, getContentSize().height / 2});
}

}  // namespace Zelvan
