// Training, elixirs, upgrades, reforging, gilding and reels: what late, doubled, lost and odd replies do to them.
#include "UI/Hints.h"
#include "engine/files/UserDefaults.h"
#include "engine/objects/Array.h"
#include "features/bag/BagPanels.h"
#include "features/bag/gilding/ZV_UIOilExchange.h"
#include "features/bag/gilding/ZV_UIOilUse.h"
#include "features/bag/reels/ZV_UIItemFactureReel.h"
#include "features/bag/reforge/ZV_UIChangeAttackItem.h"
#include "features/bag/training/ElixirRules.h"
#include "features/bag/upgrade/ZV_UIUpgradePlane.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "protocol/Requests.h"
#include "tests/support/ItemDatabase.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
enum Item { sword = 1, bow, ore, pill, unknown = 99 };
enum Role { hero = 11, archer };
constexpr int sourceSlot = 10, targetSlot = 11, gildingSlot = 10, dearestKind = 204;

class ForgeTest : public testing::Test {
protected:
    ForgeTest() { tables.give("map_角色.plist", R"({"7": {"name": "阿青"}})"); }

    void tellRoles() {
        town.reply("role.get_role_list",
                   {{"role_list",
                     {{{"player_role_id", hero}, {"role_id", 7}, {"level", 30}, {"role_name", "主角"}},
                      {{"player_role_id", archer}, {"role_id", 7}, {"level", 14}, {"role_name", "弓手"}}}}});
    }
    static GivenList listOf(const char* structure, int item, int id) {
        GivenList list;
        list.add({{structure, {{"item_id", item}, {"player_item_id", id}}}});
        return list;
    }
    void tellUpgradable(int item, int id) {
        town.reply("item.get_equipment_list", {{"upgrade_equit_list", listOf("upgrade_item_info", item, id)}});
    }
    ZV_UIRoleBag* openBagAt(const std::string& view) {
        auto* bag = town.open<ZV_UIRoleBag>();
        tellRoles();
        town.tap(view);
        town.sent();
        return bag;
    }
    int times(const std::string& text) const { return int(std::ranges::count(town.texts(), text)); }

    ItemDatabase items{
        "CREATE TABLE item(id, name, plist, type_id);"
        "INSERT INTO item VALUES(1, '铁剑', 'test_sword', 2), (2, '猎弓', 'test_bow', 2), (3, '矿石', 'test_ore', "
        "10003),"
        "(4, '小丹', 'item_一品武力丹', 11001);"
        "CREATE TABLE item_level(level, name);"};
    MemoryTables tables;
    TestTown town{{{"main_player_id", 1}, {"main_player_role_id", hero}, {"town_key", 3}, {"player_cmp_id", 4}}};
};
}  // namespace

TEST(Elixirs, GradesOpenWithLevelAndVipLevel) {
    for (const auto& [level, grade] : {std::pair{14, 0}, {15, 1}, {20, 2}, {59, 5}, {89, 6}, {90, 7}})
        EXPECT_EQ(elixir::gradeAtLevel(level), grade) << level;
    for (const auto& [vip, grade] : {std::pair{4, 0}, {5, 5}, {6, 5}, {7, 7}})
        EXPECT_EQ(elixir::gradeAtVip(vip), grade) << vip;
}

TEST_F(ForgeTest, ElixirRowsThatAreNoLongerTrueFeedNobody) {
    ZV_UIRoleBag* bag = openBagAt("丹药");
    const auto tellRecords = [&](int role) {
        town.reply("item.get_player_role_elixir_record",
                   {{"player_role_id", role},
                    {"record_list",
                     {{{"item_id", pill}, {"type", 11001}, {"number", 1}, {"grid_id", 5}},
                      {{"item_id", unknown}, {"type", 11001}}}}});
    };
    const auto tapFirstPlus = [&] { town.tapAt({880, 444}); };
    for (const bool isTidied : {false, true}) {
        tellRecords(hero);
        if (!isTidied) town.tap("丹药");  // he has been at his bag, where things lie elsewhere now
        for (const char* late : {"item.classify_pack", "item.get_player_pack_item_list"})
            if (isTidied) town.reply(late);
        town.wait(4);
        town.sent();
        tapFirstPlus();
        EXPECT_EQ(town.sent(), Texts{}) << isTidied;
    }

    tellRecords(hero);
    EXPECT_TRUE(town.shows("小丹 0/2"));
    bag->showRole(archer);
    EXPECT_FALSE(town.shows("小丹 0/2")) << "it is the other's";
    awaitNoQuestion();
    town.sent();
    tapFirstPlus();
    EXPECT_EQ(town.sent(), Texts{});

    tellRecords(archer);
    tapFirstPlus();
    EXPECT_EQ(town.hint(), "15级才能使用丹药");
}

