// The quests of the table: taken, fulfilled by a talk, a dungeon or new partners, handed in. Each brings those that
// follow it. A player's quests are records of "quest_id", "state" and, once he has begun, "count".
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Missions.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
// A record holds only 0, 1 or 2. The value levelTooLow is worked out by stateOf when the game is
// told, so an offer opens by itself once the player's level suffices.
enum State { levelTooLow = -1, acceptable = 0, accepted = 1, done = 2 };
enum { mainQuest = 1, freeGrids = 24 };
enum { givenUp = 1, taken = 5, notTaken = 6, bagFull = 7 };
enum Camp { shushan = 3, kunlun = 4 };

// A fresh offer has no "count", which is why giveUp can use it to wipe the progress of a quest.
json offer(int id) {
    return {{"quest_id", id}, {"state", acceptable}};
}

const Remembers quests("quests", json::array({offer(1)}), json::array({offer(12), offer(101)}));

const json& rowFor(const json& quest) {
    return rowOf("quest", numOf(quest, "quest_id"));
}

// The pointer leads into the player's list and is null if he does not have the quest. Adding or
// removing quests can make it invalid, so it must not be kept across offerFollowers or removeFrom.
json* asked(Call& call) {
    return findIn(call["quests"], "quest_id", call.num("quest_id"));
}

// Only a quest not yet taken can be too early: an offer for level 10 is told as -1 to a player of
// level 9, while an accepted one keeps its stored state.
int stateOf(Call& call, const json& quest) {
    const bool isEarly = quest["state"] == acceptable && call.num("level") < numOf(rowFor(quest), "level");
    return isEarly ? levelTooLow : numOf(quest, "state");
}

json brief(Call& call, const json& quest) {
    return {{"quest_id", quest["quest_id"]}, {"state", stateOf(call, quest)}};
}

// Only a quest whose mission has monsters gets a goal to show. If the row names an item, that is
// the goal and need_type is 1; otherwise it is the mission's last monster and need_type is 0.
json withNeeds(Call& call, const json& quest) {
    const json& row = rowFor(quest);
    const json monsters = monstersOf(numOf(row, "mission_id"));
    if (monsters.empty()) return brief(call, quest);
    const int item = numOf(row, "need_item_id"), wanted = numOf(row, "need_count");
    const json need = {{"id", item ? item : numOf(monsters.back(), "id")},
                       {"now_count", quest["state"] == done ? wanted : numOf(quest, "count")},
                       {"max_count", wanted}};
    return with(brief(call, quest),
                {{"need_type", int(item != 0)}, {"quest_need", json::array({{{"quest_need", need}}})}});
}

// It pushes the list instead of replying, so it serves both as the answer to a request and as news
// from countRoles.
void tellQuests(Call& call) {
    json list = json::array();
    for (const json& quest : call["quests"]) list.push_back(withNeeds(call, quest));
    call.push("quest.town_quest_show", {{"quest_list", list}});
}

void listStates(Call& call) {
    json list = json::array();
    for (const json& quest : call["quests"]) list.push_back(brief(call, quest));
    call.reply({{"quest", list}});
}

// An offer belongs to the one who begins the quest, a quest already taken to the one who ends it.
// The stored state decides, so an offer above the player's level is listed too, with the state -1.
void showOfNpc(Call& call) {
    json list = json::array();
    for (const json& quest : call["quests"])
        if (numOf(rowFor(quest), quest["state"] == acceptable ? "begin_npc_id" : "end_npc_id") == call.num("npc_id"))
            list.push_back(brief(call, quest));
    call.reply({{"quest_list", list}});
}

void showOne(Call& call) {
    // A quest that the player does not have is shown as if it were just being offered.
    call.reply(withNeeds(call, asked(call) ? *asked(call) : offer(call.num("quest_id"))));
}

// It asks stateOf and not the stored state, so an offer above the player's level is refused like a
// missing quest.
void accept(Call& call) {
    json* quest = asked(call);
    if (!quest || stateOf(call, *quest) != acceptable) return call.result(notTaken);
    const int award = numOf(rowFor(*quest), "award_item_id");
    // The award is given only by complete, but without room for it the quest cannot even be taken.
    // The bag may fill up in between, so complete has to check again.
    if (award != 0 && !Bag(call).hasRoomFor(award)) return call.result(bagFull);
    (*quest)["state"] = numOf(rowFor(*quest), "is_talk_quest") ? done : accepted;
    call.result(taken);
}

