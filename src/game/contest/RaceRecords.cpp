#include "game/contest/RaceRecords.h"

#include "game/RaceSteps.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

int raceStepOf(Object* record) {
    return numOf(valueAt(record, "race_step/step"));
}

Object* raceStepField(int step) {
    return box(record({{"step", box(static_cast<unsigned char>(step))}}));
}

bool isSignedUp(Dictionary* reply) {
    constexpr int noStep = 9;
    return numOf(valueAt(reply, "player_step/step")) != noStep ||
           numOf(valueAt(reply, "group/group")) != RaceSteps::noGroup;
}

std::map<int, std::string> datesByStep(Dictionary* reply) {
    std::map<int, std::string> dates;
    for (const Entry& entry : entriesOf(dictOf(reply, "time_list")))
        dates[raceStepOf(entry.value)] =
            ZVCommonFunctions::formatServerWarTime(numOf(entry.value, "time"), ZVCommonFunctions::dayAndTime);
    return dates;
}

std::vector<Entry> gamesInOrder(Object* games) {
    return sortedEntries(games,
                         [](Object* a, Object* b) { return numOf(a, "war_report_id") < numOf(b, "war_report_id"); });
}

}  // namespace Zelvan
