/*
 * Drives the bag window with touches and made-up server replies, then checks what it shows and
 * what it asks of the server. The fixture opens the window in a TestTown with three roles and an
 * item table in memory. A test hands over lists with the tell helpers, touches cells, answers with
 * town.reply and reads the screen through cell and itemAt. Moves show before their answer comes,
 * so many tests turn on the order of replies and on the role shown when they arrive. Reading the
 * sent requests empties them, so a check sees what came since the last reading.
 */
#include "UI/ContentTypes.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/AsksServer.h"
#include "engine/input/Input.h"
#include "engine/nodes/Director.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "features/bag/window/ZV_UIRoleBagLeftContentTemplate.h"
#include "game/ItemRules.h"
#include "protocol/Requests.h"
#include "tests/support/ItemDatabase.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
// The numbers are the ids of the rows in the fixture's item table, so both have to keep the same
// order.
enum Item { helmet = 1, crown, bow, herb, strengthPill, magicPill, levelPack, gift, mount };
enum Role { hero = 11, archer, mage };

// One entry of a bag or equipment list. The grid may also be a slot number such as slot::helmet
// (201), item 0 empties the grid, and an oil of 901 gives the helmet the icon helmet_金.
struct Piece {
    int grid, item, number = 1, oil = 0;
};

// The player_item_id follows from the grid: what lies in grid 1 is 1001, whatever the item. Tests
// that need another id for a changed item build the entry by hand.
GivenList packItems(const std::vector<Piece>& pieces) {
    GivenList list;
    for (const auto& [grid, item, number, oil] : pieces)
        list.add({{"pack_item_info",
                   {{"grid_id", grid},
                    {"item_id", item},
                    {"number", number},
                    {"player_item_id", 1000 + grid},
                    {"gold_oil_id", oil}}}});
    return list;
}

class RoleBagTest : public testing::Test {
protected:
    // Hands over roles, equipment and reels, so a test starts with the hero shown and nothing
    // worn. The bag's own list is left to the tests.
    RoleBagTest() {
        tables.give("map_角色.plist", R"({"7": {"name": "无形"}})");
        bag = town.open<ZV_UIRoleBag>();
        // The crown requires level 25, which the hero alone reaches here.
        tellRoles({{hero, 30}, {archer, 20}, {mage, 10}});
        tellWorn({});
        town.reply("item.player_reel_need_item");
    }

    void tellRoles(const std::vector<std::pair<int, int>>& levels) {
        GivenList roles;
        for (const auto& [id, level] : levels)
            roles.add({{"player_role_id", id},
                       {"role_id", 7},
                       {"job_id", 2},
                       {"level", level},
                       {"role_name", "角色" + std::to_string(id)}});
        town.reply("role.get_role_list", {{"role_list", roles}});
    }
    // Also throws away the requests sent so far; a test that wants to see what the list itself
    // sets off has to use town.reply instead.
    void tellBag(const std::vector<Piece>& pieces) {
        town.reply("item.get_player_pack_item_list", {{"infos", packItems(pieces)}});
        town.sent();
    }
    // Equipment replies answer the oldest open question. With anew the window first asks again for
    // the shown role, which is needed where its equipment is already known, as the hero's is after
    // the constructor.
    void tellWorn(const std::vector<Piece>& pieces, bool anew = false) {
        if (anew) bag->reloadEquipment(bag->shownRole());
        town.reply("item.get_role_equip_list", {{"role_equit_list", packItems(pieces)}});
    }
    void show(int role) {
        bag->showRole(role);
        town.wait(0.2f);
    }

    // A grid or slot on the screen.
    ItemCell* cell(int place) const {
        // The sum lets one number find either kind of cell, 7 a grid and 201 the helmet slot. It
        // relies on the part that doesn't apply being 0.
        for (const Shown& shown : shownIn(bag))
            if (auto* one = dynamic_cast<ItemCell*>(shown.node.get()); one && gridOf(one) + slotOf(one) == place)
                return one;
        // ADD_FAILURE marks the test as failed but lets it run on, so the caller receives the
        // null.
        ADD_FAILURE() << "no cell " << place;
        return nullptr;
    }
    int itemAt(int place) const { return numOf(itemIn(cell(place)), "item_id"); }

