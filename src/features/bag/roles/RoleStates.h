// The states of cultivation: each has three stages, bought with state points; a new state takes a tribulation.
// An `info` is a reply to dujie.dujie_info.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan::RoleStates {

inline constexpr int firstStage = 1, lastStage = 3;

enum class NextStep { none, levelTooLow, tooFewPoints, affordable, tribulation };
NextStep nextStepOf(Dictionary* info, int roleLevel);

Dictionary* table();  // by state: "name", and the health of each stage under its name

// "" for a state that the table lacks.
std::string nameOf(int state, int stage);  // 炼气中期
std::string questionOf(Dictionary* info);  // before the points are spent

}  // namespace Zelvan::RoleStates
