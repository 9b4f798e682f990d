#include "game/ItemRules.h"

#include "core/Text.h"
#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int lastEquipmentType = 6;
constexpr int fighter = 1, mage = 6;

bool suits(Dictionary* row, int job) {
    return std::ranges::count(allJobs, job) > 0 && numOf(row, formatText("equip_job_%d", job)) != 0;
}
}  // namespace

int slotOfType(int typeId) {
    return typeId >= 1 && typeId <= lastEquipmentType ? slot::helmet + typeId - 1 : slot::none;
}

bool canWear(Dictionary* row, int slot, int job, int level) {
    return slot != slot::none && slotOfType(numOf(row, "type_id")) == slot && level >= numOf(row, "require_level") &&
           suits(row, job);
}

std::vector<int> jobsOfItem(Dictionary* row) {
    std::vector<int> jobs;
    for (const int job : allJobs)
        if (suits(row, job)) jobs.push_back(job);
    return jobs;
}

int shownJobOfItem(Dictionary* row, int roleJob) {
    if (roleJob != 0) return roleJob;
    return suits(row, mage) && !suits(row, fighter) ? mage : fighter;
}

}  // namespace Zelvan