    // Without the lists that are asked for after every change.
    Texts acts() {
        Texts sent = town.sent();
        // Looks for "_list" in the whole text, arguments included. A tidying request carries
        // new_pack_item_list and would vanish too, so the tests for it read town.sent() directly.
        std::erase_if(sent, [](const std::string& request) { return request.find("_list") != std::string::npos; });
        return sent;
    }

    // equip_job_2 concerns job 2, which tellRoles gives to each role: with 1 they may wear the
    // helmet and the crown, with 0 they may not put on the bow.
    ItemDatabase items{
        "CREATE TABLE item(id, name, plist, type_id, require_level, equip_job_2, max_repeat_num, description);"
        "INSERT INTO item VALUES(1, '', 'helmet', 1, 1, 1, 1, ''), (2, '', 'crown', 1, 25, 1, 1, ''),"
        "(3, '', 'bow', 2, 1, 0, 1, ''), (4, '', 'herb', 10005, 1, 0, 99, ''), (5, '', 'pill', 11001, 1, 0, 99, ''),"
        "(6, '', 'pill', 11003, 1, 0, 99, ''), (7, '', 'pack', 10009, 1, 0, 1, '获得[金币,Y]'),"
        "(8, '', 'pack', 10010, 1, 0, 1, '佳节'), (9, '', 'horse', 7, 1, 0, 1, '');"
        "UPDATE item SET plist = 'test_' || plist;"};
    // Members are built in the order of declaration and destroyed in reverse, so the item table
    // and these tables exist before the town and outlast it.
    MemoryTables tables;
    TestTown town{{{"main_player_id", 1}, {"main_player_role_id", hero}}};
    ZV_UIRoleBag* bag;
};
}  // namespace

TEST_F(RoleBagTest, EachRefusalUndoesItsOwnMove) {
    tellBag({{1, herb, 2}, {2, helmet, 1, 901}});
    // Two moves of different kinds are open at once, so each refusal has to find its own by the
    // kind of request.
    town.drag(cell(1), cell(7));
    town.drag(cell(2), cell(slot::helmet));
    EXPECT_EQ(acts(), (Texts{"item.change_pack_item_grid from_grid_id=1 to_grid_id=7",
                             "item.equip_player_role_item player_grid_id=2 player_role_id=11 position_id=201"}));
    // The text is the herb's number, 2: the grid shows the move although no answer has come.
    EXPECT_EQ(town.texts(cell(7)), Texts{"2"});
    EXPECT_TRUE(town.shows("helmet_金", cell(slot::helmet)));

    // From here the helmet slot on the screen is the archer's, while the helmet was put on the
    // hero.
    show(archer);
    town.reply("item.change_pack_item_grid", {{"result", 10}});
    EXPECT_EQ(town.hint(), "无效的格子");
    EXPECT_EQ(itemAt(1), herb);
    // The helmet is still counted as worn; the refused herb move mustn't bring it back.
    EXPECT_EQ(itemAt(2), 0);
    town.reply("item.equip_player_role_item", {{"result", 16}});
    // Just one equip request was sent, so this second refusal has nothing left to undo.
    town.reply("item.equip_player_role_item", {{"result", 16}});
    EXPECT_EQ(itemAt(2), helmet);
    // The undo must have reached the hero's slot while it was off the screen.
    show(hero);
    EXPECT_EQ(itemAt(slot::helmet), 0);
}

TEST_F(RoleBagTest, WhatWasMovedOnBeforeItsRefusalIsToldAnew) {
    tellBag({{1, helmet}, {2, helmet, 1, 901}});
    tellWorn({}, true);
    town.drag(cell(1), cell(slot::helmet));
    // This replaces the helmet that the first drag put on. When the first drag is then refused,
    // its piece no longer lies where that drag left it, and simply reversing it would disturb the
    // second move.
    town.drag(cell(2), cell(slot::helmet));
    town.reply("item.equip_player_role_item", {{"result", 16}});
    // A reply without a result counts as a success. The oiled helmet stays on and the plain one is
    // back in grid 1, which the lists below confirm.
    town.reply("item.equip_player_role_item");
    for (int list = 0; list < 3; ++list) tellBag({{1, helmet}});  // the first two were asked for after each move
    town.reply("item.get_role_equip_list", {{"role_equit_list", packItems({{slot::helmet, helmet, 1, 901}})}});
    EXPECT_TRUE(town.shows("helmet_金", cell(slot::helmet)));
    EXPECT_EQ(itemAt(1), helmet);
    EXPECT_EQ(itemAt(2), 0);
}

