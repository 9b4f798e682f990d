/*
 * Finds the next award of the day and the quality of its jades from the game's tables, and
 * remembers which awards were claimed. The claims live here for the whole program, so
 * rememberClaimedAwards has to run before nextJadeAward can tell the current one.
 */
#include "features/activities/assistant/JadeAwards.h"

#include "UI/Build.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/objects/Dictionary.h"
#include "game/ZVCommonFunctions.h"

#include <bitset>

namespace Zelvan {

namespace {
constexpr int awardsADay = 9;
// Ids run from 1 to 9, so bit 0 goes unused. Until the first reply no award counts as claimed.
std::bitset<awardsADay + 1> claimed;  // by id

Dictionary* assistantTable(const char* name) {
    // The table is loaded at first use and then kept in the world's data.
    if (!worldDict(key::map_assistant)) world()->set(gameTable("map_assistant.plist"), key::map_assistant);
    return dictOf(worldDict(key::map_assistant), name);
}

Color3 colourOfQuality(const std::string& quality) {
    constexpr struct {
        const char* word;
        Color3 colour;
    } colours[] = {{"绿", green}, {"蓝", {40, 130, 160}}, {"紫", {255, 0, 255}}, {"黄", yellow}};
    for (const auto& [word, colour] : colours)
        if (quality.starts_with(word)) return colour;
    return white;
}
}  // namespace

std::optional<JadeAward> jadeAward(int id) {
    Dictionary* row = dictOf(assistantTable("玉牌领取"), std::to_string(id));
    if (!row || ZVCommonFunctions::getVipLevel() < numOf(row, "vip")) return {};
    return JadeAward{numOf(row, "次数"), numOf(row, "阅历"), numOf(row, "玉牌"), numOf(row, "龙鱼令")};
}

void rememberClaimedAwards(Dictionary* info) {
    for (int id = 1; id <= awardsADay; ++id) claimed[id] = boolOf(info, formatText("assistant_award_id%d", id));
}

int nextJadeAward() {
    if (!assistantTable("玉牌品质")) return 0;
    // The search ends at the first unclaimed award even if the player can't have it: with 1 to 3
    // claimed and 4 reserved for a higher VIP level, the result is 0, and 5 isn't tried.
    for (int id = 1; id <= awardsADay; ++id)
        if (!claimed[id]) return jadeAward(id) ? id : 0;
    return 0;
}

JadeQuality jadeQualityAt(int playerLevel) {
    Dictionary* qualities = assistantTable("玉牌品质");
    if (!qualities) return {"", white};
    for (const std::string& quality : qualities->keys()) {
        Object* row = qualities->get(quality);
        // Both ends of the range belong to it.
        if (playerLevel < numOf(row, "min") || playerLevel > numOf(row, "max")) continue;
        return {memberOf(row, "name") ? textOf(row, "name") : quality, colourOfQuality(quality)};
    }
    return {"", white};
}

}  // namespace Zelvan
