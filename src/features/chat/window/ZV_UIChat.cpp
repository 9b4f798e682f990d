#include "features/chat/window/ZV_UIChat.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "core/Clock.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/ZVWorld.h"
#include "engine/files/UserDefaults.h"
#include "engine/objects/Array.h"
#include "features/chat/faction/ZV_UIFactionChatContent.h"
#include "features/chat/friends/ZV_UIFriendChatContent.h"
#include "features/chat/ticker/ZV_UIMainNotifyArea.h"
#include "features/chat/ticker/ZV_UIMainNotifyCache.h"
#include "features/chat/window/ZV_UIChatNavBar.h"
#include "features/chat/world/ZV_UIWorldChatContent.h"
#include "game/chat/ChatShield.h"
#include "game/chat/FriendResults.h"
#include "protocol/Module_Chat.h"
#include "protocol/Module_Faction.h"
#include "protocol/Module_Friend.h"

#include <utility>

namespace Zelvan {

ZV_UIChat::ZV_UIChat() : navBar_(autoreleased(new ZV_UIChatNavBar(*this))) {
    setContentSize(getVirtualContentSize());
    setAnchorPoint(bottomLeft);
    addChild(navBar_);
}

void ZV_UIChat::loadUIFace() {
    navBar_->loadUIFace();
    if (ChatTicker* ticker = ZV_UIMainNotifyArea::current()) ticker->show_particle(false);
    scalePanel(this);
}

// Nothing that was typed is touched by the replies.
void ZV_UIChat::askServer() {
    if (isFunctionOpen(function::faction)) Module_Faction::_instance()->sendMy_faction_info();
    if (friends_) friends_->askForLetters();
    if (faction_) Module_Chat::_instance()->sendGet_faction_chat_record();
}

// Letters that are left unread light the chat button again.
IntervalAction* ZV_UIChat::disappearAnimate(UIAnimateTag_ tag) {
    Module_Friend::_instance()->sendGet_unreceive_friend_list();
    return ZVContentPlaneBase::disappearAnimate(tag);
}

// The channels

std::array<ChatChannel*, 3> ZV_UIChat::channels() const {
    return {world_, friends_, faction_};
}

template <class Channel>
void ZV_UIChat::showChannel(Channel*& channel) {
    if (!channel) {
        const Size face = getContentSize();
        channel = autoreleased(new Channel(*this));
        place(channel, topCenter, face.width / 2, face.height - navBar_->getContentSize().height, this)->loadUIFace();
        shrinkToScreen(channel);
    }
    for (ChatChannel* one : channels())
        if (one) one->setShown(one == channel);
}

void ZV_UIChat::switch_to_world_channel() {
    showChannel(world_);
}

void ZV_UIChat::switch_to_friend_channel() {
    showChannel(friends_);
    friends_->comeBack();
}

void ZV_UIChat::switch_to_faction_channel() {
    showChannel(faction_);
    Module_Chat::_instance()->sendGet_faction_chat_record();
}

// The window opens where something waits to be read.
void ZV_UIChat::show_which_channel() {
    if (std::exchange(firstChannelChosen_, true)) return;
    Array* factionLines = ZV_UIMainNotifyCache::_instance()->getCacheMessageFaction();
    const bool factionSpoke = factionLines->count() > 0;
    const bool toFriends = friendsWanted_ || worldBool(key::unreceive_friend_list_exist);
    factionLines->clear();
    world()->set(box(false), key::unreceive_friend_list_exist);

    if (factionSpoke && !toFriends && navBar_->event_channel_faction()) return;
    if (toFriends && navBar_->event_channel_friend()) return;
    if (!friends_) switch_to_world_channel();
}

void ZV_UIChat::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::my_faction_info_chat) {
        navBar_->async_handle_navbar_my_faction_info(reply);
        return show_which_channel();
    }
    if (tag == reply::friend_::add_friend_chat && !friends_) showAddFriendResult(reply);
    for (ChatChannel* channel : channels())
        if (channel) channel->asyncProcessData(reply, tag);
}

// Other players

void ZV_UIChat::shield_player(const std::string& nickname, int playerId) {
    askOk(formatText("是否将%s屏蔽3天？", escapeMarkup(nickname).c_str()), [playerId] {
        UserDefaults::setInt(shieldEntry(playerId), int(serverNow()));
        UserDefaults::flush();
        showHint("屏蔽成功", successIcon);
    });
}

void ZV_UIChat::showFriends() {
    friendsWanted_ = true;  // the tabs may have yet to come
    navBar_->event_channel_friend();
}

void ZV_UIChat::envelopeTaken() {
    if (friends_) friends_->setEnableNewYear(false);
}

}  // namespace Zelvan
