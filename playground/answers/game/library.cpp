// The scripture library: xian ling buy the levels of three jobs and of three kinds of exclusive powers.
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
constexpr int jobs = 3, naturalLevels = 80;

// The two lines differ in their results.
struct Line {
    const char* levels;
    int done, playerTooLow, tooPoor, othersTooLow, complete, noSuchJob, notLearned;
};
constexpr Line jobLine{"library_levels", 0, 1, 2, 3, 4, 5, 6};
constexpr Line naturalLine{"library_natural_levels", 5, 13, 14, 8, 9, 15, 10};

const Remembers remembered[] = {
    {"xiu_wei", 0, 5000},
    {"library_levels", {0, 0, 0}, {29, 35, 12}},
    {"library_natural_levels", {0, 0, 0}, {22, 9, 3}},
    {"library_power", 0, 50},
    {"in_dungeon", false},
};

// Null beyond the last.
json levelRecord(const Line& line, int job, int index) {
    if (&line == &naturalLine)
        return index < naturalLevels ? table("map_exclusive_supernatural")[(job - 1) * naturalLevels + index] : json();
    const json& levels = table("map_library")["Library_Level_War_Arr"][job - 1];
    return index < int(levels.size()) ? levels[index] : json();
}

json levelList(Call& call, const Line& line) {
    json list = json::array();
    for (int job = 1; job <= jobs; ++job)
        list.push_back({{"role_job_id", job}, {"job_library_level", call[line.levels][job - 1]}});
    return list;
}

bool othersAreFarEnough(Call& call, const json& level) {
    const char* jobKeys[] = {"need_wusheng_lib_lv", "need_jianling_lib_lv", "need_feiyu_lib_lv"};
    const char* naturalKeys[] = {"need_zhanshen_lib_lv", "need_jingang_lib_lv", "need_xianfa_lib_lv"};
    for (int i = 0; i < jobs; ++i)
        if (call[jobLine.levels][i] < numOf(level, jobKeys[i]) ||
            call[naturalLine.levels][i] < numOf(level, naturalKeys[i]))
            return false;
    return true;
}

int buyLevel(Call& call, const Line& line, int job) {
    if (job < 1 || job > jobs) return line.noSuchJob;
    const int reached = call[line.levels][job - 1];
    const json level = levelRecord(line, job, reached);
    if (level.is_null()) return line.complete;
    if (call["level"] < numOf(level, "need_player_level")) return line.playerTooLow;
    if (call["xiu_wei"] < numOf(level, "need_xian_ling")) return line.tooPoor;
    if (!othersAreFarEnough(call, level)) return line.othersTooLow;
    call.add("xiu_wei", -numOf(level, "need_xian_ling"));
    call[line.levels][job - 1] = reached + 1;
    const json before = reached > 0 ? levelRecord(line, job, reached - 1) : json::object();
    for (const char* total : {"strength", "agile", "intellect", "health"})
        mainRole(call)[total] = numOf(mainRole(call), total) + numOf(level, total) - numOf(before, total);
    return line.done;
}

// The job that has taught him what the request names; 0 for none.
int teacherOf(Call& call, const Line& line, const char* field) {
    for (int job = 1; job <= jobs; ++job)
        for (int index = 0; index < call[line.levels][job - 1]; ++index)
            if (const json level = levelRecord(line, job, index);
                !level.is_null() && numOf(level, field) == call.num(field))
                return job;
    return 0;
}

// The row of map_角色 with the same looks and this job.
int kindWithJob(const json& kind, int job) {
    for (const auto& [id, row] : table("map_角色").items())
        if (row["sign"] == kind["sign"] && numOf(row, "job") == job) return std::stoi(id);
    return 0;
}

json stuntInUse(Call& call) {
    return {{"cur_role_id", call["role_id"]}, {"cur_role_stunt_id", stuntOf(mainRole(call))}};
}

void useStunt(Call& call) {
    const int job = teacherOf(call, jobLine, "role_stunt_id");
    if (job == 0) return call.result(jobLine.notLearned);
    call["role_id"] = kindWithJob(kindOf(mainRole(call)), job);
    mainRole(call)["stunt"] = call.num("role_stunt_id");
    call.reply(with(stuntInUse(call), {{"result", jobLine.done}}));
    if (call.town() == 0 || call["in_dungeon"]) return;  // only towns hear of it
    const json change = {{"player_id", call["id"]}, {"new_role_id", call["role_id"]}};
    call.push("notify.notify_player_change_library_job", change);
    call.tellOthers("notify.notify_player_change_library_job", change);
}

void usePower(Call& call) {
    if (teacherOf(call, naturalLine, "supernatural_id") == 0) return call.result(naturalLine.notLearned);
    call["library_power"] = call.num("supernatural_id");
    call.reply({{"result", naturalLine.done}, {"cur_supernatural_id", call["library_power"]}});
}

void tellJobs(Call& call) {
    call.reply(with(stuntInUse(call), {{"role_job_info_list", levelList(call, jobLine)}}));
}

void tellNaturals(Call& call) {
    call.reply({{"cur_supernatural_id", call["library_power"]}, {"role_job_info_list", levelList(call, naturalLine)}});
}

const Follows entrances[] = {{"mission.enter_mission", [](Call& call) { call["in_dungeon"] = true; }},
                             {"town.enter_town", [](Call& call) { call["in_dungeon"] = false; }}};

const Answers answers = {
    {"find_immortal.get_player_xiu_wei",
     [](Call& call) {
         call.reply({{"xiu_wei", call["xiu_wei"]}});
     }},
    {"library.get_library_info", tellJobs},
    {"library.up_library_level", [](Call& call) { call.result(buyLevel(call, jobLine, call.num("role_job_id"))); }},
    {"library.use_stunt_skill", useStunt},
    {"supernatural.get_exclusive_supernatural_info", tellNaturals},
    {"supernatural.up_exclusive_supernatural_level",
     [](Call& call) { call.result(buyLevel(call, naturalLine, call.num("supernatural_job_id"))); }},
    {"supernatural.use_exclusive_supernatural", usePower},
};
}  // namespace
