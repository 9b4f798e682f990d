#include "core/FunctionIds.h"
#include "engine/objects/Array.h"
#include "features/partners/pet/ZV_UIPetAnimal.h"
#include "tests/partners/PartnersTown.h"

#include <gtest/gtest.h>

namespace {
struct PetTown : PartnersTown {
    PetTown() {
        give("map_dragon.plist", R"({"宠物等级": {"1": {"龙": "幼龙", "origin_name": "youlong"},
                                                 "2": {"龙": "青龙", "origin_name": "qinglong"}},
                                     "宠物升级消耗": {"10": {"需求经验": 100}, "11": {"需求经验": 200}}})");
        Array* functions = Array::create();
        functions->append(box(function::pet));
        world()->set(functions, "mod_player_function_list");
        open<ZV_UIPetAnimal>();
        sent();
    }
    void tellPet(int level, int stage, int feeds) {
        reply("pet_animal.pet_animal_info", {{"lv", level}, {"stage", stage}, {"feed_number", feeds}});
    }
};
}  // namespace

TEST(Pet, AFullStageRaisesItAndChangesItsShape) {
    PetTown town;
    EXPECT_FALSE(town.shows("普通培养")) << "nobody knows yet whether he may";
    town.tellPet(1, 10, 1);
    EXPECT_FALSE(town.shows("元宝培养"));
    town.tap("普通培养");
    town.reply("pet_animal.feed_pet_animal", {{"lv", 1}, {"stage", 10}, {"exp", 100}, {"award_exp", 30}});
    EXPECT_TRUE(town.shows("今日次数已用完"));
    EXPECT_TRUE(town.shows("+30经验"));
    town.reply("pet_animal.up_pet_animal");
    EXPECT_EQ(town.sent(), (Texts{"pet_animal.feed_pet_animal type=0", "pet_animal.up_pet_animal",
                                  "pet_animal.pet_animal_info player_id=1"}));
    town.tellPet(2, 1, 0);
    EXPECT_TRUE(town.shows("一阶青龙(第一变)"));
    EXPECT_TRUE(town.shows("龙_ui_youlong后"));
    town.wait(1.5f);
    EXPECT_TRUE(town.shows("龙_ui_qinglong后"));
    EXPECT_TRUE(town.shows("提升_0"));
    EXPECT_FALSE(town.shows("提升_1"));
}

TEST(Pet, AVipLevelReachedMeanwhileBringsTheOtherTrainingBesideTheFirst) {
    PetTown town;
    town.world()->set(box(6), "vip_level");
    town.tellPet(1, 10, 1);
    town.tap("普通培养");
    EXPECT_EQ(town.question(), "");
    town.reply("pet_animal.feed_pet_animal", {{"result", 1}});
    town.tap("元宝培养");
    EXPECT_EQ(town.question(), "花费200元宝培养？");
}

TEST(Pet, ALuckyFeedShowsTheMarkThenTheGainThenTheNewStage) {
    PetTown town;
    town.tellPet(1, 10, 1);
    town.reply("pet_animal.feed_pet_animal", {{"lv", 2}, {"stage", 1}, {"award_exp", 300}, {"is_lucky", 1}});
    Texts order;
    for (int step = 0; step < 30; ++step, town.wait(0.05f))
        for (const char* thing : {"战场_暴击", "+300经验", "升 级"})
            if (town.shows(thing) && (order.empty() || order.back() != thing)) order.push_back(thing);
    EXPECT_EQ(order, (Texts{"战场_暴击", "+300经验", "升 级"}));
}

TEST(Pet, GrowthThatTheTableDoesNotKnowShowsNoDragon) {
    PetTown town;
    for (const auto& [level, stage] : {std::pair{0, 1}, {1, 11}, {2, 0}, {200, 1}}) {
        town.tellPet(level, stage, 1);
        EXPECT_FALSE(town.shows("龙王经验")) << level << " " << stage;
        EXPECT_TRUE(town.shows("普通培养"));
    }
    town.tellPet(2, 1, 1);
    EXPECT_TRUE(town.shows("龙王经验 0/200"));
}
