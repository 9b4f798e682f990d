#include "battle/ZVFightEffect.h"
#include "battle/rules/ZV_FightConfig.h"
#include "core/Values.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Rules = ZV_FightConfig;
using Fx = ZVFightEffect;

TEST(FightRules, ABadgeDependsOnTheStuntAndOnWhatActsOnTheRoleAlready) {
    EXPECT_EQ(Rules::attack_effect_by_stunt(148, {5}), EffectList{&Fx::setAttackUp});
    EXPECT_EQ(Rules::attack_effect_by_stunt(148, {5, 8}), EffectList{});
    EXPECT_EQ(Rules::defense_effect_by_hit(true, 78, {5, 205, 166}),
              (EffectList{&Fx::setAttackDown, &Fx::setDefenseDown}));
    EXPECT_EQ(Rules::defense_effect_by_hit(false, 78, {205}), EffectList{});
    EXPECT_EQ(Rules::defense_effect_by_hit(true, 5, {205}), EffectList{});
}

TEST(FightRules, OnlyTheLivingWhoFightHandToHandWalk) {
    const struct {
        int type, stunt, health, job;
        bool walks;
    } cases[] = {{0, 0, 9, 1, true},  {1, 0, 9, 2, true},   {1, 0, 9, 6, false}, {0, 0, 0, 1, false},
                 {2, 0, 9, 1, false}, {3, 12, 9, 1, false}, {3, 26, 0, 3, true}};
    for (const auto& one : cases)
        EXPECT_EQ(Rules::need_move(one.type, one.stunt, one.health, one.job), one.walks) << &one - cases;
}

TEST(FightRules, PowersOfTheSecondStageReplaceTheFirstAndBothFilesAreNeeded) {
    MemoryTables files;
    TestTown town;
    files.give("map_role_supernatural.json", R"([{"id": "9", "name": "夺气"}, {"id": "10", "name": "定心"}])");
    EXPECT_FALSE(Rules::mapRoleSuperNatural());
    files.give("map_second_role_supernatural.json", R"([{"id": "9", "name": "夺魄"}])");
    EXPECT_EQ(textOf(valueAt(Rules::mapRoleSuperNatural(), "9/name")), "夺魄");
    EXPECT_EQ(textOf(valueAt(Rules::mapRoleSuperNatural(), "10/name")), "定心");
}
