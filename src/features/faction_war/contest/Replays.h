// The games of the server contest, watched again.
#pragma once

#include "core/Values.h"

namespace Zelvan {

// During the call. The report then comes to the open window as the reply get_player_war_report.
void fetchContestReport(Object* window, int raceType, int reportId);
void replayContestReport(Dictionary* reply);  // nothing while a battle is on

}  // namespace Zelvan
