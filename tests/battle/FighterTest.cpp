#include "UI/Panels.h"
#include "UI/text/ZV_UINumber.h"
#include "battle/Launch.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/strip/ZV_FightMeta.h"
#include "playground/server/BattleReport.h"
#include "scene/figures/ZVRoleHelper.h"
#include "tests/battle/BattleSheets.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using nlohmann::json;
using Fx = ZVFightEffect;
using Numbers = std::vector<int>;

namespace {
class Fighters : public testing::Test {
protected:
    Fighters() { giveBattleSheets(files); }
    ~Fighters() override { ZVRoleHelper::_purgeRelease(); }

    // 101 and 102 against -1, each with 100 of health; 101 attacks.
    void start(const std::string& fight, int defendersPower = 0, const std::string& defendersSign = "Test") {
        closeAllPanels();
        town.wait(0.1f);
        json report = server::battleReport(
            {7, "少侠", {{.id = 101, .sign = "Test", .place = 1}, {.id = 102, .sign = "Test", .place = 4}}},
            {-5, "山贼", {{.id = -1, .sign = defendersSign, .name = "山贼", .stunt = 1, .power = defendersPower}}}, 1);
        json whole = {{"attack_role_id", 101}, {"left_health", 100}};
        whole.update(json::parse("{" + fight + "}"));
        report["bout_list"] = {{{"fight_list", {whole}}}};
        startBattle(asReceived(report), {.result = [](auto* stage) { stage->set_result_peach(1); }});
        ASSERT_TRUE(until([] { return !openStage()->getIsLoading(); }));
    }

    // To the battle's end, noting all that floats up.
    void watch() {
        std::vector<Ref<Node>> seen;
        badges.clear();
        numbers.clear();
        for (int frame = 0; frame < 400 && town.current() == openStage(); ++frame) {
            Director::frame(0.02f);
            for (Node* child : openStage()->getChildren()) {
                auto* effect = dynamic_cast<Fx*>(child);
                if (!effect || std::ranges::count(seen, Ref<Node>(effect)) > 0) continue;
                seen.emplace_back(effect);
                note(*effect);
            }
        }
        EXPECT_NE(town.current(), openStage());
    }
    void note(const Fx& effect) {
        if (effect.getType() != Fx::hurt) return badges.push_back(effect.getType());
        for (Node* digits : effect.getChildren()) numbers.push_back(static_cast<ZV_UINumber*>(digits)->getNumber());
    }
    static ZV_FightRole& role(int id) { return *openStage()->field().playerById(id); }

    MemoryTables files;
    TestTown town;
    std::vector<Fx::Type> badges;
    Numbers numbers;
};
}  // namespace

TEST_F(Fighters, ShowWhatTheFightSays) {
    const std::string hit = R"("be_fight_list": [{"role_id": -1, "is_hit": 1, "hurt": 30, "left_health": 70)";
    const struct {
        std::string fight;
        Numbers numbers;
        std::vector<Fx::Type> badges;
        int defendersPower = 0;
    } cases[] = {
        {R"("be_fight_list": [{"role_id": -1, "hurt": 30, "left_health": 100}])", {}, {Fx::dodgeNormal}},
        {hit + R"(, "is_block": 1, "is_critical": 1}])", {-30}, {Fx::withstand}},
        {hit + R"(, "is_critical": 1}], "attack_type": 1)", {-30}, {Fx::back, Fx::critNormal}},
        {hit + R"(}], "self_hurt": 5, "sn_self_hurt": 2, "series_attack": 1)", {-7, -30}, {Fx::series}},
        {hit + R"(}], "stunt": 1, "attack_type": 3)", {-30}, {Fx::momentumDown}},
        {hit + R"(}], "stunt": 1, "attack_type": 3)", {-30}, {}, 49},
        {hit + R"(}], "now_super_natural": "70|1")", {-30}, {Fx::attackUp}},
        {hit + R"(}], "now_super_natural": "70|0")", {-30}, {Fx::attackDown}},
        {hit + R"(}], "now_super_natural": "70")", {-30}, {}},
        {hit + R"(}], "now_super_natural": "66")", {-30}, {Fx::hurtReduceUp}},
        {hit + R"(}], "now_super_natural": "33|15")", {-30, 15, 15}, {}},
        {hit + R"(}], "addon_item": [{"type": 19, "data": "102|999"}])", {3, -30}, {Fx::defenseUp}},
        {R"("stunt": 39, "addon_item": [{"type": 5, "data": "102|75"}])", {}, {Fx::momentumUp}},
        {R"("addon_item": [{"type": 10, "data": "102|40"}, {"type": 10, "data": "8"}])", {40, 8}, {}},
        {R"("addon_item": [{"type": 16, "data": "102"}, {"type": 14, "data": "|,|-1"}, {"type": 99}])", {}, {}},
        {R"("stunt": 195)", {10, 10}, {}},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.fight);
        start(one.fight, one.defendersPower);
        watch();
        EXPECT_EQ(numbers, one.numbers);
        EXPECT_EQ(badges, one.badges);
    }
}

