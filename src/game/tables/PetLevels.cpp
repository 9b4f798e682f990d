/*
 * Reads a pet's names, costs, requirements and bonuses from the sub-tables of one plist. looksOf()
 * and stagesOf() pick the row of a level; addition_by_lv() has bonusOf() add up the stages, and
 * effectiveGrowth() compares the requirements with the player's level.
 */
#include "game/tables/PetLevels.h"

#include "core/Tables.h"
#include "core/Values.h"

#include <algorithm>

namespace Zelvan::PetLevels {

namespace {
constexpr int lastBlueLevel = 3, lastPurpleLevel = 6;

Dictionary* rowOf(const char* table, int number) {
    return dictOf(dictOf(gameTable("map_dragon.plist"), table), std::to_string(number));
}
Dictionary* looksOf(int level) {
    return rowOf("宠物等级", level);
}
Dictionary* stagesOf(int level) {
    return rowOf("宠物升级属性", level);
}

int bonusOf(const char* attribute, int level, int stage) {
    long long sum = 0;
    for (int passed = 1; passed <= std::min(level, levels); ++passed) {
        // Levels already passed count with all their stages, the current one only up to its stage:
        // level 3, stage 4 adds 10 + 10 + 4 rows. A level above 10 adds all 100, because the loop
        // ends at the last level.
        const int stages = passed < level ? stagesPerLevel : std::min(stage, stagesPerLevel);
        for (int i = 1; i <= stages; ++i) sum += numOf(dictOf(stagesOf(passed), std::to_string(i)), attribute);
    }
    return int(sum);
}
}  // namespace

std::string display_name_by_lv(int level) {
    return textOf(looksOf(level), "龙");
}

std::string origin_name_by_lv(int level) {
    const std::string name = textOf(looksOf(level), "origin_name");
    return name.empty() ? display_name_by_lv(level) : name;
}

std::string description_by_lv(int level) {
    return textOf(looksOf(level), "描述");
}

Color3 color_by_lv(int level) {
    // Levels up to 3 share the first colour, 4 to 6 the second, and higher ones are yellow.
    if (level <= lastBlueLevel) return {0, 159, 233};
    return level <= lastPurpleLevel ? Color3(255, 0, 255) : Color3(255, 255, 0);
}

Dictionary* addition_by_lv(int level, int stage) {
    if (level <= 0) return nullptr;
    return record({{"attack", box(bonusOf("普攻", level, stage))},
                   {"defense", box(bonusOf("普防", level, stage))},
                   {"health", box(bonusOf("生命", level, stage))}});
}

int require_exp_by_stage(int overallStage) {
    // The key counts stages across levels, as Growth::overallStage() does: level 3, stage 4 is 24.
    return numOf(rowOf("宠物升级消耗", overallStage), "需求经验");
}

int require_level_by_lv(int level) {
    return numOf(stagesOf(level), "等级");
}

int allow_lv_by_player_level(int playerLevel) {
    // With requirements of 10, 20 and 30, a player of level 25 gets 3.
    for (int level = 1; level <= levels; ++level)
        if (playerLevel < require_level_by_lv(level)) return level;
    return 0;
}

Growth effectiveGrowth(Growth growth, int playerLevel) {
    // Reaching the requirement exactly is enough. For a pet of level 1 to 10 that fails this test,
    // the search below stops at its own level at the latest, so it doesn't answer 0.
    if (playerLevel >= require_level_by_lv(growth.level)) return growth;
    return {allow_lv_by_player_level(playerLevel), 1};
}

}  // namespace Zelvan::PetLevels
