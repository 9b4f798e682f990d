// The steps of the server contest. The server says which one it is; here they get their names, stages and times.
#pragma once

#include "core/Names.h"

#include <array>
#include <optional>
#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan::RaceSteps {

// From firstBracketStep on, each of the six stages has two steps: being fought, and done.
enum Step {
    preparing = 11,
    signUp,
    signUpClosed,
    heavenKnockout,
    earthKnockout,
    knockoutDone,
    firstBracketStep,
    finalDone = 28,
};
enum Type { inServer = 1, crossServer };
enum Group { noGroup = 29, heaven, earth };
inline constexpr int stages = 6, boutsPerStage = 5;

// "" for what is unknown.
std::string name_by_race_step(int step);
std::string name_by_race_type(int type);
std::string name_by_group(int group);

int group_by_race_step(int step);
int index_by_race_step(int step);               // the stage whose bracket is shown at this step
int step_by_race_index(int index);              // at which that stage is fought; 0 for no stage
int next_step_by_complete(int step, int type);  // the step itself while its fights go on
bool war_done_by_race_step(int step);

// A stage's bouts on the server's clock.
struct TimeInfo {
    std::array<long long, boutsPerStage> time{};
    bool before = false, after = false;  // the start of the first bout, of the last
    bool champion = false;               // is known
    int round = 0;                       // the last bout that has started
};
// From a race-step reply ("time_list", "cup_race_time_step"); nothing when it has no time for the step.
std::optional<TimeInfo> time_info_by_race_step(int step, Dictionary* reply, bool championKnown, long long now);

}  // namespace Zelvan::RaceSteps
