#include "features/chat/world/ZV_UIWorldChatFriend.h"

#include "UI/Hints.h"
#include "core/Callbacks.h"
#include "core/FunctionIds.h"
#include "core/Tables.h"
#include "core/Values.h"
#include "features/chat/flowers/OpenFlowers.h"
#include "features/chat/window/ZV_UIChat.h"
#include "features/chat/world/ZV_UIWorldChatContent.h"
#include "game/chat/PlayerMenu.h"
#include "protocol/Module_Friend.h"

namespace Zelvan {

namespace {
constexpr int cardTouched = 11;
constexpr float textY = 24;

// The faction's hall and the bosses' grounds share the key 0.
std::string townWithKey(int key) {
    if (key == 0) return "";
    for (const Entry& town : entriesOf(gameTable("map_城镇.plist")))
        if (textOf(town.value, "town_key") == std::to_string(key)) return textOf(town.value, "name");
    return "";
}
}  // namespace

ZV_UIWorldChatFriend::ZV_UIWorldChatFriend(ZV_UIWorldChatContent& channel) : PlayerCard(textY), channel_(channel) {
    bindOnTouchWithTarget(this, nullptr, cardTouched);
}

void ZV_UIWorldChatFriend::setFriendID(int playerId, const std::string& nickname, int roleId, int townKey) {
    setPlayer(playerId, nickname);
    real_build_icon(roleId);
    setLines(white, townWithKey(townKey), cardInk);
}

void ZV_UIWorldChatFriend::ZVOnTouch(Object*, int tag) {
    if (tag == cardTouched && hasMenu()) event_button();
}

// The column stands still while the menu is open, so that the card stays this player's.
void ZV_UIWorldChatFriend::event_button() {
    channel_.setEnableTopPlayers(false);
    playerMenu(menuCorner(),
               {{"赠送鲜花", ifAlive(this, [this] { flower_block(); })},
                {"加为关注", ifAlive(this, [this] { friend_block(); })},
                {"屏蔽玩家", ifAlive(this, [this] { shield_block(); })}},
               ifAlive(&channel_, [this] { tip_block(); }));
}

void ZV_UIWorldChatFriend::flower_block() {
    openFlowers(playerId());
}

void ZV_UIWorldChatFriend::friend_block() {
    if (!isFunctionOpen(function::chat)) return showHint("好友功能尚未开放");
    Module_Friend::_instance()->sendAdd_friend(box(nickname()));
}

void ZV_UIWorldChatFriend::shield_block() {
    ZV_UIChat::shield_player(nickname(), playerId());
}

void ZV_UIWorldChatFriend::tip_block() {
    channel_.setEnableTopPlayers(true);
}

}  // namespace Zelvan
