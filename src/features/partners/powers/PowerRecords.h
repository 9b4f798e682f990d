// What the records of the power table say: the steps of a path, their bonuses, and what holds a step back.
#pragma once

#include "core/Names.h"

#include <array>
#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

inline constexpr int powersOfPath = 16, pathsOfStage = 3;
inline constexpr int powerDone = 5;  // the module's result for success

// In the order in which they are learned. The paths 1 to 3 are the first stage, 4 to 6 the second.
std::vector<Dictionary*> powersOfJob(Dictionary* table, int jobId);

// Powers of the second stage are told by their bonuses, a line each.
std::string powerDescription(Dictionary* power);

// Why the server held a step back: the powers that it asks for, if any ...
std::string lockText(Dictionary* power);
// ... or else the path that lags, given the steps taken on those of the second stage.
std::string laggingPathText(const std::array<int, pathsOfStage>& steps);

// Asks whether to go to the floor that unseals it; "" when there is no such region.
std::string unlockQuestion(Dictionary* power);

}  // namespace Zelvan
