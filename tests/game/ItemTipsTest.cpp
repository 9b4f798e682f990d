/*
 * Opens the tip windows of items, worn pieces and fate stones, and checks their buttons, texts and
 * size. Each window is built from a record made in the test. Its buttons end in the panel that
 * lies beneath, which here only notes what it was asked. Weapons also ask the server for their
 * souls, so those tests play the answers and watch the window grow and shrink.
 */
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "game/items/BagActions.h"
#include "game/tips/ZV_NormalTipWndTemplate.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Role.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
// Notes each request as text. A request names either a grid or a worn position, and the missing
// one adds nothing, so "37 5" is tag 37 for grid 5 and "36 201" is tag 36 for position 201.
struct Bag : ZVContentPlaneBase, ItemBuyer {
    std::string asked;
    void playerSellItem(short gridId) override { asked += "sell " + std::to_string(gridId); }
    void asyncProcessData(Dictionary* where, int tag) override {
        asked += std::to_string(tag) + " " + textOf(where, "grid_id") + textOf(where, "eq_position");
    }
};

// MemoryTables is a base and the town a member, so the tables are there before the town is made
// and remain until it is gone.
struct ItemTips : testing::Test, MemoryTables {
    TestTown town{{"player_level", 20}};

    ZVContentPlaneBase* show(int type, GivenFields data) {
        const Point corner(300, 400);
        // Both the record and the corner live no longer than this function, so the window can't
        // count on the caller to keep them.
        openTip(type, recordOf(data).get(), &corner);
        town.wait(0.2f);
        return town.current();
    }
    ZVContentPlaneBase* showPiece(int type) {
        return show(panel::eqTipWndTemplate,
                    {{"item_info", {{"player_item_id", 77}}}, {"item_info_db", {{"type_id", type}}}});
    }
};
}  // namespace

TEST_F(ItemTips, ButtonsReachTheBagThatIsOpen) {
    constexpr int piece = panel::eqTipWndTemplate, item = panel::normalTipWndTemplate;
    constexpr int bag = panel::roleBag, shop = panel::propShop;
    // The same piece asks for different things depending on the panel beneath it and on whether it
    // is worn. Throwing away and selling need a second tap to confirm, and a cancelled sale must
    // leave no request at all.
    const struct {
        int tip, itemType, host;
        bool isWorn;
        std::vector<const char*> taps;
        const char* asked;
    } cases[] = {
        {piece, 1, bag, true, {"卸下"}, "36 201"},         {piece, 1, bag, false, {"装备"}, "37 5"},
        {piece, 1, bag, false, {"丢弃", "确定"}, "38 5"},  {piece, 1, shop, false, {"丢弃", "确定"}, "38 5"},
        {piece, 1, shop, false, {"出售", "确定"}, "42 5"}, {item, 1001, bag, false, {"打开"}, "39 5"},
        {item, 5000, bag, false, {"使用"}, "39 5"},        {item, 10003, bag, false, {"丢弃", "确定"}, "38 5"},
        {item, 10003, shop, false, {"出售", "取消"}, ""},  {item, 10003, shop, false, {"丢弃", "确定"}, "38 5"}};
    for (const auto& [tip, itemType, host, isWorn, taps, asked] : cases) {
        registerPanel<Bag>(host);
        auto* opened = dynamic_cast<Bag*>(town.open(host));
        opened->noteHeard(reply::role::get_role_list_roleBag);
        opened->noteHeard(reply::item::get_role_equip_list_roleBag);
        show(tip, {{"item_info_db", {{"type_id", itemType}}},
                   {"is_wear", isWorn},
                   {"eq_position", 201},
                   {"grid_id", 5},
                   {"in_role_bag", host == bag}});
        for (const char* button : taps) town.tap(button);
        EXPECT_EQ(opened->asked, asked) << taps.front();
        // The tip and its question must both be gone, with the bag on top again.
        EXPECT_EQ(town.current(), opened);
        town.close();
    }
}