// A quest that is done but not handed in can be given up as well. The record goes back to a bare
// offer in its old place in the list.
void giveUp(Call& call) {
    json* quest = asked(call);
    if (!quest || (*quest)["state"] == acceptable) return call.reply();
    *quest = offer(call.num("quest_id"));
    call.result(givenUp);
}

void openTownsOf(Call& call, const json& row) {
    for (const char* npc : {"begin_npc_id", "end_npc_id"}) {
        const int town = numOf(table("map_npcid_townid"), std::to_string(numOf(row, npc)));
        // The larger key wins, so town_key never falls, and a quest set in an earlier town takes
        // nothing away. Both the first and the last person of the quest count.
        call["town_key"] = std::max(call.num("town_key"), numOf(tableRow("map_城镇", town), "town_key"));
    }
}

// Answers the main quest among them, or 0.
int offerFollowers(Call& call, int after) {
    // Whoever is not of kunlun gets the quests of shushan, even before he has chosen a camp. Rows
    // of camp 0 are for both.
    const int camp = call.num("camp_id") == kunlun ? kunlun : shushan;
    int next = 0;
    for (const json& row :
         rows("quest", "select * from quest where after_quest_id = ? and camp_id in (0, ?)", {after, camp})) {
        // A follower already in the list keeps its record and progress instead of being added a
        // second time; its towns are opened all the same.
        if (!findIn(call["quests"], "quest_id", row["id"])) call["quests"].push_back(offer(row["id"]));
        openTownsOf(call, row);
        // If several main quests follow, the last row read is the one answered.
        if (row["type"] == mainQuest) next = row["id"];
    }
    return next;
}

void complete(Call& call) {
    const int id = call.num("quest_id");
    if (!asked(call) || (*asked(call))["state"] != done) return call.reply();
    const json& row = rowOf("quest", id);
    const int item = numOf(row, "award_item_id");
    // The award comes first because it is the step that can fail: with a full bag the quest stays
    // done, nothing else is paid, and it can be handed in again later.
    if (item != 0 && !Bag(call).add(item)) {
        call.raise("player.update_player_data", {{"data_type", freeGrids}});  // so that the game can name the reason
        return call.reply();
    }
    removeFrom(call["quests"], "quest_id", id);
    // This runs before the reply is built, which needs both the next main quest and the town_key
    // that the new quests may have raised.
    const int next = offerFollowers(call, id);
    call.add("experience", numOf(row, "award_experience"));
    call.add("coins", numOf(row, "award_coins"));
    call.reply({{"state", 1},
                {"experience", numOf(row, "award_experience")},
                {"coins", numOf(row, "award_coins")},
                {"item_id", item},
                {"new_quest", next},
                {"town_key", call["town_key"]}});
}

// One clearing counts for all accepted quests of that mission. With a need_count of 2, the first
// leaves the quest accepted at 1 and the second makes it done.
void countClearing(Call& call) {
    for (json& quest : call["quests"]) {
        if (quest["state"] != accepted || numOf(rowFor(quest), "mission_id") != call.num("mission_id")) continue;
        quest["count"] = numOf(quest, "count") + 1;
        if (numOf(quest, "count") >= numOf(rowFor(quest), "need_count")) quest["state"] = done;
    }
}

// Partners who have left again were invited, too.
void countRoles(Call& call) {
    const int invited = int(rolesOf(call.player).size() + call["roles_gone"].size());
    for (json& quest : call["quests"]) {
        // 0 stands for a quest that is not accepted as well as for one that asks for no partners;
        // both are passed over.
        const int wanted = quest["state"] == accepted ? numOf(rowFor(quest), "need_roles") : 0;
        if (wanted == 0 || invited < wanted) continue;
        // The new state keeps the quest from being found again on the next run, so its completion
        // is told once. It is set before tellQuests, which sends the whole list with it; that only
        // reads the quests, so the loop can go on.
        quest["state"] = done;
        tellQuests(call);
    }
}

const Answers answers = {
    {"quest.town_quest_show", tellQuests},  {"quest.list_player_quest", listStates},
    {"quest.npc_info_by_npcid", showOfNpc}, {"quest.npc_info_by_questid", showOne},
    {"quest.accept_quest", accept},         {"quest.giveup_quest", giveUp},
    {"quest.complete_quest", complete},
};
// Partners join and leave through other files, so countRoles is bound to "*" rather than to one
// event, whereas clearings have an event of their own.
const Follows followers[] = {{"mission.cleared", countClearing}, {"*", countRoles}};
}  // namespace