TEST_F(RoleBagTest, AsksForNothingThatTheRoleCannotWear) {
    // Two different obstacles: the bow isn't for job 2, and the crown needs level 25 while the
    // archer has 20.
    tellBag({{1, bow}, {2, crown}});
    show(archer);
    tellWorn({{slot::helmet, helmet}});
    for (const int grid : {1, 2}) {
        town.doubleTap(cell(grid));
        EXPECT_EQ(town.hint(), "无法穿戴装备");
        // Lets the hint pass, so that the next check can't be met by an old one.
        town.wait(4);
        // Dropping a worn piece on a filled grid would swap the two, so it is refused when the
        // piece in the grid can't be worn.
        town.drag(cell(slot::helmet), cell(grid));
        EXPECT_EQ(town.hint(), "无法卸下装备");
        town.wait(4);
    }
    town.drag(cell(slot::helmet), cell(slot::shoes));
    EXPECT_EQ(acts(), Texts{});
}

TEST_F(RoleBagTest, PiecesComeOffIntoTheGridsThatTheServerChooses) {
    tellBag({{1, herb}});
    tellWorn({{slot::helmet, crown}, {slot::weapon, bow}}, true);
    // The helmet slot is double-tapped twice, but its first request is still open, so the second
    // asks for nothing.
    for (const int place : {slot::helmet, slot::helmet, slot::weapon}) town.doubleTap(cell(place));
    // Grid 0 leaves the choice to the server; a drag names the grid instead.
    EXPECT_EQ(acts(), (Texts{"item.remove_player_role_equipment player_role_id=11 position_id=201 player_grid_id=0",
                             "item.remove_player_role_equipment player_role_id=11 position_id=202 player_grid_id=0"}));
    // Replies answer in the order of asking: the refusal belongs to the crown, and the success
    // with grid 45 to the bow.
    town.reply("item.remove_player_role_equipment", {{"result", 99}});
    town.reply("item.remove_player_role_equipment", {{"changed_grid_list", packItems({{45, bow}})}});
    town.wait(0.2f);
    EXPECT_EQ(itemAt(slot::helmet), crown);
    EXPECT_EQ(itemAt(slot::weapon), 0);
    EXPECT_EQ(itemAt(45), bow);
}

TEST_F(RoleBagTest, ADoubleTapCountsAlsoWhileATipIsOpen) {
    tellBag({{8, herb}, {1, helmet}});
    town.tap(cell(8));
    town.wait(1);
    // Stops the test if no tip has opened, because the double tap below would then prove nothing.
    ASSERT_TRUE(findPanel(panel::tipWindows));
    town.doubleTap(cell(1));
    EXPECT_EQ(acts(), Texts{"item.equip_player_role_item player_grid_id=1 player_role_id=11 position_id=201"});
}

TEST_F(RoleBagTest, AMoveThatIsLostWithTheConnectionIsTakenBack) {
    tellBag({{1, herb}});
    town.drag(cell(1), cell(7));
    // The drag gets no answer. Once everything is asked for again, the new list decides, and the
    // move shown from grid 1 to 7 mustn't outlast it.
    askServerAgain();
    tellBag({{1, herb}});
    EXPECT_EQ(itemAt(1), herb);
    EXPECT_EQ(itemAt(7), 0);
}

TEST_F(RoleBagTest, APieceThatIsWornRightAfterAMoveLiesInOnePlace) {
    tellBag({{1, helmet}});
    tellWorn({{slot::helmet, crown}}, true);
    town.drag(cell(1), cell(7));
    town.drag(cell(7), cell(slot::helmet));
    // This answer describes the time between the two moves, with the helmet still in grid 7. On
    // the screen it is already worn, and mustn't appear in both places.
    town.reply("item.change_pack_item_grid", {{"changed_grid_list", packItems({{1, 0}, {7, helmet}})}});
    town.reply("item.equip_player_role_item");
    for (int list = 0; list < 4; ++list) tellBag({{7, crown}});  // the others were asked for after each move
    EXPECT_EQ(itemAt(7), crown);
    EXPECT_EQ(itemAt(slot::helmet), helmet);
}