TEST_F(Fighters, AHealRaisesHealthByTheGainAndNeverAboveTheMaximum) {
    start(R"("stunt": 45, "left_health": 65, "be_fight_list": [{"role_id": -1, "left_health": 100}])");
    role(101).effect_hurt(0, 40);
    watch();
    EXPECT_EQ(numbers, Numbers{25});
    EXPECT_EQ(role(101).getInfo()->getRoleHealth(), 65);
    role(101).effect_hurt_back(2147483647);
    EXPECT_EQ(role(101).getInfo()->getRoleHealth(), 100);
}

TEST_F(Fighters, TheAttackerStepsUpToHisTargetAndComesHomeAlsoToDie) {
    start(R"("stunt": 26, "attack_type": 3, "left_health": 0, "be_fight_list": [{"role_id": -1, "left_health": 9}])");
    const Point home = role(101).getPosition();
    const auto gap = [] { return (role(101).toWorld({}) - role(-1).toWorld({})).length(); };
    for (int frame = 0; frame < 200 && gap() > 1; ++frame) Director::frame(0.02f);
    EXPECT_LE(gap(), 1);
    watch();
    EXPECT_FALSE(role(101).isVisible());
    EXPECT_LE((role(101).getPosition() - home).length(), 1);
}

TEST_F(Fighters, BuffsAreShownOnceAndMirroredAtTheSameHeight) {
    files.give(
        "stunt.plist",
        R"({"effect": {"dot": {"actionplist": "test_stunt.plist", "face": 1, "scale": 2, "x": -30, "y": -90}}})");
    start(R"("stunt": 42)");
    const auto icons = [] {
        std::vector<std::pair<float, float>> places;
        for (Node* node : role(-1).getEffectSprite()->getChildren())
            if (node->actionCount() > 0) places.emplace_back(node->getX(), node->getY());
        return places;
    };
    role(-1).stunt_buff(35, true);
    role(-1).stunt_buff_multi({35, 0, 36}, false);
    EXPECT_EQ(icons(), (std::vector<std::pair<float, float>>{{-30, 90}, {-98, 90}}));
    role(-1).stunt_buff_multi({}, false);
    EXPECT_TRUE(icons().empty());
}

TEST_F(Fighters, OneWithoutPicturesFightsAllTheSame) {
    for (const char* sign : {"Nobody", "../Test"}) {
        start(R"("be_fight_list": [{"role_id": -1, "is_hit": 1, "hurt": 100}])", 0, sign);
        watch();
        EXPECT_EQ(numbers, Numbers{-100});
    }
}

TEST(StatusStrip, StacksItsEntriesBySideAndTakesOnlyThoseAskedFor) {
    TestTown town;
    ZV_FightMeta* strip = ZV_FightMeta::object();
    town.scene()->addChild(strip);
    strip->add_bout_max(0, false);
    strip->add_fuhuo(0, 3, false);
    EXPECT_TRUE(town.texts(strip).empty());
    EXPECT_FALSE(town.shows("战场状态_回合数_底图"));

    strip->add_tibu(1, true);
    strip->add_bout_max(5, false);
    strip->add_tibu(2, false);
    strip->del_by_type(ZV_FightMetaStatus::substitutes, true);
    std::vector<float> depths;
    for (Node* entry : strip->getChildren())
        if (dynamic_cast<ZV_FightMetaStatus*>(entry)) depths.push_back(strip->getHeight() - entry->getY());
    EXPECT_EQ(depths, (std::vector<float>{53, 123}));
    EXPECT_TRUE(town.shows("五回合内战胜"));

    strip->notify_bout_elapse(6);
    EXPECT_TRUE(town.shows("战场状态_回合数_7"));
}