TEST_F(ForgeTest, TheNextElixirIsTakenFromWhereItLies) {
    openBagAt("丹药");
    for (const int grid : {5, 6}) {
        town.reply("item.get_player_role_elixir_record",
                   {{"player_role_id", hero},
                    {"record_list", {{{"item_id", pill}, {"type", 11001}, {"number", 2}, {"grid_id", grid}}}}});
        town.wait(1);
        town.sent();
        town.tapAt({880, 444});
        EXPECT_EQ(town.sent(),
                  Texts{"item.player_use_grid_elixir grid_id=" + std::to_string(grid) + " player_role_id=11"});
        town.reply("item.player_use_grid_elixir");
        EXPECT_TRUE(std::ranges::count(town.sent(), "item.get_player_role_elixir_record player_role_id=11"));
        awaitNoQuestion();
    }
}

TEST_F(ForgeTest, WhoTakesTheLastElixirInARowBuysNone) {
    openBagAt("丹药");
    const auto tellRecord = [&](int number) {
        town.reply("item.get_player_role_elixir_record",
                   {{"player_role_id", hero},
                    {"record_list",
                     {{{"item_id", pill}, {"type", 11001}, {"number", number}, {"grid_id", number}, {"ingot", 20}}}}});
        awaitNoQuestion();
        town.sent();
    };
    town.world()->set(box(5), "vip_level");
    UserDefaults::setBool(spendSetting("eat_elixir_directly"), true);
    tellRecord(1);
    town.wait(1);
    town.tapAt({880, 444});
    town.reply("item.player_use_grid_elixir");
    tellRecord(0);
    town.tapAgain();
    EXPECT_EQ(town.sent(), Texts{});
    town.wait(1);
    town.tapAgain();
    EXPECT_EQ(town.sent(),
              Texts{"item.player_use_ingot_elixir item_id=" + std::to_string(pill) + " player_role_id=11"});
    UserDefaults::setBool(spendSetting("eat_elixir_directly"), false);
}

TEST_F(ForgeTest, ElixirsThatComeLateAreShownUnderTheTabChosenMeanwhile) {
    ZV_UIRoleBag* bag = openBagAt("丹药");
    const auto tellRecords = [&](int role) {
        town.reply("item.get_player_role_elixir_record",
                   {{"player_role_id", role}, {"record_list", {{{"item_id", pill}, {"type", 11003}}}}});
    };
    town.tap("法术丹");
    tellRoles();  // asks for them once more
    for (int i = 0; i < 2; ++i) tellRecords(hero);
    EXPECT_TRUE(town.shows("小丹 0/2"));

    bag->showRole(archer);
    tellRecords(archer);
    EXPECT_FALSE(town.shows("小丹 0/2")) << "another role begins with the first tab";
}

