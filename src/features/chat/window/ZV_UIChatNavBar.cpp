#include "features/chat/window/ZV_UIChatNavBar.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/Callbacks.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "features/chat/window/ZV_UIChat.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
enum { friendTouched = 10, factionTouched = 11, worldTouched = 12 };
constexpr float firstChannelDelay = 0.1f;
}  // namespace

void ZV_UIChatNavBar::loadUIFace() {
    ZV_UITopNavBarEx::loadUIFace();
    setLeftButton("ui_chat", "导航_聊天.png");
    setCloseButton("ui_common", "关闭.png");
    if (isFunctionOpen(function::faction)) {
        Module_Faction::_instance()->sendMy_faction_info();  // the tabs come with the reply
        return;
    }
    if (isFunctionOpen(function::chat)) buildTabs(true, false);
    after(this, firstChannelDelay, [this] { delay_show_world_channel(); });
}

void ZV_UIChatNavBar::buildTabs(bool withFriends, bool withFaction) {
    if (!worldTab_) worldTab_ = build_channel("世界频道", worldTouched);
    if (withFriends && !friendTab_) {
        friendTab_ = build_channel("好友频道", friendTouched);
        if (withFaction) factionTab_ = build_channel("帮派频道", factionTouched);
    }
    if (!chosen_) choose(worldTab_);
}

ZVButton* ZV_UIChatNavBar::build_channel(const char* caption, int tag) {
    return addTab(caption, tag);
}

void ZV_UIChatNavBar::delay_show_world_channel() {
    if (chosen_ == worldTab_) window_.switch_to_world_channel();
}

void ZV_UIChatNavBar::ZVOnTouch(Object*, int tag) {
    if (tag == closeTouched) onTouchClose(nullptr);
    if (tag == friendTouched) event_channel_friend();
    if (tag == factionTouched) event_channel_faction();
    if (tag == worldTouched) event_channel_world();
}

void ZV_UIChatNavBar::onTouchClose(void*) {
    ZVUIController::_instance()->close(true, 1);
}

bool ZV_UIChatNavBar::choose(ZVButton* tab) {
    if (!tab || tab == chosen_) return false;
    chosen_ = tab;
    selectOnly({worldTab_, friendTab_, factionTab_}, tab);
    return true;
}

bool ZV_UIChatNavBar::event_channel_world() {
    if (!choose(worldTab_)) return false;
    window_.switch_to_world_channel();
    return true;
}

bool ZV_UIChatNavBar::event_channel_friend() {
    if (!choose(friendTab_)) return false;
    window_.switch_to_friend_channel();
    return true;
}

bool ZV_UIChatNavBar::event_channel_faction() {
    if (!choose(factionTab_)) return false;
    window_.switch_to_faction_channel();
    return true;
}

void ZV_UIChatNavBar::async_handle_navbar_my_faction_info(Dictionary* reply) {
    const bool hasFaction = !entriesOf(dictOf(reply, "faction_list")).empty();
    buildTabs(hasFaction || isFunctionOpen(function::chat), hasFaction);
    if (!factionTab_) return;
    factionTab_->setVisible(hasFaction);
    if (!hasFaction && chosen_ == factionTab_) event_channel_world();
}

}  // namespace Zelvan
