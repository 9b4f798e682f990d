#include "features/fate/stones/FateStone.h"

#include "core/Text.h"
#include "core/Values.h"
#include "features/fate/stones/FateTables.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int topLevel = 12, lastLevelWithoutFire = 5;
constexpr int fireShortfall = 200;  // it gives that much less than the others of its quality

std::string refusalAtTop(const FateStone& a, const FateStone& b) {
    const bool isFirst = a.quality == FateStone::heavenQuality;
    const FateStone &heaven = isFirst ? a : b, &other = isFirst ? b : a;
    if (heaven.quality != FateStone::heavenQuality || heaven.level != topLevel) return "已达到最高等级";
    if (std::ranges::count(heaven.activated, other.kind)) return "已达到最高等级且该属性已经激活";
    Dictionary* row = FateTables::kind(heaven.kind);
    const bool activates = other.kind == numOf(row, "actived_fate_id") || other.kind == numOf(row, "actived_fate_id2");
    return activates ? "" : "已达到最高等级";
}

std::string colouredName(const FateStone& stone) {
    return formatText("<c:%u>[%s]</c>", stone.colour, escapeMarkup(stone.name).c_str());
}
}  // namespace

FateStone::FateStone(Dictionary* record)
    : id(numOf(record, "player_fate_id")),
      kind(numOf<unsigned short>(record, "fate_id")),
      level(numOf(record, "fate_level")),
      experience(numOf(record, "fate_experience")) {
    for (const Entry& entry : entriesOf(dictOf(record, "actived_fate")))
        activated.push_back(numOf<unsigned short>(entry.value, "fate_id"));
    Dictionary* row = FateTables::kind(plainKind(kind));
    if (!row) return;
    name = textOf(row, "name");
    quality = numOf(row, "fate_quality_id");
    Dictionary* grade = FateTables::quality(quality);
    money = numOf(grade, "money");
    colour = grade ? numOf<unsigned>(grade, "color") : 0xffffff;
}

Dictionary* FateStone::sampleRecord(int fateId, int level) {
    return record({{"fate_id", box<unsigned short>(fateId)},
                   {"player_fate_id", box(0)},
                   {"fate_level", box<unsigned char>(level)},
                   {"fate_experience", box(0)},
                   {"update_experience", box(0)}});
}

bool absorbs(const FateStone& a, const FateStone& b) {
    if (a.quality == FateStone::experienceQuality) return false;
    if (b.quality == FateStone::experienceQuality) return true;
    return a.quality != b.quality ? a.quality > b.quality : a.level >= b.level;
}

bool isFateReachTop(const FateStone& a, const FateStone& b) {
    if (a.level < topLevel && b.level < topLevel) return false;
    if (a.quality == b.quality && a.quality != FateStone::experienceQuality) return true;
    return (absorbs(a, b) ? a : b).level == topLevel;
}

std::string mergeRefusal(const FateStone& a, const FateStone& b) {
    if (isFateReachTop(a, b)) return refusalAtTop(a, b);
    const auto areBoth = [&](int quality) { return a.quality == quality && b.quality == quality; };
    if (areBoth(FateStone::heavenQuality)) return "天命格不能互相吞噬";
    if (areBoth(FateStone::experienceQuality) && a.kind != b.kind) return "太初和千里火不能相互吞噬";
    const bool isOneFire = (a.kind == FateStone::kilometerFire) != (b.kind == FateStone::kilometerFire);
    return isOneFire && std::max(a.level, b.level) <= lastLevelWithoutFire ? "6级以上命格才能吞噬千里火" : "";
}

long long experienceGiven(const FateStone& absorbed) {
    return static_cast<long long>(absorbed.experience) + numOf(FateTables::quality(absorbed.quality), "exp");
}

std::string mergeQuestion(const FateStone& absorbing, const FateStone& absorbed, int newLevel) {
    const bool isFire = absorbed.quality == FateStone::experienceQuality && absorbed.kind == FateStone::kilometerFire;
    const std::string question =
        formatText("%s将吞噬%s，获得%lld经验", colouredName(absorbing).c_str(), colouredName(absorbed).c_str(),
                   experienceGiven(absorbed) - (isFire ? fireShortfall : 0));
    return absorbing.level < newLevel ? question + formatText("，升至%d级", newLevel) : question;
}

}  // namespace Zelvan
