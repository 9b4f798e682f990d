#include "features/challenges/dragonballs/DragonballRules.h"

#include "core/Text.h"
#include "core/Values.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/DragonballTable.h"

#include <algorithm>

namespace Zelvan::dragonballs {

namespace {
constexpr int lastCollectedKind = 26, firstLockedLevel = 6;
constexpr int goldQuality = 5, foodQuality = 6;
constexpr int experienceEffect = 7;
constexpr int firstStorageGrid = 10;

constexpr struct {
    int quality;
    const char *required, *merged;
} ingredients[] = {{2, "green_count", "merge_green_count"},
                   {3, "blue_count", "merge_blue_count"},
                   {4, "purple_count", "merge_purple_count"},
                   {goldQuality, "gold_count", "merge_gold_count"}};

bool needsOnlyGold(int effect) {
    return effect == 1 || effect == 2;
}

Object* atLevel(Dictionary* kind, const char* subTable, int level) {
    Dictionary* levels = dictOf(kind, subTable);
    return levels ? levels->get(level) : nullptr;
}
}  // namespace

int idOf(Object* ball) {
    return numOf(ball, "player_dragonball_id");
}

Dictionary* kindOfBall(Object* ball) {
    return DragonballTable::kindOf(numOf(ball, "dragonball_id"));
}

bool isOnlySold(Object* ball) {
    return numOf(ball, "dragonball_id") > lastCollectedKind;
}

Color3 colourOfKind(Dictionary* kind) {
    return ZVGoodsConfig::itemColorByQuality(numOf(kind, "quality_id"));
}

std::string animationOf(Dictionary* kind) {
    return formatText("新龙珠_%s.plist", textOf(kind, "name").c_str());
}

int expOfLevel(Dictionary* kind, int level) {
    return numOf(atLevel(kind, "exp", level));
}

std::vector<Requirement> requirementsOf(Object* ball) {
    Dictionary* kind = kindOfBall(ball);
    std::vector<Requirement> requirements;
    for (const auto& [quality, required, merged] : ingredients) {
        if (quality != goldQuality && needsOnlyGold(numOf(kind, "effect_id"))) continue;
        if (const int count = numOf(kind, required)) requirements.push_back({quality, numOf(ball, merged), count});
    }
    return requirements;
}

bool meetsRequirements(Object* ball) {
    return std::ranges::all_of(requirementsOf(ball), [](const Requirement& row) { return row.merged >= row.required; });
}

bool needsUnlocking(Object* ball) {
    const int level = numOf(ball, "level");
    return level >= firstLockedLevel && level < highestLevel && !meetsRequirements(ball);
}

Dictionary* find_unlock_ball_info_with(int quality, int effect) {
    Dictionary* table = DragonballTable::map_dragonball_info();
    for (const std::string& id : table->keys()) {
        Dictionary* kind = dictOf(table, id);
        if (numOf(kind, "quality_id") == quality && numOf(kind, "effect_id") == effect) return kind;
    }
    return nullptr;
}

Growth growthOf(Object* ball) {
    return {meetsRequirements(ball), numOf(ball, "level"), numOf(ball, "exp")};
}

bool isDraggedEaten(int draggedQuality, int targetQuality, bool isTargetGrownFurther) {
    if (draggedQuality == foodQuality) return true;
    if (draggedQuality == targetQuality) return isTargetGrownFurther;
    return draggedQuality < targetQuality && targetQuality != foodQuality;
}

std::string mergeQuestion(Object* eater, Object* eaten) {
    Dictionary* food = kindOfBall(eaten);
    Object* cost = atLevel(food, "cost", 1);
    return formatText("使用%s铜钱,1个%s,对%s进行强化?", cost ? textOf(cost).c_str() : "0", textOf(food, "name").c_str(),
                      textOf(kindOfBall(eater), "name").c_str());
}

// The higher ranks have more offerings a day, and the price rises as they are used up.
int highOfferingIngots(int vipLevel, int offeringsLeft) {
    if (vipLevel <= 2) return 50;
    if (vipLevel <= 5) return offeringsLeft > 15 ? 50 : 60;
    if (offeringsLeft > 50) return offeringsLeft > 55 ? 50 : 60;
    return 100 - 10 * ((offeringsLeft - 1) / 10);
}

int grid_id_to_index(int gridId) {
    if (gridId >= 1 && gridId <= slotCount) return gridId - 1;
    const int index = gridId - firstStorageGrid + slotCount;
    return index >= slotCount && index < bagCellCount ? index : -1;
}

int index_to_grid_id(int index) {
    return index < slotCount ? index + 1 : index - slotCount + firstStorageGrid;
}

CardTexts cardTextsOf(Object* ball) {
    Dictionary* kind = kindOfBall(ball);
    const int level = std::max(numOf(ball, "level"), 1);
    int exp = numOf(ball, "exp");
    std::string effect = textOf(atLevel(kind, "effect", level));
    if (numOf(kind, "effect_id") == experienceEffect) {
        effect = textOf(atLevel(kind, "effect", 1));
        exp = std::max(exp, DragonballTable::getNumberFromString(effect));
        std::erase_if(effect, [](char letter) { return letter >= '0' && letter <= '9'; });
        effect += std::to_string(exp);
    }
    const int needed = level == highestLevel ? 0 : std::max(expOfLevel(kind, level + 1), exp);
    return {level, effect, formatText("经验 %d/%d", exp, needed)};
}

}  // namespace Zelvan::dragonballs
