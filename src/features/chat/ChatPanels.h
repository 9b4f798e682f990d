// Chat, friends and notices: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int chatPage = 131;
inline constexpr int factionChatPage = 132;
inline constexpr int chatAddFriend = 133;
inline constexpr int chatLogTemplate = 134;
inline constexpr int factionChatLogTemplate = 135;
inline constexpr int worldChatLogTemplate = 136;
inline constexpr int flowerRanking = 139;
inline constexpr int notifyBoard = 235;
}  // namespace panel

void registerChatPanels();

}  // namespace Zelvan
