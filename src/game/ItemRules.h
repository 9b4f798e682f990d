// Where an item is worn, and by whom. A row is one of the item table.
#pragma once

#include "core/Names.h"

#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

namespace slot {
enum LeftContentEQPosition_ { none = 0, helmet = 201, weapon, soulVessel, clothes, amulet, shoes };
}

inline constexpr int allJobs[] = {1, 2, 3, 5, 6};  // there is no job 4

int slotOfType(int typeId);  // slot::none for what is no equipment
bool canWear(Dictionary* row, int slot, int job, int level);
std::vector<int> jobsOfItem(Dictionary* row);  // those who may wear it, ascending
// The job for which a piece's attributes are shown: the role's, or a likely one when no role is chosen (0).
int shownJobOfItem(Dictionary* row, int roleJob);

}  // namespace Zelvan
