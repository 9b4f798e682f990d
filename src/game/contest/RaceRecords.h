// What the replies of the contests have in common.
#pragma once

#include "core/Values.h"

#include <map>
#include <string>

namespace Zelvan {

int raceStepOf(Object* record);
Object* raceStepField(int step);  // for a request
bool isSignedUp(Dictionary* raceStepReply);
// When each step begins, as the player reads it: "3月5日20:05".
std::map<int, std::string> datesByStep(Dictionary* raceStepReply);
std::vector<Entry> gamesInOrder(Object* games);  // the earliest first

}  // namespace Zelvan
