// The numbers of the panels: the controller opens, finds and closes panels by them, and replies are addressed to them.
// Named after the classes: ZV_UIAgate is panel::agate. Here are those that several subsystems know. What only its own
// feature names has its number in that feature's header (shop/ShopPanels.h), so that a new one compiles little anew.
// New ones count on from the highest of all; the log tells when two classes share one.
#pragma once

#include "UI/PanelType.h"

namespace Zelvan {

namespace panel {

// The toolkit's own.
inline constexpr int functionTipWnd = 72;
inline constexpr int tipWindows = 85;
inline constexpr int confirmTipTemplate = 169;

// Scenes.
inline constexpr int townMap = 213;

// Login and system menu.
inline constexpr int systemPlane = 12;
inline constexpr int accountResetPasswd = 31;
inline constexpr int changeRoleScrollTemplate = 51;
inline constexpr int sysAccountManage = 102;
inline constexpr int sysSettingDeepContentTemplateTop = 103;
inline constexpr int sysSetting = 104;
inline constexpr int serverRoleScrollTemplate = 152;
inline constexpr int serverRoleSelection = 153;

// Tips and questions.
inline constexpr int fateTipWndTemplate = 36;
inline constexpr int loadingResourceTemplate = 84;
inline constexpr int eqTipWndTemplate = 146;
inline constexpr int normalTipWndTemplate = 147;
inline constexpr int alertOKWndTemplate = 154;
inline constexpr int ingotAlertTemplate = 155;
inline constexpr int oilTipWndTemplate = 156;
inline constexpr int eqTipSellTipWndTemplate = 157;
inline constexpr int normalSellTipWndTemplate = 158;
inline constexpr int tipRedDrug = 170;
inline constexpr int tipFightRole = 171;
inline constexpr int tipFaction = 172;
inline constexpr int tipServerWar = 173;

// Battle.
inline constexpr int fightStage = 73;
inline constexpr int pkResultWindow = 74;
inline constexpr int pkFailureWindow = 75;
inline constexpr int pkSuccessWindow = 76;
inline constexpr int warReportWindow = 77;
inline constexpr int dramaGoods = 78;
inline constexpr int missionSuccessWindows = 82;
inline constexpr int missionFailureWindows = 83;
inline constexpr int collectWindows = 116;
inline constexpr int missionRatingWindows = 117;

// Story, quests and missions.
inline constexpr int playerPractice = 27;
inline constexpr int quest = 69;
inline constexpr int mission = 79;
inline constexpr int heroMissionPractice = 87;
inline constexpr int normalMissionPractice = 88;
inline constexpr int npcDialog = 115;

// Roles, bag and equipment.
inline constexpr int roleBag = 2;
inline constexpr int roleBagRightContentTemplate = 5;
inline constexpr int roleList = 6;
inline constexpr int roleListTopBar = 11;
inline constexpr int upgradeTopBar = 16;
inline constexpr int upgradePlane = 17;
inline constexpr int changeAttackItem = 119;
inline constexpr int oilExchange = 184;

// Partners and cultivation.
inline constexpr int follow = 7;
inline constexpr int research = 13;
inline constexpr int library = 68;
inline constexpr int partners = 109;
inline constexpr int deploy = 126;
inline constexpr int duJie = 144;
inline constexpr int inherit = 149;
inline constexpr int inheritDialog = 150;
inline constexpr int petAnimal = 165;
inline constexpr int superNatural = 217;

// Fate stones and souls.
inline constexpr int soulPlane = 18;
inline constexpr int getSoulStoneWnd = 20;
inline constexpr int roleListSoulNavBar = 23;
inline constexpr int fateBag = 30;
inline constexpr int fateRoleListNavBar = 34;
inline constexpr int fateShop = 89;
inline constexpr int getSoul = 194;

// Faction.
inline constexpr int faction = 42;
inline constexpr int factionManageMaster = 53;
inline constexpr int factionManageMember = 54;
inline constexpr int factionGod = 80;
inline constexpr int factionSealSatan = 140;
inline constexpr int factionRollCake = 191;

// Faction war and server contest.
inline constexpr int factionWarStage = 61;
inline constexpr int factionWarView = 62;
inline constexpr int factionWarGift = 64;
inline constexpr int factionWarSignup = 65;
inline constexpr int serverWarSignup = 174;
inline constexpr int serverWarReport = 175;
inline constexpr int serverWarMyStandings = 179;
inline constexpr int serverWarCup = 181;

// Chat, notices and social.
inline constexpr int chat = 130;
inline constexpr int flower = 137;
inline constexpr int flowerRecord = 138;
inline constexpr int selCamp = 162;
inline constexpr int serverInfo = 206;

// Shops, recharge and rewards.
inline constexpr int gm = 105;
inline constexpr int propShop = 111;
inline constexpr int luckyShop = 112;
inline constexpr int luckyShopNew = 113;
inline constexpr int rune = 125;
inline constexpr int vipLevel = 142;
inline constexpr int giftCard = 192;
inline constexpr int loginSign = 193;
inline constexpr int agate = 225;

// Activities and daily assistant.
inline constexpr int activityBoard = 122;
inline constexpr int lanternFestival = 234;

// Bosses and arenas.
inline constexpr int superSport = 98;
inline constexpr int chaosPK = 123;

// Challenges and collections.
inline constexpr int tower = 9;
inline constexpr int worship = 90;
inline constexpr int zodiac = 182;
inline constexpr int nimbus = 214;
inline constexpr int nineRegionsDetail = 215;
inline constexpr int nineRegions = 216;
inline constexpr int dragonballBag = 231;

// Farm and small games.
inline constexpr int farmland = 37;
inline constexpr int findImmortal = 66;
inline constexpr int findImmortalExchange = 67;
inline constexpr int rollCake = 96;
inline constexpr int peach = 164;

// Cross-server realm and escort.
inline constexpr int takeBible = 92;
inline constexpr int stEnterance = 220;
inline constexpr int stActivity = 223;
inline constexpr int stVote = 224;

}  // namespace panel

}  // namespace Zelvan
