// The quests of the table: taken, fulfilled by a talk or a dungeon, handed in. A main quest brings the next one.
#include "playground/answers/shared/Missions.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum State { acceptable = 0, accepted = 1, done = 2 };
enum { mainQuest = 1 };
enum { givenUp = 1, taken = 5, notTaken = 6 };
constexpr int experience = 100, coins = 500;

json offer(int id) {
    return {{"quest_id", id}, {"state", acceptable}};
}

const Remembers quests("quests", json::array({offer(1)}), json::array({offer(12), offer(101)}));

json rowFor(const json& quest) {
    return rowOf("quest", quest["quest_id"]);
}

json* asked(Call& call) {
    return findIn(call["quests"], "quest_id", call.num("quest_id"));
}

// A dungeon's quest asks for its last monster.
json withNeeds(const json& quest) {
    const json monsters = monstersOf(numOf(rowFor(quest), "mission_id"));
    if (monsters.empty()) return quest;
    const json need = {{"id", monsters.back()["id"]}, {"now_count", int(quest["state"] == done)}, {"max_count", 1}};
    return with(quest, {{"quest_need", json::array({{{"quest_need", need}}})}});
}

void show(Call& call) {
    json list = json::array();
    for (const json& quest : call["quests"]) list.push_back(withNeeds(quest));
    call.reply({{"quest_list", list}});
}

void showOfNpc(Call& call) {
    json list = json::array();
    for (const json& quest : call["quests"])
        if (numOf(rowFor(quest), quest["state"] == acceptable ? "begin_npc_id" : "end_npc_id") == call.num("npc_id"))
            list.push_back(quest);
    call.reply({{"quest_list", list}});
}

void showOne(Call& call) {
    call.reply(withNeeds(asked(call) ? *asked(call) : offer(call.num("quest_id"))));
}

void accept(Call& call) {
    json* quest = asked(call);
    if (!quest || (*quest)["state"] != acceptable) return call.result(notTaken);
    (*quest)["state"] = numOf(rowFor(*quest), "is_talk_quest") ? done : accepted;
    call.result(taken);
}

void giveUp(Call& call) {
    if (json* quest = asked(call)) (*quest)["state"] = acceptable;
    call.result(givenUp);
}

// Its giver's town opens with it, and its receiver's.
int offerNextMainQuest(Call& call, int after) {
    const json next = rows("quest", "select * from quest where type = ? and id > ? order by id", {mainQuest, after});
    if (next.empty()) return 0;
    for (const char* npc : {"begin_npc_id", "end_npc_id"}) {
        const int town = numOf(table("map_npcid_townid"), std::to_string(numOf(next[0], npc)));
        call["town_key"] = std::max(call.num("town_key"), numOf(tableRow("map_城镇", town), "town_key"));
    }
    call["quests"].push_back(offer(next[0]["id"]));
    return next[0]["id"];
}

void complete(Call& call) {
    const int id = call.num("quest_id");
    if (!asked(call) || (*asked(call))["state"] != done) return call.reply();
    removeFrom(call["quests"], "quest_id", id);
    const int next = numOf(rowOf("quest", id), "type") == mainQuest ? offerNextMainQuest(call, id) : 0;
    call.add("experience", experience);
    call.add("coins", coins);
    call.reply({{"state", 1},
                {"experience", experience},
                {"coins", coins},
                {"new_quest", next},
                {"town_key", call["town_key"]}});
}

void fulfil(Call& call) {
    for (json& quest : call["quests"])
        if (quest["state"] == accepted && numOf(rowFor(quest), "mission_id") == call.num("mission_id"))
            quest["state"] = done;
}

const Answers answers = {
    {"quest.town_quest_show", show},
    {"quest.list_player_quest",
     [](Call& call) {
         call.reply({{"quest", call["quests"]}});
     }},
    {"quest.npc_info_by_npcid", showOfNpc},
    {"quest.npc_info_by_questid", showOne},
    {"quest.accept_quest", accept},
    {"quest.giveup_quest", giveUp},
    {"quest.complete_quest", complete},
};
const Follows cleared("mission.cleared", fulfil);
}  // namespace
