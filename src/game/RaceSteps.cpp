#include "game/RaceSteps.h"

#include "core/Values.h"

#include <algorithm>

namespace Zelvan::RaceSteps {

namespace {
constexpr const char* stageNames[stages] = {"32强赛", "16强赛", "8强赛", "4强赛", "半决赛", "决赛"};

bool isInBracket(int step) {
    return step >= firstBracketStep && step <= finalDone;
}

// Of two entries for one step the later holds.
Object* timeEntryOf(int step, Dictionary* reply) {
    Object* found = nullptr;
    for (const Entry& entry : entriesOf(dictOf(reply, "time_list")))
        if (numOf(dictOf(entry.value, "race_step"), "step") == step) found = entry.value;
    return found;
}
}  // namespace

std::string name_by_race_step(int step) {
    if (isInBracket(step)) return stageNames[(step - firstBracketStep) / 2];
    if (step >= heavenKnockout && step <= knockoutDone) return "淘汰赛";
    if (step == signUp || step == signUpClosed) return "报名";
    return step == preparing ? "准备" : "";
}

std::string name_by_race_type(int type) {
    if (type == inServer) return "争霸赛";
    return type == crossServer ? "跨服赛" : "";
}

std::string name_by_group(int group) {
    if (group == heaven) return "天榜";
    return group == earth ? "地榜" : "";
}

int group_by_race_step(int step) {
    return step == heavenKnockout || step == earthKnockout ? heaven : noGroup;
}

// A stage that is done gives way to the next one, except for the first and the last.
int index_by_race_step(int step) {
    if (step < step_by_race_index(1) || step > finalDone) return 0;
    return std::min((step - firstBracketStep + 1) / 2, stages - 1);
}

int step_by_race_index(int index) {
    return index >= 0 && index < stages ? firstBracketStep + 2 * index : 0;
}

int next_step_by_complete(int step, int type) {
    if (step == knockoutDone)
        return step_by_race_index(type == crossServer ? 0 : 1);  // one server has half the entrants
    return war_done_by_race_step(step) && step != finalDone ? step + 1 : step;
}

bool war_done_by_race_step(int step) {
    return step >= knockoutDone && step <= finalDone && step % 2 == 0;
}

std::optional<TimeInfo> time_info_by_race_step(int step, Dictionary* reply, bool championKnown, long long now) {
    Object* entry = timeEntryOf(step, reply);
    if (!entry) return std::nullopt;
    const long long start = numOf(entry, "time"), interval = numOf(reply, "cup_race_time_step");
    TimeInfo info;
    for (int bout = 0; bout < boutsPerStage; ++bout) {
        info.time[bout] = start + bout * interval;
        if (now >= info.time[bout]) info.round = bout;
    }
    info.before = now < info.time.front();
    info.after = now > info.time.back();
    info.champion = championKnown;
    return info;
}

}  // namespace Zelvan::RaceSteps
