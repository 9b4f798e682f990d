#include "features/partners/pet/PetTexts.h"

#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

namespace {
constexpr int vipLevelForIngots = 6;
}

bool mayTrainPetForIngots() {
    return ZVCommonFunctions::getVipLevel() >= vipLevelForIngots;
}

std::string transformationName(int level) {
    return formatText("第%s变", ZVCommonFunctions::name_by_number(level - 1).c_str());
}

std::string transformationText(int level) {
    const std::string gain = PetLevels::description_by_lv(level);
    if (gain.empty()) return "";
    return formatText("神龙九变，第%s变提升<c:G>%s</c>", ZVCommonFunctions::name_by_number(level - 1).c_str(),
                      gain.c_str());
}

std::string petCautionText(int petLevel, int playerLevel) {
    const int cap = PetLevels::allow_lv_by_player_level(playerLevel);
    if (cap == 0) return "";
    Dictionary* bonus = PetLevels::addition_by_lv(cap, 1);
    return formatText(
        "<c:R>由于主角等级不足，只能发挥出【一阶%s】%s的能力。\n</c><c:Y>主角等级达到%d级可发挥全部能力\n</c>"
        "当前龙王加成：\n攻击加成 +%d\n防御加成 +%d\n生命加成 +%d",
        PetLevels::display_name_by_lv(cap).c_str(), cap > 1 ? transformationName(cap).c_str() : "",
        PetLevels::require_level_by_lv(petLevel), numOf(bonus, "attack"), numOf(bonus, "defense"),
        numOf(bonus, "health"));
}

}  // namespace Zelvan
