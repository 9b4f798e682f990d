#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/Registry.h"
#include "core/Screen.h"
#include "engine/input/Input.h"
#include "features/partners/formation/FormationCell.h"
#include "features/partners/formation/ZV_UIDeploy.h"
#include "game/Openers.h"
#include "tests/partners/PartnersTown.h"

#include <gtest/gtest.h>

namespace {
// The main role 1 on place 5 and partner 2 on place 1; place 2 is open; partners 4 and 3 rest.
struct Formation : testing::Test, PartnersTown {
    Formation() {
        open<ZV_UIDeploy>();
        list();
        sent();
    }
    void list(int onFirstPlace = 2) {
        reply("super_deploy.super_deploy_list",
              {{"role_list",
                {{{"player_role_id", 4}}, {{"player_role_id", 1}, {"is_deploy", 1}}, {{"player_role_id", 3}}}},
               {"player_grid",
                {{{"grid_type_id", 5}, {"player_role_id", 1}},
                 {{"grid_type_id", 1}, {"player_role_id", onFirstPlace}},
                 {{"grid_type_id", 2}}}}});
    }
    // Places by their number, seats by minus theirs in the order of reading.
    FormationCell* cell(int number) {
        std::vector<FormationCell*> seats;
        for (const Shown& shown : shownIn(current())) {
            auto* found = dynamic_cast<FormationCell*>(shown.node.get());
            if (found && found->getPlace() == number) return found;
            if (found && found->getSpot().isBench) seats.push_back(found);
        }
        std::ranges::sort(seats, {}, [](Node* seat) { return std::pair(-seat->getY(), seat->getX()); });
        return seats.at(std::size_t(-number - 1));
    }
    std::vector<int> bench() {
        return {cell(-1)->getPlayerRoleId(), cell(-2)->getPlayerRoleId(), cell(-3)->getPlayerRoleId()};
    }
};

struct Drop {
    int from, to;
    std::string request, hint = "";
};
struct FormationDrop : Formation, testing::WithParamInterface<Drop> {};
const std::string mustStay = "主角色不能下阵";
}  // namespace

TEST_P(FormationDrop, IsSentOrRefused) {
    const Drop& drop = GetParam();
    const int role = cell(drop.from)->getPlayerRoleId();
    drag(cell(drop.from), cell(drop.to));
    EXPECT_EQ(sent(), drop.request.empty() ? Texts{} : Texts{"super_deploy." + drop.request});
    EXPECT_EQ(hint(), drop.hint);
    EXPECT_EQ(cell(drop.from)->getPlayerRoleId() == role, drop.request.empty());
}
INSTANTIATE_TEST_SUITE_P(Drops, FormationDrop,
                         testing::Values(Drop{-1, 2, "up_deploy player_role_id=3 grid_type_id=2"},
                                         Drop{-2, 1, "up_deploy player_role_id=4 grid_type_id=1"},
                                         Drop{5, 1, "up_deploy player_role_id=1 grid_type_id=1"},
                                         Drop{1, -3, "down_deploy grid_type_id=1"},
                                         Drop{1, 9, "down_deploy grid_type_id=1"}, Drop{-1, 9, ""}, Drop{-1, -3, ""},
                                         Drop{5, -1, ""}, Drop{-1, 5, "", mustStay}, Drop{5, -3, "", mustStay},
                                         Drop{5, 9, "", mustStay}));

TEST_F(Formation, TheBenchClosesUpWithTheMoveItselfAndIsRedrawnAfterARefusal) {
    drag(cell(1), cell(-8));
    EXPECT_EQ(bench(), (std::vector{2, 3, 4}));
    reply("super_deploy.down_deploy", {{"result", 0}});

    sent();
    reply("super_deploy.up_deploy", {{"result", 5}});
    EXPECT_EQ(hint(), "上阵人数满");
    EXPECT_EQ(sent(), Texts{"super_deploy.super_deploy_list"});
    list();
    EXPECT_EQ(bench(), (std::vector{3, 4, 0}));
    EXPECT_EQ(cell(1)->getPlayerRoleId(), 2);
}

TEST_F(Formation, RolesAndPlacesBeyondItsCellsAreLeftOut) {
    GivenList roles;
    for (int id = 2; id < 20; ++id) roles.add({{"player_role_id", id}});
    reply("super_deploy.super_deploy_list",
          {{"role_list", roles},
           {"player_grid",
            {{{"grid_type_id", 0}}, {{"grid_type_id", 10}}, {{"grid_type_id", 9}, {"player_role_id", 1}}}}});
    drag(cell(9), cell(3));
    EXPECT_EQ(hint(), mustStay);
}

TEST_F(Formation, ADragIsVoidWhenAListPutsAnotherRoleIntoItsCell) {
    const Point from = cell(1)->toWorld(Point(60, 60)), to = cell(2)->toWorld(Point(60, 60));
    const auto finger = [this](Input::Phase phase, const Point& at) {
        Input::touch(phase, 0, at.x, designHeight - at.y);
        wait(0.1f);
    };
    for (const int arrives : {4, 2}) {
        list();
        finger(Input::began, from);
        finger(Input::moved, from + Point(5, 0));
        list(arrives);
        finger(Input::moved, to + Point(5, 0));
        finger(Input::moved, to);
        finger(Input::ended, to);
        EXPECT_EQ(sent().empty(), arrives != 2);
    }
}

TEST_F(Formation, ItsLevelIsRaisedFromTheBar) {
    reply("super_deploy.deploy_research_and_first_attack", {{"research_level", 7}, {"first_attack", 123456}});
    EXPECT_TRUE(shows("123456"));
    EXPECT_FALSE(shows("升级"));
    reply("super_deploy.deploy_research_and_first_attack", {{"research_id", 9}});
    const std::vector<Shown> all = shownIn(current());
    const Point button = Shown::find(all, "升级")->middle();
    for (int tap = 0; tap < 2; ++tap) tapAt(button);  // pays once
    reply("research.research_upgrade", {{"result", 0}});
    EXPECT_EQ(sent(),
              (Texts{"research.research_upgrade research_id=9", "super_deploy.deploy_research_and_first_attack"}));
}

TEST(FormationClosed, LeadsBackToThePanelThatOpenedIt) {
    for (const int type : {panel::tower, panel::nineRegions, panel::nineRegionsDetail})
        registerPanel<ZVContentPlaneBase>(type);
    for (const int opener : {panel::tower, panel::nineRegionsDetail}) {
        PartnersTown town;
        ZVContentPlaneBase* map = town.open(panel::nineRegions);
        town.open(opener);
        openFormation(opener);
        map->setVisible(false);
        town.wait(0.2f);
        town.tap("关闭");
        EXPECT_EQ(town.current()->getUIType(), opener);
        EXPECT_FALSE(findPanel(panel::deploy));
        EXPECT_EQ(map->isVisible(), opener == panel::nineRegionsDetail);
    }
}
