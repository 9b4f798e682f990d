#include "features/partners/powers/PowerRecords.h"

#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "features/partners/GradedNames.h"
#include "features/partners/library/ZV_UILibraryData.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int lastWithOwnDescription = 49;
constexpr int firstOfPath[] = {0, 16, 32, 49, 65, 81};  // in the order of the ids; the 49th is on none

std::string getSuperNaturalNameByNeedLock(int kind) {
    for (const auto& [place, power] : entriesOf(gameTable("map_role_supernatural.json")))
        if (numOf(power, "supernatural_type_id") == kind)
            return stripLevel(textOf(power, "name"), Strip::fromFirstDigit);
    return "";
}
}  // namespace

std::vector<Dictionary*> powersOfJob(Dictionary* table, int jobId) {
    const std::vector<Entry> byId = entriesOf(table);
    const int first = itemAt(firstOfPath, jobId - 1), end = std::min(first + powersOfPath, int(byId.size()));
    std::vector<Dictionary*> path;
    for (int i = first; i < end; ++i) path.push_back(dictOf(byId[i].value));
    std::ranges::stable_sort(path, {}, [](Dictionary* power) { return numOf(power, "supernatural_level"); });
    return path;
}

std::string powerDescription(Dictionary* power) {
    if (numOf(power, "id") <= lastWithOwnDescription) return textOf(power, "description");
    std::string lines;
    for (const std::string& key : power->keys()) {
        const std::string attribute = ZV_UILibraryData::attribute_name(key), rating = ZV_UILibraryData::skill_name(key);
        const int value = numOf(power, key);
        if (value <= 0) continue;
        if (!attribute.empty()) lines += formatText("%s +%d\n", attribute.c_str(), value);
        if (!rating.empty()) lines += formatText("%s +%d\n", rating.c_str(), value * 10);
    }
    return lines;
}

std::string lockText(Dictionary* power) {
    if (!memberOf(power, "need_lock1") && !memberOf(power, "need_lock2")) return "";
    return formatText("需要解锁<c:Y>%s</c>和<c:Y>%s</c>",
                      getSuperNaturalNameByNeedLock(numOf(power, "need_lock1")).c_str(),
                      getSuperNaturalNameByNeedLock(numOf(power, "need_lock2")).c_str());
}

// Of equal ones the later is named.
std::string laggingPathText(const std::array<int, pathsOfStage>& steps) {
    const auto [warrior, guardian, mage] = steps;
    const char* name = mage <= std::min(warrior, guardian) ? "仙法" : guardian <= warrior ? "金刚" : "战神";
    return formatText("%s等级不够", name);
}

std::string unlockQuestion(Dictionary* power) {
    const Array* regions = arrayOf(gameTable("map_nine.plist"), "NineRegions");
    Object* region = regions ? regions->at(numOf(power, "region_id") - 1) : nullptr;
    if (!region) return "";
    return formatText("需要前往九空无界，挑战%s第%s层解锁", textOf(region, "名称").c_str(),
                      chineseNumeral(numOf(power, "region_level")).c_str());
}

}  // namespace Zelvan