TEST_F(ForgeTest, ATrainingWaitsForThePlayersWordWhateverHeDoesMeanwhile) {
    Array* functions = Array::create();
    functions->append(box(2));
    town.world()->set(functions, "mod_player_function_list");
    const auto tellValues = [&](int role) {
        town.reply(
            "training.panel_show",
            {{"player_role_id", role},
             {"level", 10},
             {"strength", 5},
             {"tranining_button", 200},
             {"base_data", {{{"player_role_data_pannel", {{"strength_additional", 60}, {"agile_additional", 59}}}}}}});
    };
    ZV_UIRoleBag* bag = openBagAt("培养");
    tellValues(archer);
    EXPECT_FALSE(town.shows("普通培养"));
    tellValues(hero);
    town.tap(bag->getContents().back()->getChildren().back()->childByTag(dearestKind));
    tellValues(hero);
    EXPECT_EQ(times("至尊培养100元宝"), 1);
    EXPECT_EQ(times("5+60(满)"), 1);
    EXPECT_EQ(times("0+59"), 1);

    for (const int refusal : {7, 42}) {
        town.sent();
        for (int i = 0; i < 2; ++i) town.tap("培养");
        EXPECT_EQ(town.sent(), Texts{"training.training player_role_id=11 training_type=4"});
        bag->showRole(archer);
        town.reply("training.training", {{"result", refusal}});
        tellValues(archer);
        EXPECT_FALSE(town.shows("保存"));
        bag->showRole(hero);
        tellValues(hero);
        town.tap(bag->getContents().back()->getChildren().back()->childByTag(dearestKind));
        EXPECT_EQ(town.shows("保存"), refusal == 42);
    }
    town.close();
    openBagAt("培养");
    tellValues(hero);
    town.tap("保存");
    EXPECT_EQ(town.sent().back(), "training.modify_role_data player_role_id=11");
    town.reply("training.modify_role_data");
    EXPECT_FALSE(town.shows("保存"));
}

TEST_F(ForgeTest, AnUpgradeIsForThePieceOfTheRoleOnShow) {
    auto* window = town.open<ZV_UIUpgradePlane>();
    tellRoles();
    window->showRole(archer);
    town.wait(1);
    tellUpgradable(sword, 100);  // the hero's
    EXPECT_FALSE(town.shows("铁剑"));
    tellUpgradable(bow, 200);
    tellRoles();
    EXPECT_FALSE(town.shows("右边箭头"));
    tellUpgradable(bow, 200);

    const std::string upgrade = "item.upgrade_equip player_item_id=200 probability=100 full_probability=0";
    town.sent();
    for (int i = 0; i < 2; ++i) town.tap(window, 102);
    EXPECT_EQ(town.sent(), Texts{upgrade});

    town.reply("item.upgrade_equip", {{"result", 40}});
    town.reply("item.get_equipment_list");
    EXPECT_TRUE(town.shows("无物品时右侧强化面板")) << "he has taken it off";
}

TEST_F(ForgeTest, ReforgingListsEachWeaponOnceAndOutlivesALateList) {
    auto* window = town.open<ZV_UIChangeAttackItem>({{"player_item_id", 50}});
    for (int i = 0; i < 2; ++i) {
        town.reply("item.get_player_pack_item_list", {{"infos", listOf("pack_item_info", sword, 100)}});
        tellRoles();
        town.reply("item.get_role_equip_list", {{"role_equit_list", listOf("pack_item_info", ore, 150)}});
        town.reply("item.get_role_equip_list", {{"role_equit_list", listOf("pack_item_info", bow, 200)}});
    }
    town.tap(window, sourceSlot);
    for (const char* once : {"背包", "铁剑", "弓手", "猎弓"}) EXPECT_EQ(times(once), 1) << once;
    EXPECT_FALSE(town.shows("矿石"));
    town.tap("猎弓");

    town.reply("item.change_attack_info", {{"change_item_list", {{{"new_item_info", {{"item_id", sword}}}}}}});
    town.tap(window, targetSlot);
    town.tap("铁剑");
    town.sent();
    for (int i = 0; i < 2; ++i) town.tap("确认转换");
    const std::string reforge = "item.change_attack_item player_attack_item_id=200 player_use_item_id=50 to_item_id=";
    EXPECT_EQ(town.sent(), Texts{reforge + "1"});

    town.wait(11);  // the answer is lost
    town.reply("item.get_player_pack_item_list", {{"infos", listOf("pack_item_info", sword, 200)}});
    EXPECT_FALSE(town.shows("猎弓"));
    town.sent();
    town.tap("确认转换");
    EXPECT_EQ(town.sent(), Texts{}) << "it has become that already";
}

