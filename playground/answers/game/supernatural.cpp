// Supernatural powers: martial souls buy the steps of six paths, which the nine regions unseal. A role wears one kind
// of each stage, always in the highest grade learned.
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <map>

using namespace server;

namespace {
enum { sealedStep = 2, openStep = 3 };
enum { done = 5, sealed, tooFewSouls, heldBack, complete, notLearned, wornByAnother, notHis };
constexpr int paths = 6, pathsOfStage = 3, stepsOfPath = 16, lastOfFirstStage = 48;
constexpr int longestLead = 4;  // of a second-stage path over the others

const Remembers remembered[] = {
    {"lingqi", 0, 20000},
    {"supernatural_steps", {0, 0, 0, 0, 0, 0}, {6, 14, 3, 1, 0, 0}},
};

// Null beyond the last.
json stepOf(int path, int index) {
    const bool isFirstStage = path < pathsOfStage;
    const json& powers = table(isFirstStage ? "map_role_supernatural" : "map_second_role_supernatural");
    const int first = path % pathsOfStage * stepsOfPath + (isFirstStage ? 0 : 1);
    for (int i = first; i < first + stepsOfPath; ++i)
        if (numOf(powers[i], "supernatural_level") == index + 1) return powers[i];
    return {};
}

int stepsTaken(Call& call, int path) {
    return call["supernatural_steps"][path];
}

// The id of the highest grade, by kind.
std::map<int, int> learned(Call& call) {
    std::map<int, int> ids;
    for (int path = 0; path < paths; ++path)
        for (int index = 0; index < std::min(stepsTaken(call, path), stepsOfPath); ++index) {
            const json step = stepOf(path, index);
            ids[numOf(step, "supernatural_type_id")] = numOf(step, "id");
        }
    return ids;
}

bool isOpen(Call& call, const json& step) {
    return !step.is_null() && std::pair(numOf(step, "region_id"), numOf(step, "region_level")) <=
                                  std::pair(call.num("nine_region"), call.num("nine_level"));
}

int stageOfPower(int id) {
    return id > lastOfFirstStage ? 1 : 0;
}

// Under these names a role remembers the kinds that he wears.
const char* slotOf(int id) {
    return stageOfPower(id) == 0 ? "first_power" : "second_power";
}

json* wearerOf(Call& call, int kind, int id) {
    for (json& role : rolesOf(call.player))
        if (numOf(role, slotOf(id)) == kind) return &role;
    return nullptr;
}

json roleEntry(const json& role, const std::map<int, int>& powers) {
    json worn = json::array();
    for (const auto& [kind, id] : powers)
        if (numOf(role, slotOf(id)) == kind) worn.push_back({{"type", stageOfPower(id)}, {"supernatural_id", id}});
    return with(only(role, {"role_id", "player_role_id", "level"}), {{"player_role_stunt_id", stuntOf(role)},
                                                                     {"is_deploy", int(role["place"] != 0)},
                                                                     {"player_role_experience", role["experience"]},
                                                                     {"wear_on_supernatural", worn}});
}

void tellAll(Call& call) {
    const std::map<int, int> powers = learned(call);
    json list = json::array(), roles = json::array(), progress = json::array();
    for (const auto& [kind, id] : powers) {
        const json* wearer = wearerOf(call, kind, id);
        list.push_back({{"supernatural_id", id}, {"role_id", wearer ? numOf(*wearer, "role_id") : 0}});
    }
    for (const json& role : rolesOf(call.player)) roles.push_back(roleEntry(role, powers));
    for (int path = 0; path < paths; ++path) {
        const int steps = stepsTaken(call, path);
        progress.push_back({{"supernatural_job_id", path + 1},
                            {"supernatural_job_level", steps},
                            {"next_is_can_lean", isOpen(call, stepOf(path, steps)) ? openStep : sealedStep}});
    }
    call.reply({{"lingqi_number", call["lingqi"]},
                {"supernatural_list", list},
                {"player_role_list", roles},
                {"supernatural_info_list", progress}});
}

bool isHeldBack(Call& call, int path, const json& step) {
    for (const char* lock : {"need_lock1", "need_lock2"})
        if (step.contains(lock) && !learned(call).contains(numOf(step, lock))) return true;
    for (int other = pathsOfStage; path >= pathsOfStage && other < paths; ++other)
        if (stepsTaken(call, path) > stepsTaken(call, other) + longestLead) return true;
    return false;
}

void learn(Call& call) {
    const int path = call.num("supernatural_job_id") - 1;
    const json step = path >= 0 && path < paths ? stepOf(path, stepsTaken(call, path)) : json();
    if (step.is_null()) return call.result(complete);
    if (!isOpen(call, step)) return call.result(sealed);
    if (isHeldBack(call, path, step)) return call.result(heldBack);
    if (!pay(call, "lingqi", numOf(step, "need_ling_qi"), tooFewSouls)) return;
    call["supernatural_steps"][path] = stepsTaken(call, path) + 1;
    call.result(done);
}

// Of the power that the request names; 0 when he hasn't learned it.
int kindAsked(Call& call) {
    for (const auto& [kind, id] : learned(call))
        if (id == call.num("supernatural_id")) return kind;
    return 0;
}

void wear(Call& call) {
    const int kind = kindAsked(call), id = call.num("supernatural_id");
    json* role = findRole(call, call.num("player_role_id"));
    if (kind == 0) return call.result(notLearned);
    if (!role) return call.result(notHis);
    if (wearerOf(call, kind, id)) return call.result(wornByAnother);
    (*role)[slotOf(id)] = kind;
    call.result(done);
}

void takeOff(Call& call) {
    const int kind = kindAsked(call), id = call.num("supernatural_id");
    if (kind == 0) return call.result(notHis);
    if (json* wearer = wearerOf(call, kind, id)) wearer->erase(slotOf(id));
    call.result(done);
}

const Answers answers = {
    {"supernatural.get_supernatural_info", tellAll},
    {"supernatural.up_supernatural_level", learn},
    {"supernatural.use_supernatural", wear},
    {"supernatural.get_off_supernatural", takeOff},
};
}  // namespace
