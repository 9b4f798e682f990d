/*
 * Plays the list of roles against made-up server replies: whose bag a touch opens, what keeps a
 * role from rising, and which requests follow when it can. The fixture puts the tribulation
 * function into the world before it opens the list, then tells seven roles. Tests set a role's
 * progress with tellState, tap, and compare hints, questions and requests.
 */
#include "core/FunctionIds.h"
#include "engine/objects/Array.h"
#include "features/bag/roles/ZV_UIRoleList.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "protocol/Requests.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
constexpr int hero = 5000;

class RoleListTest : public testing::Test {
protected:
    RoleListTest() {
        // The numbers 200 and 400 return in the questions as the gain in life.
        tables.give("map_roll_cake.plist", R"({"渡劫": {"1": {"name": "炼气", "中期": "200"},
                                                      "2": {"name": "筑基", "初期": "400"}}})");
        Array* functions = Array::create();
        functions->append(box(function::tribulation));
        town.world()->set(functions, "mod_player_function_list");
        list = town.open<ZV_UIRoleList>();
        tellRoles();
    }

    // Seven; the later ones have higher levels.
    void tellRoles() {
        GivenList roles;
        for (int i = 0; i < 7; ++i)
            roles.add({{"player_role_id", hero + i}, {"level", 50 + i}, {"role_name", "角色" + std::to_string(i)}});
        town.reply("role.get_role_list", {{"role_list", roles}});
    }

    struct Step {
        int stage, level, paid, points;
    };
    // Stage 3 is the last of a state: it leads to state 2, stage 3 % 3 + 1 = 1, while stage 1
    // leads to stage 2 of the same state. Sent requests are cleared at the end.
    void tellState(const Step& step, int role = hero) {
        town.wait(4);
        town.reply("dujie.dujie_info", {{"player_role_id", role},
                                        {"function_open", 1},
                                        {"now_state", 1},
                                        {"now_state_level", step.stage},
                                        {"next_state", step.stage == 3 ? 2 : 1},
                                        {"next_state_level", step.stage % 3 + 1},
                                        {"need_player_role_level", step.level},
                                        {"need_state_point", 100},
                                        {"player_role_state_point", step.paid},
                                        {"player_state_point", step.points}});
        town.sent();
    }

    MemoryTables tables;
    TestTown town{{{"main_player_id", 1}, {"main_player_role_id", hero}}};
    ZV_UIRoleList* list;
};
}  // namespace

TEST_F(RoleListTest, LeadsToTheTouchedRoleAlsoInACachedBag) {
    EXPECT_TRUE(town.shows("角色0") && town.shows("角色3"));
    EXPECT_FALSE(town.shows("角色2"));
    // The hero comes first, then the highest level: place 1 at x = 305 is role 5006, place 2 is
    // 5005. The second round meets the bag that the first has opened.
    for (const int place : {1, 2}) {
        awaitNoQuestion();
        town.tapAt({128.0f + 177 * place, 300});
        town.wait(0.5f);
        tellRoles();
        ASSERT_EQ(town.current(), ZV_UIRoleBag::current());
        EXPECT_EQ(ZV_UIRoleBag::current()->shownRole(), hero + 7 - place);
        openRoleList(0, 0, true);
        town.wait(0.5f);
        tellRoles();
    }
}

TEST_F(RoleListTest, SaysWhatIsMissingForTheNextStage) {
    // The hero has level 50. The level is checked before the points, so the second case, short of
    // both, names the level.
    for (const auto& [step, hint] : {std::pair{Step{1, 51, 100, 900}, "等级需求51级"},
                                     {Step{1, 51, 0, 0}, "等级需求51级"},
                                     {Step{1, 50, 0, 99}, "境界点不足，需要100点"}}) {
        tellState(step);
        town.tap("提升境界");
        EXPECT_EQ(town.hint(), hint);
    }
}

TEST_F(RoleListTest, ARoleTakesNoPointsThatAnotherHasUsedUp) {
    tellState({1, 50, 0, 150}, hero + 6);
    // The points belong to the player, so the 50 told with the hero replace the 150 told with the
    // other role.
    tellState({1, 50, 0, 50});
    // x = 305 is place 1, the role with the highest level.
    const engine::Point secondButton(305, 122);
    town.tapAt(secondButton);
    EXPECT_EQ(town.hint(), "境界点不足，需要100点");
}

TEST_F(RoleListTest, AStageIsTakenAtOnceButAStateWaitsForItsTribulation) {
    const struct {
        int stage;
        const char *question, *then;
    } cases[] = {
        {1, "消耗100点境界点可提升至炼气中期，生命值+200，剩余境界点150",
         "dujie.go_dujie player_role_id=5000 help_role_id=0 help_role_stand=48"},
        {3, "消耗100点境界点开始渡劫，成功后升至筑基初期，生命值+400", "dujie.dujie_info player_role_id=5000"},
    };
    for (const auto& [stage, question, then] : cases) {
        tellState({stage, 50, 0, 150});
        town.tap("提升境界");
        EXPECT_EQ(town.question(), question);
        town.tap("确定");
        town.reply("dujie.add_player_role_state_point", {{"player_role_id", hero}});
        EXPECT_EQ(town.sent(), (Texts{"dujie.add_player_role_state_point player_role_id=5000", then}));
        // Closes the go_dujie request of the first case, so that it isn't open in the second.
        town.reply("dujie.go_dujie", {{"result", 9}});
    }

    town.reply("dujie.add_player_role_state_point", {{"player_role_id", 77}});
    EXPECT_EQ(town.sent(), Texts{"dujie.go_dujie player_role_id=77 help_role_id=0 help_role_stand=48"})
        << "for one who is on no page";
}