// Item type 2 asks for souls when its window opens, type 1 does not.
TEST_F(ItemTips, AWeaponGrowsByItsSoulsAndAHelmetDoesNotTakeThem) {
    give("map_soul_warAttributeid.plist", R"({"1": [3], "2": [3]})");
    give("map_soul_type.plist", R"({"3": {"type_name": "暴击"}})");
    const auto soulsArrive = [&] {
        GivenList souls;
        // Attributes 1 and 2 both lead to type 3, so their values are added up: 4000 stands for 4,
        // and 4 + 4 gives the +8. Attribute 9 is in no table and is passed over.
        for (const int id : {1, 2, 9})
            souls.add({{"player_soul", {{"location_2_attribute_id", id}, {"location_2_attribute_value", 4000}}}});
        town.reply("seal_soul.get_item_info_by_player_item_id", {{"player_soul", souls}});
    };
    const ZVContentPlaneBase* window = showPiece(2);
    const TestTown::Texts asked{"seal_soul.get_item_info_by_player_item_id player_item_id=77"};
    EXPECT_EQ(town.sent(), asked);
    // sent() hands out the requests and forgets them, so finding the same one again means that it
    // was really sent a second time.
    askServerAgain();
    EXPECT_EQ(town.sent(), asked) << "the answer was lost with the connection";
    const float plainHeight = window->getHeight();
    soulsArrive();
    EXPECT_TRUE(town.shows("暴击 +8"));
    EXPECT_GT(window->getHeight(), plainHeight);
    // An answer without souls has to take the earlier lines away, or the window would keep its
    // greater height.
    town.reply("seal_soul.get_item_info_by_player_item_id");
    EXPECT_EQ(window->getHeight(), plainHeight) << "those were an earlier weapon's";

    // Drops what was sent so far, so that the next check sees the helmet alone.
    town.sent();
    showPiece(1);
    EXPECT_EQ(town.sent(), TestTown::Texts{});
    // One touch beside the window ends it, and the weapon's earlier window must not come up from
    // beneath.
    town.tapAt({900, 50});
    EXPECT_EQ(town.current(), nullptr);
}

TEST_F(ItemTips, AWeaponFullOfSoulsFitsTheScreen) {
    nlohmann::json attributes, types;
    GivenList souls;
    for (int id = 1; id <= 18; ++id) {
        // Braces around one number make a JSON list, [id], while those around a pair make an
        // object. The tables need both forms.
        attributes[std::to_string(id)] = {id};
        types[std::to_string(id)] = {{"type_name", "暴击"}};
        // Eighteen attributes of eighteen types can't be added up, so each keeps a line of its own
        // although all have the same name.
        souls.add({{"player_soul", {{"location_1_attribute_id", id}, {"location_1_attribute_value", 4000}}}});
    }
    give("map_soul_warAttributeid.plist", attributes.dump());
    give("map_soul_type.plist", types.dump());
    const ZVContentPlaneBase* window = showPiece(2);
    const float width = window->getWidth();
    town.reply("seal_soul.get_item_info_by_player_item_id", {{"player_soul", souls}});
    EXPECT_GE(window->boundingBox().minY(), 0);
    EXPECT_LE(window->boundingBox().maxY(), town.scene()->getContentSize().height);
    town.reply("seal_soul.get_item_info_by_player_item_id");
    // The width gained for many souls must go with them, just as the height does.
    EXPECT_EQ(window->getWidth(), width);
}

TEST_F(ItemTips, AFateStoneTellsWhatItGives) {
    give("map_fate.plist", R"({"12": {"name": "破军"}})");
    const auto textOfStone = [&](int quality, int id, int requiredLevel) {
        GivenList swallowed;
        // Only fate 11 has been swallowed. The first effect asks for 11 and is active; the second
        // asks for 12 and names it through map_fate.
        swallowed.add({{"fate_id", 11}});
        const Given stone({{"fate_id", id}, {"fate_level", 2}, {"fate_experience", 300}, {"actived_fate", swallowed}});
        return town
            .texts(show(panel::fateTipWndTemplate, {{"class_player_fate", stone},
                                                    {"fate_name", "天命"},
                                                    {"fate_quality", quality},
                                                    {"require_level", requiredLevel},
                                                    {"fate_type", 12},
                                                    {"fate_description", "气势"},
                                                    {"fate_level", {{"1", 10}, {"2", 20}}},
                                                    {"actived_fate_id", 11},
                                                    {"fate_type2", 9},
                                                    {"fate_description2", "暴击"},
                                                    {"fate_level2", {{"1", 15}, {"2", 30}}},
                                                    {"actived_fate_id2", 12}}))
            .front();
    };
    // This stone only gives experience: its text is the 1300 gained, its own 300 included, and no
    // effects.
    EXPECT_EQ(textOfStone(6, 52035, 20), "天命 Lv.2\n增加1300经验");
    // Level 2 picks 20 from the level values. The line about the level appears because 21 is above
    // the player's 20.
    EXPECT_EQ(textOfStone(3, 1, 21), "天命 Lv.2\n命格经验 300/0\n气势 20\n等级需求21级");
    // The second effect is told at quality 8 but not at 3. Its value for level 2 is 30 and is
    // shown five times as great, with the fate still to be swallowed.
    EXPECT_EQ(textOfStone(8, 1, 1), "天命 Lv.2\n命格经验 300/0\n气势 20\n暴击 150 需要吞噬[破军]激活");
}

TEST(ItemMessages, BracketsWithAColourBecomeMarkup) {
    // The last comma parts text from colour, so "a,b,c" is the text "a,b" in colour c. Brackets
    // without a comma stay as they are.
    EXPECT_EQ(ZV_NormalTipWndTemplate::parse_info("获得[金币,Y][a,b,c][abc]"), "获得<c:Y>金币</c><c:c>a,b</c>[abc]");
}
