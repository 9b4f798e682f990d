#include "features/faction/manage/ZV_UIFactionInfoPanel.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/text/ZVTextField.h"
#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"
#include "protocol/Requests.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int okTouched = 30;
constexpr int longestText = 60;  // bytes
constexpr Color3 captionInk(254, 150, 1);
}  // namespace

ZV_UIFactionInfoPanel::ZV_UIFactionInfoPanel() {
    config();
    setUIType(panel::factionInfoPanel);
}

void ZV_UIFactionInfoPanel::config() {
    setConstants({{"text_notice_y", 397}, {"text_desc_y", 243}, {"ok_y", 54}});
    setConstants({{"notice_w", 352}, {"notice_h", 110}, {"notice_y", 273}});
    setConstants({{"desc_w", 352}, {"desc_h", 110}, {"desc_y", 106}});
}

void ZV_UIFactionInfoPanel::loadUIFace() {
    setBackground("ui_faction_manage", "帮派管理_设置.png");
    placeMidway(label("帮派公告", 21, captionInk), bottomCenter, "text_notice_y", this);
    placeMidway(label("帮派信息", 21, captionInk), center, "text_desc_y", this);
    placeMidway(bigButton("确定", this, okTouched), center, "ok_y", this);
    notice_ = addField({getFloatConfig("notice_w"), getFloatConfig("notice_h")}, getFloatConfig("notice_y"));
    description_ = addField({getFloatConfig("desc_w"), getFloatConfig("desc_h")}, getFloatConfig("desc_y"));

    Object* faction = factionWindowValue("my_faction_info");
    set_faction_notice(textOf(faction, "faction_notice"), textOf(faction, "faction_desc"));
}

ZVTextField* ZV_UIFactionInfoPanel::addField(const Size& size, float y) {
    ZVTextField* field = ZVTextField::textFieldWithPlaceHolder(this, "", "", 20);
    field->setDesignedSize(size);
    field->setDimensions({size.width, 0});
    field->setTextAlignment(ZV_UITextSprite::left);
    field->setWordLimit(longestText);
    field->setTouchPriority(getTouchPriority() - 1);
    field->setSwallowsTouches(false);  // a touch goes from one field straight to the other
    return place(field, topLeft, (getContentSize().width - size.width) / 2, y + size.height, this);
}

void ZV_UIFactionInfoPanel::set_faction_notice(const std::string& notice, const std::string& description) {
    notice_->setText(notice);
    description_->setText(description);
}

void ZV_UIFactionInfoPanel::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched) event_ok();
}

void ZV_UIFactionInfoPanel::event_ok() {
    const int faction = ownFactionId();
    if (!faction) return;
    Module_Faction::_instance()->sendModify_faction_notice(box(faction), box(notice_->getText()));
    if (Module_Faction::_instance()->sendModify_faction_desc(box(faction), box(description_->getText())))
        noteWithRequest("notice", box(notice_->getText()));
}

void ZV_UIFactionInfoPanel::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::modify_faction_notice) async_handle_modify_faction_notice(reply);
    if (tag == reply::faction::modify_faction_desc) async_handle_modify_faction_desc(reply);
}

void ZV_UIFactionInfoPanel::async_handle_modify_faction_notice(Dictionary* reply) {
    const int result = showResult(reply, {{10, "帮派不存在"}, {25, "帮派公告不允许"}, {26, "无职务权限"}});
    if (result == factionDone) isNoticeSaved_ = true;
}

void ZV_UIFactionInfoPanel::async_handle_modify_faction_desc(Dictionary* reply) {
    const bool isNoticeSaved = std::exchange(isNoticeSaved_, false);
    const int result = showResult(reply, {{9, "帮派描述不允许"}, {10, "帮派不存在"}, {11, "非帮派会长"}});
    // Meanwhile the player may have typed on.
    const bool isTyped =
        notice_->getText() == textOf(asked(), "notice") && description_->getText() == textOf(asked(), "description");
    if (result == factionDone && isNoticeSaved && isTyped) closePanelAround(this);
}

}  // namespace Zelvan
