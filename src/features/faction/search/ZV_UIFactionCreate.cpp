#include "features/faction/search/ZV_UIFactionCreate.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/text/ZVTextField.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
enum { createTouched = 30, cancelTouched = 31 };
constexpr std::size_t longestName = 18;  // bytes
constexpr int priceRun = 0;

// Null for a name that may be sent.
const char* faultOfName(const std::string& name) {
    if (name.empty()) return "请输入帮派名称";
    return name.size() > longestName ? "帮派名称过长 (最长为6个中文字符或18个英文字符)" : nullptr;
}
}  // namespace

void ZV_UIFactionCreate::config() {
    setConstants({{"title_y", 470}, {"desc_s", 8}, {"desc_y", 240}});
    setConstants({{"input_y", 315}, {"input_w", 386}, {"input_h", 51}});
    setConstants({{"create_x", 352}, {"create_y", 82}, {"cancel_x", 572}, {"cancel_y", 82}});
}

void ZV_UIFactionCreate::loadUIFace() {
    setBackground("ui_bg_921_546", "背景_921_546.png");
    placeMidway(label("输入帮派名称", 26.88f), center, "title_y", this);

    description_ = placeMidway(ZV_UITextSprite::object(), center, "desc_y", this);
    description_->setAlignment(ZV_UITextSprite::centre);
    description_->setLineSpacing(getFloatConfig("desc_s"));
    description_->addText("", yellow);
    description_->addText("成员获得声望可增加帮派经验", Color3(154, 118, 66));

    create_ = placeAt(bigButton("确定创建", this, createTouched), center, "create", this);
    create_->setVisible(false);  // it comes with its price
    placeAt(bigButton("取消", this, cancelTouched), center, "cancel", this);
    addNameField();
}

void ZV_UIFactionCreate::appearDidFinish() {
    Module_Faction::_instance()->sendFound_faction_coin();
}

void ZV_UIFactionCreate::addNameField() {
    ZVUIBase* frame = placeMidway(picture("ui_syssetting_common", "输入框.png"), center, "input_y", this);
    name_ = placeInMiddle(ZVTextField::textFieldWithPlaceHolder(this, "", "", 20), frame);
    name_->setDesignedSize({getFloatConfig("input_w"), getFloatConfig("input_h")});
    name_->setFontSize(21);
    name_->setTouchPriority(getTouchPriority() - 1);
}

void ZV_UIFactionCreate::change_dialog_pos(const KeyboardInfo& info) {
    liftAboveKeyboard(factionWindow(), name_, info, 0);
}

// The field leaves with the page, and won't be told when the keyboard has gone.
void ZV_UIFactionCreate::onExit() {
    ZVContentPlaneBase::onExit();
    if (ZV_UIFaction* window = factionWindow()) window->setY(0);
}

void ZV_UIFactionCreate::ZVOnTouch(Object*, int tag) {
    if (tag == createTouched) event_create();
    if (tag == cancelTouched) event_cancel();
}

void ZV_UIFactionCreate::event_create() {
    const std::string name = name_->getText();
    if (const char* fault = faultOfName(name)) return showHint(fault);
    Module_Faction::_instance()->sendFound_faction(box(name), box(""));
}

void ZV_UIFactionCreate::event_cancel() {
    closeAllPanels();
}

void ZV_UIFactionCreate::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::found_faction_coin) async_handle_found_faction_coin(reply);
}

void ZV_UIFactionCreate::async_handle_found_faction_coin(Dictionary* reply) {
    description_->setText(formatText("创建帮派需要%d铜钱\n", numOf(reply, "coin")), priceRun);
    description_->setFontSize(18.9f);
    description_->generate();
    create_->setVisible(true);
}

}  // namespace Zelvan