// A refusal of the last move puts another item under the finger.
TEST_F(RoleBagTest, WhatChangesInTheHandIsNotDropped) {
    tellBag({{1, herb}, {2, helmet}});
    town.drag(cell(1), cell(2));  // the herb lies in grid 2 until this is refused
    town.sent();
    // Aims at the middle of the cell's icon. Input counts y from the other edge of the window than
    // the nodes do, hence the subtraction from the height.
    const auto touch = [this](int phase, ItemCell* on) {
        const Point place = on->toWorld(on->getIcon()->getPosition());
        Input::touch(phase, 0, place.x, Director::getWindowSize().height - place.y);
        town.wait(0.3f);
    };
    touch(Input::began, cell(2));
    for (int step = 0; step < 2; ++step) touch(Input::moved, cell(7));
    // The refusal comes between picking up and dropping: the herb goes back to grid 1 and the
    // helmet to grid 2, where the finger began.
    town.reply("item.change_pack_item_grid", {{"result", 10}});
    touch(Input::ended, cell(7));
    EXPECT_EQ(acts(), Texts{}) << "the helmet was never picked up";
    EXPECT_EQ(itemAt(2), helmet);
}

TEST_F(RoleBagTest, AnEmptyBagTakesAPieceIntoTheGridWhereItWasDropped) {
    tellBag({});
    tellWorn({{slot::helmet, crown}}, true);
    town.drag(cell(slot::helmet), cell(9));
    EXPECT_EQ(acts(), Texts{"item.remove_player_role_equipment player_role_id=11 position_id=201 player_grid_id=9"});
}

TEST_F(RoleBagTest, EquipmentGoesToTheRoleItWasAskedFor) {
    tellBag({{1, helmet}});
    show(archer);
    // Both roles are shown before either equipment list has come, so two questions are open: first
    // the archer's, then the mage's.
    show(mage);
    town.doubleTap(cell(1));
    EXPECT_EQ(acts(), Texts{"item.player_reel_need_item"}) << "what he wears isn't known yet, and asked for again";
    // Answers the archer's question, so the bow mustn't appear on the mage who is shown.
    tellWorn({{slot::weapon, bow}});
    EXPECT_EQ(itemAt(slot::weapon), 0);
    tellWorn({{slot::helmet, helmet}});
    EXPECT_EQ(itemAt(slot::helmet), helmet);

    // The archer is marked for a fresh look. Showing him brings up the bow known so far at once,
    // and the empty list that follows takes it away.
    bag->add_delay_refresh_eq(archer);
    show(archer);
    EXPECT_EQ(itemAt(slot::weapon), bow);
    tellWorn({});
    EXPECT_EQ(itemAt(slot::weapon), 0);
}

TEST_F(RoleBagTest, MarksWhatAReelMakesIntoAPieceOfTheRolesLevel) {
    tellWorn({{slot::helmet, helmet}}, true);
    show(archer);
    tellWorn({{slot::helmet, helmet}});
    // The reel turns a helmet into a crown of level 25. Both roles wear a helmet, but the archer
    // has level 20 and the hero 30, so the mark is for the hero alone.
    town.reply("item.player_reel_need_item",
               {{"rell_need_item_list", {{{"need_item_id", helmet}, {"finished_item_id", crown}}}}});
    EXPECT_FALSE(town.shows("快速强化"));
    show(hero);
    EXPECT_TRUE(town.shows("快速强化"));
    // With the helmet off there is nothing to improve, and the mark goes without waiting for an
    // answer.
    town.drag(cell(slot::helmet), cell(1));
    EXPECT_FALSE(town.shows("快速强化"));
}

TEST_F(RoleBagTest, TheShownPartnerLeavesWhateverHappensToTheList) {
    show(archer);
    // The mage rises from 10 to 25 and passes the archer, which may change their order; the shown
    // role has to be kept by its id, not by its place.
    tellRoles({{hero, 30}, {archer, 20}, {mage, 25}});
    town.wait(0.2f);
    EXPECT_TRUE(town.shows("角色12"));
    tellRoles({{hero, 30}, {mage, 25}, {archer, 21}});
    EXPECT_TRUE(town.shows("等级 21级")) << "he has inherited a level";
    town.tap("离队");
    EXPECT_EQ(acts().back(), "role.down_partners player_role_id=12");

    show(mage);
    // Result 2 also counts as the partner having left. It concerns the archer, although the mage
    // is shown by now.
    town.reply("role.down_partners", {{"result", 2}});
    // No request is left for this one, so the mage stays; showing the departed archer afterwards
    // changes nothing.
    town.reply("role.down_partners", {{"result", 2}});
    show(archer);
    EXPECT_TRUE(town.shows("角色13"));
    EXPECT_EQ(bag->getCurrentPlayerRoleId(), mage);
}

