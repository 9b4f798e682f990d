// The number of every panel: the controller opens, finds and closes panels by it, and replies are addressed to it.
// Named after the classes: ZV_UIAgate is panel::agate.
#pragma once

namespace Zelvan {

using e_ZVUIContentType = int;

namespace panel {

inline constexpr int none = 0, last = 235;
inline constexpr int controller = 1;  // stands for the current panel when one is looked up

// The toolkit's own.
inline constexpr int functionTipWnd = 72;
inline constexpr int tipWindows = 85;
inline constexpr int plain = 163;  // ZVContentPlaneBase; the type of every panel that was given none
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
inline constexpr int missionPracticeBaseDisplayTemplate = 28;
inline constexpr int missionPracticeBaseMonsterTemplate = 29;
inline constexpr int quest = 69;
inline constexpr int questContent = 70;
inline constexpr int questPage = 71;
inline constexpr int mission = 79;
inline constexpr int heroMissionPractice = 87;
inline constexpr int normalMissionPractice = 88;
inline constexpr int missionPage = 101;
inline constexpr int npcDialog = 115;

// Roles, bag and equipment.
inline constexpr int roleBag = 2;
inline constexpr int roleTrainingPlane = 3;
inline constexpr int roleBagLeftContentTemplate = 4;
inline constexpr int roleBagRightContentTemplate = 5;
inline constexpr int roleList = 6;
inline constexpr int roleListTopBar = 11;
inline constexpr int upgradeTopBar = 16;
inline constexpr int upgradePlane = 17;
inline constexpr int roleListContentTemplate = 108;
inline constexpr int itemFactureReel = 118;
inline constexpr int changeAttackItem = 119;
inline constexpr int convertItem = 120;
inline constexpr int convertableItem = 121;
inline constexpr int elixirPlane = 141;
inline constexpr int upgradeEquipPage = 151;
inline constexpr int oilUse = 183;
inline constexpr int oilExchange = 184;
inline constexpr int oilUseGoods = 185;
inline constexpr int oilExchangePage = 186;

// Partners and cultivation.
inline constexpr int follow = 7;
inline constexpr int followPage = 8;
inline constexpr int research = 13;
inline constexpr int researchTemplate = 14;
inline constexpr int researchTipWndTemplate = 15;
inline constexpr int library = 68;
inline constexpr int partners = 109;
inline constexpr int partnerFlipContentTemplate = 110;
inline constexpr int deploy = 126;
inline constexpr int duJie = 144;
inline constexpr int duJieRolePage = 145;
inline constexpr int dialogScrollContent = 148;
inline constexpr int inherit = 149;
inline constexpr int inheritDialog = 150;
inline constexpr int petAnimal = 165;
inline constexpr int petAnimalRule = 166;
inline constexpr int superNatural = 217;
inline constexpr int superNaturalEquipTemplate = 218;

// Fate stones and souls.
inline constexpr int soulPlane = 18;
inline constexpr int soulRestWnd = 19;
inline constexpr int getSoulStoneWnd = 20;
inline constexpr int soulBatchRestWnd = 21;
inline constexpr int soulTipWndTemplate = 22;
inline constexpr int roleListSoulNavBar = 23;
inline constexpr int soulExchangeTemplate = 24;
inline constexpr int soulEquipmentTemplate = 25;
inline constexpr int soulBatchResultsTemplate = 26;
inline constexpr int fateBag = 30;
inline constexpr int fateRolePage = 32;
inline constexpr int fateFragmentPage = 33;
inline constexpr int fateRoleListNavBar = 34;
inline constexpr int fateFragmentDialog = 35;
inline constexpr int fateShop = 89;
inline constexpr int soulExchangeWnd = 97;
inline constexpr int getSoul = 194;

// Faction.
inline constexpr int faction = 42;
inline constexpr int factionCreate = 43;
inline constexpr int factionMine = 44;
inline constexpr int factionNavBarMine = 45;
inline constexpr int factionNavBarSearch = 46;
inline constexpr int factionList = 47;
inline constexpr int factionListPage = 48;
inline constexpr int factionMemberList = 49;
inline constexpr int factionMemberListPage = 50;
inline constexpr int factionInfoPanel = 52;
inline constexpr int factionManageMaster = 53;
inline constexpr int factionManageMember = 54;
inline constexpr int factionLogListPage = 57;
inline constexpr int factionVerifyPage = 59;
inline constexpr int factionGod = 80;
inline constexpr int factionGodDisplayTemplate = 81;
inline constexpr int factionView = 129;
inline constexpr int factionSealSatan = 140;
inline constexpr int factionRollCakeAward = 190;
inline constexpr int factionRollCake = 191;

// Faction war and server contest.
inline constexpr int factionWarResult = 60;
inline constexpr int factionWarStage = 61;
inline constexpr int factionWarView = 62;
inline constexpr int factionWarGiftRole = 63;
inline constexpr int factionWarGift = 64;
inline constexpr int factionWarSignup = 65;
inline constexpr int serverWarSignup = 174;
inline constexpr int serverWarReport = 175;
inline constexpr int serverWarBetGuess = 176;
inline constexpr int serverWarRule = 177;
inline constexpr int serverWarMyBet = 178;
inline constexpr int serverWarMyStandings = 179;
inline constexpr int serverWarRank = 180;
inline constexpr int serverWarCup = 181;
inline constexpr int serverWarCupCell168 = 187;
inline constexpr int serverWarCupCell4 = 188;
inline constexpr int serverWarCupCell2 = 189;

// Chat, notices and social.
inline constexpr int chat = 130;
inline constexpr int chatPage = 131;
inline constexpr int factionChatPage = 132;
inline constexpr int chatAddFriend = 133;
inline constexpr int chatLogTemplate = 134;
inline constexpr int factionChatLogTemplate = 135;
inline constexpr int worldChatLogTemplate = 136;
inline constexpr int flower = 137;
inline constexpr int flowerRecord = 138;
inline constexpr int flowerRanking = 139;
inline constexpr int selCamp = 162;
inline constexpr int serverInfo = 206;
inline constexpr int notifyBoard = 235;

// Shops, recharge and rewards.
inline constexpr int gm = 105;
inline constexpr int gmReplyContent = 106;
inline constexpr int propShop = 111;
inline constexpr int luckyShop = 112;
inline constexpr int luckyShopNew = 113;
inline constexpr int luckyShopDisplayTemplate = 114;
inline constexpr int rune = 125;
inline constexpr int vipLevel = 142;
inline constexpr int propShopTemplate = 159;
inline constexpr int jpLaw = 167;
inline constexpr int rechargePlane = 168;
inline constexpr int giftCard = 192;
inline constexpr int loginSign = 193;
inline constexpr int agate = 225;

// Activities and daily assistant.
inline constexpr int assistant = 99;
inline constexpr int assistantPage = 100;
inline constexpr int achievement = 107;
inline constexpr int achievementPage = 128;
inline constexpr int activityBoard = 122;
inline constexpr int newYearVisit = 209;
inline constexpr int newYearRed = 210;
inline constexpr int newYearRedRule = 211;
inline constexpr int lanternFestival = 234;

// Bosses and arenas.
inline constexpr int superSport = 98;
inline constexpr int chaosPK = 123;
inline constexpr int chaosPKPage = 124;
inline constexpr int superSportTop = 160;
inline constexpr int scrollTemplate = 161;
inline constexpr int worldBossHurtRanking = 195;
inline constexpr int fairyLandBossContribute = 219;

// Challenges and collections.
inline constexpr int tower = 9;
inline constexpr int towerLayerUnits = 10;
inline constexpr int worship = 90;
inline constexpr int worshipDisplayTemplate = 91;
inline constexpr int zodiac = 182;
inline constexpr int nimbus = 214;
inline constexpr int nineRegionsDetail = 215;
inline constexpr int nineRegions = 216;
inline constexpr int dragonballUnlockplane = 229;
inline constexpr int dragonballCard = 230;
inline constexpr int dragonballBag = 231;
inline constexpr int dragonballRule = 232;
inline constexpr int dragonball = 233;

// Farm and small games.
inline constexpr int farmland = 37;
inline constexpr int farmlandTypeDialog = 38;
inline constexpr int farmlandPlantDialog = 39;
inline constexpr int farmlandPlantPage = 40;
inline constexpr int farmlandFairyTreeDialog = 41;
inline constexpr int findImmortal = 66;
inline constexpr int findImmortalExchange = 67;
inline constexpr int rollCake = 96;
inline constexpr int peach = 164;

// Cross-server realm and escort.
inline constexpr int takeBible = 92;
inline constexpr int takeBibleWindows = 93;
inline constexpr int takebibleMainRoleTip = 94;
inline constexpr int takebibleTpl = 95;
inline constexpr int takebibleMonsterTip = 207;
inline constexpr int rulaiWindows = 208;
inline constexpr int stEnterance = 220;
inline constexpr int stActivityFightList = 222;
inline constexpr int stActivity = 223;
inline constexpr int stVote = 224;
inline constexpr int takeBibleList = 226;
inline constexpr int takeBibleListpage = 227;
inline constexpr int takebibleRecapture = 228;

}  // namespace panel

}  // namespace Zelvan