TEST_F(ForgeTest, APieceIsGildedOnce) {
    auto* window = town.open<ZV_UIOilUse>();
    window->set_gold_oil(902, 50);
    town.reply("item.can_use_gold_info",
               {{"player_can_use_gold_info",
                 {{{"item_use_gold_oil", {{"player_item_id", 300}, {"role_id", -1}, {"item_id", unknown}}}},
                  {{"item_use_gold_oil", {{"player_item_id", 100}, {"role_id", 7}, {"item_id", ore}}}}}}});
    town.tap(window, gildingSlot);
    town.tap("未装备");
    town.sent();
    const auto requestsOfATap = [&] {
        town.tap("开始镀金");
        return town.sent().size();
    };
    EXPECT_EQ(requestsOfATap(), 1u);
    EXPECT_EQ(requestsOfATap(), 0u);
    town.reply("item.use_gold_oil", {{"result", 49}});
    town.wait(1.5f);
    EXPECT_EQ(requestsOfATap(), 0u);
    town.wait(1);
    EXPECT_EQ(town.hint(), "镀金成功");
    EXPECT_EQ(town.current(), nullptr);
}

TEST_F(ForgeTest, TheExchangeOffersOneOilForEachHeavenPassedInTheOrderOfTheirIds) {
    tables.give("map_oil.plist", R"({"金油种类": {"10": {}, "2": {"get_state_point": "70"}}})");
    town.open<ZV_UIOilExchange>();
    town.reply("zodiac.zodiac_info", {{"heaven", 2}});
    EXPECT_EQ(times("兑换"), 1);
    EXPECT_TRUE(town.shows("境界点70"));
}

TEST_F(ForgeTest, NoReelShowsTheRecipeOfTheOneOpenedBefore) {
    for (const auto& [reel, wornPiece] : {std::pair(1, 100), {2, 100}, {2, 101}}) {
        town.close();
        town.open<ZV_UIItemFactureReel>({{"reel_type_id", 1002}, {"reel_id", reel}, {"player_eq_item_id", wornPiece}});
    }
    for (const bool isHis : {false, false, true}) {
        town.reply("item.get_player_item_facture_reel_data", {{"require_ingot", 25}});
        EXPECT_EQ(town.shows("立即合成"), isHis);
    }
}

TEST_F(ForgeTest, AReelNamesThePriceOfTheLastWish) {
    town.open<ZV_UIItemFactureReel>({{"reel_type_id", 1002}, {"reel_id", 1}, {"player_eq_item_id", 100}});
    const auto priced = [&](int ingots) {
        town.reply("item.get_player_item_facture_reel_data", {{"require_ingot", ingots}});
        return town.shows("立即合成");
    };
    EXPECT_TRUE(priced(55));
    for (int i = 0; i < 2; ++i) town.tapAt({126, 135});  // "保留强化等级", without waiting
    EXPECT_FALSE(priced(105));
    EXPECT_TRUE(priced(55));
}

TEST_F(ForgeTest, AReelCountsTheWornPieceAndClosesOnlyItsOwnWindow) {
    tables.give("citys_map.plist", "{}");
    tables.give("missionid2townid.plist",
                R"({"5": {"town_id": "1", "name": "东山"}, "6": {"town_id": "1", "name": "西山"}})");
    town.open<ZV_UIItemFactureReel>(
        {{"reel_type_id", 1002}, {"player_reel_item_id", 50}, {"player_eq_item_id", 100}, {"need_eq_item_id", sword}});
    town.reply("item.get_player_item_facture_reel_data",
               {{"product_id", bow},
                {"require_items",
                 {{{"item_id", sword}, {"item_number", 1}},
                  {{"item_id", ore}, {"item_number", 2}, {"player_item_number", 9}, {"item_mission_ids", "5,6"}}}}});
    for (const char* text : {"铁剑 1/1", "矿石 2/2", "西山"}) EXPECT_TRUE(town.shows(text)) << text;
    EXPECT_FALSE(town.shows("立即合成"));
    town.sent();
    for (int i = 0; i < 2; ++i) town.tap("制作");
    EXPECT_EQ(
        town.sent(),
        Texts{
            "item.player_equip_use_reel player_equip_item_id=100 player_reel_item_id=50 process_type=0 keep_level=0"});

    const auto* above = town.open<ZV_UIOilExchange>();
    town.reply("item.player_equip_use_reel", {{"result", 0}});
    EXPECT_EQ(town.current(), above);
    EXPECT_EQ(findPanel(panel::itemFactureReel), nullptr);
}