TEST_F(RoleBagTest, ADoubleTapDismissesOnePartnerOnly) {
    show(archer);
    town.tap("离队");
    town.reply("role.down_partners", {{"result", 2}});
    EXPECT_EQ(bag->getCurrentPlayerRoleId(), mage);
    town.sent();
    // The mage now stands where the archer was, so a second tap on the same spot would dismiss him
    // as well. After the wait below the button works again.
    town.tapAgain();
    EXPECT_EQ(acts(), Texts{});
    town.wait(4);
    town.tap("离队");
    EXPECT_EQ(acts(), Texts{"role.down_partners player_role_id=13"});
}

TEST_F(RoleBagTest, QuickElixirsRaiseTheirOwnAttributesOfTheirOwnRole) {
    tellBag({{1, strengthPill, 5}, {2, magicPill, 5}});
    town.doubleTap(cell(1));
    town.doubleTap(cell(2));
    // The answers come while another role is shown; the gains still belong to the hero, and the
    // archer's 武力 stays 0.
    show(archer);
    town.reply("item.player_use_grid_elixir");
    town.reply("item.player_use_grid_elixir");
    EXPECT_EQ(acts().back(), "item.get_player_role_elixir_data player_role_id=11 elixir_item_id=6");
    // The two values differ so that mixing up the pills would show.
    town.reply("item.get_player_role_elixir_data", {{"add_value", 3}});
    town.reply("item.get_player_role_elixir_data", {{"add_value", 10}});
    EXPECT_TRUE(town.shows("武力 0"));
    show(hero);
    EXPECT_TRUE(town.shows("武力 8"));
    EXPECT_TRUE(town.shows("法术 15"));
}

TEST_F(RoleBagTest, TellsOfAUseByTheKindOfItem) {
    tellBag({{1, herb}, {2, levelPack}, {3, gift}, {4, mount}});
    // The pack's hint is its description 获得[金币,Y] without the brackets and the ",Y". The gift
    // gives no hint, which can be told only after the one before has gone.
    for (const auto& [grid, hint] : {std::pair{1, "使用成功"}, {2, "获得金币"}, {3, ""}}) {
        town.doubleTap(cell(grid));
        town.reply("item.player_use_grid_item", {{"from_grids_list", packItems({{grid, 0}})}});
        EXPECT_EQ(town.hint(), hint);
        EXPECT_EQ(itemAt(grid), 0);
        town.wait(4);
    }
    town.sent();
    town.doubleTap(cell(4));
    EXPECT_EQ(town.hint(), "坐骑通关京城后开启");
    EXPECT_EQ(acts(), Texts{});
}

TEST_F(RoleBagTest, ASecondDoubleTapFeedsNobodyWhatTheFirstHasBroughtThere) {
    tellBag({{1, gift}});
    const Size face = cell(1)->getContentSize();
    // The point is taken once, so the later taps hit the same spot whatever lies there by then,
    // like a finger that stays in place.
    const Point place = cell(1)->toWorld({face.width / 2, face.height / 2});
    const auto doubleTap = [&] {
        for (int half = 0; half < 2; ++half) town.tapAt(place);
        return acts();
    };
    EXPECT_EQ(doubleTap(), Texts{"item.player_use_grid_item player_grid_id=1"});
    GivenList pill;
    // Built by hand because packItems would give the pill 1001, the id that the gift had.
    pill.add({{"pack_item_info", {{"grid_id", 1}, {"item_id", strengthPill}, {"number", 1}, {"player_item_id", 7}}}});
    town.reply("item.player_use_grid_item", {{"from_grids_list", pill}});
    awaitNoQuestion();
    town.wait(0.3f);
    // Only 0.3 seconds after the pill came, the taps may still be meant for the gift. A second
    // later they count for the pill.
    EXPECT_EQ(doubleTap(), Texts{});
    town.wait(1);
    EXPECT_EQ(doubleTap(), Texts{"item.player_use_grid_elixir grid_id=1 player_role_id=11"});
}

