// What both sweeps share: the gains of a fight and of a round, given as they are told.
#pragma once

#include "playground/server/Call.h"

namespace server {

inline constexpr double sweepSeconds = 1.5;  // from one report to the next

bool spendPower(Call& call);  // for one round, the extra stamina first; false when he has too little
int allPower(Call& call);
bool isBagFull(Call& call);

json sweepFight(Call& call, int item, bool sells);     // a "sweep_report"
json sweepAward(Call& call, int mission, bool sells);  // a "sweep_award"; raises mission.cleared

}  // namespace server
