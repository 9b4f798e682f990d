#include "UI/Build.h"
#include "battle/ZVFightEffect.h"
#include "battle/stage/ZV_FightStage.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Zelvan;
using Effect = ZVFightEffect;

namespace {
struct FightEffects : testing::Test {
    TestTown town;

    Ref<Effect> add(const Point& anchor = center) { return place(Effect::object(), anchor, 400, 300, town.scene()); }
    static void pass(float seconds) {
        for (long frame = std::lround(seconds * 100); frame > 0; --frame) Director::frame(0.01f);
    }
};
}  // namespace

TEST_F(FightEffects, ShowTheirContentGoTheirWayAndLeave) {
    const struct {
        const char* shown;
        std::function<void(Effect&)> prepare;
        float seconds;
        Point way;
    } cases[] = {
        {"数字_负7", [](Effect& e) { e.setHurt(-7); }, 1, {}},
        {"+5铜钱", [](Effect& e) { e.setCoin(5); }, 1.2f, {0, 46}},
        {"反击", &Effect::setBack, 2.2f, {-15, 20}},
        {"追击", &Effect::setSeries, 1.36f, {-10, -10}},
        {"闪避", &Effect::setDodgeNormal, 0.7f, {-15, 0}},
        {"暴击", &Effect::setCritNormal, 1.1f, {}},
        {"箭头_橙_上升", &Effect::setToughnessUp, 1.18f, {0, 50}},
        {"神甲_下降", &Effect::setArmorDown, 1.48f, {0, -50}},
        {"pearl_card_name7", [](Effect& e) { e.setPearl(7); }, 1.5f, {280, 0}},
    };
    for (const auto& [shown, prepare, seconds, way] : cases) {
        const Ref<Effect> effect = add(centerRight);
        prepare(*effect);
        effect->run();
        pass(seconds / 2);
        EXPECT_TRUE(town.shows(shown, effect.get())) << shown;
        pass(seconds / 2 - 0.02f);
        EXPECT_TRUE(effect->getParent()) << shown;
        pass(0.04f);
        EXPECT_FALSE(effect->getParent()) << shown;
        EXPECT_LT((effect->getPosition() - Point(400, 300) - way).length(), 0.01f) << shown;
    }
}

TEST_F(FightEffects, FollowTheOpenStage) {
    auto* stage = town.open<ZV_FightStage>();
    stage->set_fight_speed(0.6f);
    stage->set_stage_scale(0.5f);
    const Ref<Effect> effect = add();
    effect->setHurt(12);
    effect->run();
    pass(0.58f);
    EXPECT_FLOAT_EQ(effect->getScaleX(), 0.365f);
    EXPECT_TRUE(effect->getParent());
    pass(0.03f);
    EXPECT_FALSE(effect->getParent());
}

TEST_F(FightEffects, ArePreparedAnewAndLeaveAlsoWithoutAPicture) {
    const Ref<Effect> effect = add();
    effect->run();
    pass(3);
    effect->setHitUp();
    effect->run();
    pass(0.5f);
    effect->setStunt("missing");
    pass(3);
    EXPECT_EQ(town.pictures(effect.get()), TestTown::Texts{});
    ASSERT_TRUE(effect->getParent());
    effect->run();
    pass(1.01f);
    EXPECT_FALSE(effect->getParent());
}