TEST_F(RoleBagTest, ATipDropsNoOtherItemThanItsOwn) {
    tellBag({{1, herb}, {2, crown}});
    town.tap(cell(2));
    town.wait(0.5f);
    GivenList other;
    other.add({{"pack_item_info", {{"grid_id", 2}, {"item_id", helmet}, {"player_item_id", 7}}}});
    // No move was asked for; the reply serves to put a helmet with another id under the open tip
    // of the crown.
    town.reply("item.change_pack_item_grid", {{"changed_grid_list", other}});
    town.sent();
    town.tap("丢弃");
    town.tap("确定");
    EXPECT_EQ(acts(), Texts{});
}

TEST_F(RoleBagTest, TidiesOnlyABagOfKnownItems) {
    // The item table has no row 404, and the bag isn't tidied with such an item in it.
    tellBag({{1, herb}, {2, 404}});
    town.tap("整理背包");
    EXPECT_EQ(town.hint(), "背包整理失败");
    town.wait(4);

    tellBag({{1, herb}, {2, bow}});
    town.tap("整理背包");
    EXPECT_TRUE(town.sent().at(0).starts_with("item.classify_pack"));
}

TEST_F(RoleBagTest, TidiesWhatIsLeftBeforeTheNextListComes) {
    tellBag({{1, herb}, {2, bow}});
    town.reply("item.drop_pack_grid_item", {{"changed_grid_list", packItems({{2, 0}})}});
    town.sent();
    town.tap("整理背包");
    // 4 is the herb and 1001 its player_item_id. The bow is missing although no new list has come:
    // the reply about grid 2 was enough.
    EXPECT_EQ(town.sent(), Texts{"item.classify_pack new_pack_item_list=[[1 4 1 1001 0 0 0]]"});
}

TEST_F(RoleBagTest, TidiesWhatIsLeftWhenAPieceIsWornAtLast) {
    tellBag({{1, helmet}, {2, herb}});
    town.doubleTap(cell(1));
    // Tapped while the helmet's equip request is still open. The tidying checked below follows
    // without a second tap.
    town.tap("整理背包");
    town.sent();
    town.reply("item.equip_player_role_item");
    awaitNoQuestion();
    town.sent();
    // Not tellBag, which would throw away the very request that this list sets off.
    town.reply("item.get_player_pack_item_list", {{"infos", packItems({{2, herb}})}});
    // 1002 is the herb that lay in grid 2; it moves up into grid 1, which the helmet has left.
    EXPECT_EQ(town.sent(), Texts{"item.classify_pack new_pack_item_list=[[1 4 1 1002 0 0 0]]"});
}

TEST_F(RoleBagTest, NamesNoGridWhileTheServerMayHaveReorderedThem) {
    tellBag({{1, herb}, {2, bow}});
    town.tap("整理背包");
    town.sent();
    // With the tidying unanswered, grid 1 may hold something else on the server, so neither a move
    // nor a use may name it.
    town.drag(cell(1), cell(7));
    town.doubleTap(cell(1));
    EXPECT_EQ(acts(), Texts{});

    town.wait(11);  // no reply comes, and the bag is asked for anew
    tellBag({{1, herb}, {2, bow}});
    town.sent();
    town.doubleTap(cell(1));
    EXPECT_EQ(acts(), Texts{"item.player_use_grid_item player_grid_id=1"});
}

// The tactic ends at the first comma, Chinese or Latin, whichever comes earlier. A comma at the
// very start cuts nothing, and other lines such as the job keep theirs.
TEST(RoleLines, NameATacticWithoutItsRemarks) {
    EXPECT_EQ(getRoleInfoString(tacticLine, "甲，乙,丙"), "战法 甲");
    EXPECT_EQ(getRoleInfoString(tacticLine, "x,y，z"), "战法 x");
    EXPECT_EQ(getRoleInfoString(tacticLine, ",x"), "战法 ,x");
    EXPECT_EQ(getRoleInfoString(jobLine, "x,y"), "职业 x,y");
}
