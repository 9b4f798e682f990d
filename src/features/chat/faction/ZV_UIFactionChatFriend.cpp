#include "features/chat/faction/ZV_UIFactionChatFriend.h"

#include "core/Text.h"
#include "features/chat/flowers/OpenFlowers.h"
#include "features/chat/window/ChatText.h"
#include "game/chat/PlayerMenu.h"
#include "protocol/Module_Friend.h"

namespace Zelvan {

namespace {
constexpr int cardTouched = 10;
constexpr float textY = 8;
}  // namespace

ZV_UIFactionChatFriend::ZV_UIFactionChatFriend() : PlayerCard(textY) {
    bindOnTouchWithTarget(this, nullptr, cardTouched);
}

void ZV_UIFactionChatFriend::setFriendID(int playerId, const std::string& nickname, int roleId, int level) {
    setPlayer(playerId, nickname);
    real_build_icon(roleId);
    setLines(white, formatText("等级 %d", level), cardInk);
}

void ZV_UIFactionChatFriend::ZVOnTouch(Object*, int tag) {
    if (tag == cardTouched && hasMenu()) event_button();
}

// A new list may give the card to another member while the menu is open.
void ZV_UIFactionChatFriend::event_button() {
    const auto flowers = [id = playerId()] { openFlowers(id); };
    const auto follow = [name = nickname()] { Module_Friend::_instance()->sendAdd_friend(box(name)); };
    playerMenu(menuCorner(), {{"赠送鲜花", flowers}, {"加为关注", follow}});
}

}  // namespace Zelvan
