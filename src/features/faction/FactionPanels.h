// Factions: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int factionCreate = 43;
inline constexpr int factionMine = 44;
inline constexpr int factionNavBarMine = 45;
inline constexpr int factionNavBarSearch = 46;
inline constexpr int factionList = 47;
inline constexpr int factionListPage = 48;
inline constexpr int factionMemberList = 49;
inline constexpr int factionMemberListPage = 50;
inline constexpr int factionInfoPanel = 52;
inline constexpr int factionLogList = 55;
inline constexpr int factionActivity = 56;
inline constexpr int factionLogListPage = 57;
inline constexpr int factionVerify = 58;
inline constexpr int factionVerifyPage = 59;
inline constexpr int factionGodDisplayTemplate = 81;
inline constexpr int factionView = 129;
inline constexpr int factionRollCakeAward = 190;
}  // namespace panel

void registerFactionPanels();

}  // namespace Zelvan
