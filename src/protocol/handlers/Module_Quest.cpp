// Quests come as ids with their states; what they are called and who gives them stands in the quest table.
#include "protocol/Module_Quest.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/database/ZVDatabase.h"
#include "engine/objects/Array.h"
#include "game/QuestStates.h"
#include "game/ZVQuestData.h"
#include "game/tables/GameRows.h"
#include "protocol/Replies.h"
#include "protocol/Requests.h"
#include "scene/NpcMeeting.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/ZV_UITipGuide.h"
#include "scene/seams/NpcDialog.h"

#include <map>

using namespace Zelvan;

namespace {
using namespace Zelvan::quests;
using States = std::map<int, int>;  // by quest id

// The ids go in ascending order, as the map keeps them. The result is never null: callers loop
// over it without a test, also when there are no quests.
Array* rowsOf(const States& states) {
    std::vector<int> ids;
    for (const auto& [id, state] : states) ids.push_back(id);
    Array* rows = rowsById("quest", "quest", ids);
    return rows ? rows : Array::create();
}

States statesOf(Dictionary* quests) {
    States states;
    // If an id comes twice, its last state counts.
    for (const Entry& quest : entriesOf(quests)) states[numOf(quest.value, "quest_id")] = numOf(quest.value, "state");
    return states;
}

// What an NPC offers.

std::string offerText(Object* row, int state) {
    // A branch quest T that needs level 20 reads "[支]T（20级可接）" while the player's level is too
    // low. A state without a case leaves the bare title.
    const std::string title = (numOf(row, "type") == mainQuest ? "[主]" : "[支]") + textOf(row, "title");
    switch (state) {
        case levelTooLow: return title + formatText("（%d级可接）", numOf(row, "level"));
        case acceptable: return title + "（可接）";
        case accepted: return title + "（已接）";
        case done: return title + "（完成）";
        default: return title;
    }
}

// The visits of the new-year event count as quests that are done.
int newYearVisitTo(int npc) {
    const Array* visits = arrayOf(worldValue(key::new_year_npc_visit));
    if (!visits) return 0;
    // The first visit to this NPC that is still to be made counts; 0 means that there is none, so
    // no visit may have that id.
    for (Object* visit : *visits)
        if (!boolOf(visit, "visited") && numOf(visit, "npc_id") == npc) return numOf(visit, "quest_id");
    return 0;
}

States offersOf(Dictionary* reply, int npc) {
    States offers = statesOf(dictOf(reply, "quest_list"));
    for (const int id : {4, 10})  // not shown again once they are accepted
        if (const auto offer = offers.find(id); offer != offers.end() && offer->second == accepted) offers.erase(offer);
    // A visit replaces whatever state the reply gave the quest. The blocked quest below is added
    // with emplace, which leaves a state from the reply as it is.
    if (const int visit = newYearVisitTo(npc)) offers[visit] = done;
    // markNpcs notes this quest and its giver; it is offered by that NPC and by no other.
    const int blocked = worldNum(key::limit_main_quest_id);
    if (blocked != 0 && worldNum(key::limit_main_quest_npc_id) == npc) offers.emplace(blocked, levelTooLow);
    return offers;
}

// The main quest first, the others from the last to the first.
Array* tasksOf(Array* rows, const States& offers) {
    // Each branch quest goes to the front, so the rows A, B, main become A, then B A, and at last
    // main B A.
    Array* tasks = Array::create();
    Dictionary* main = nullptr;
    for (Object* row : *rows) {
        // at() throws for an id without a state, so the rows must come from rowsOf with these same
        // offers.
        Dictionary* task = record(
            {{"title", String::create(offerText(row, offers.at(numOf(row, "id"))))}, {"task_id", memberOf(row, "id")}});
        if (numOf(row, "type") == mainQuest)
            main = task;
        else
            tasks->insert(task, 0);
    }
    if (main) tasks->insert(main, 0);
    return tasks;
}

// The tracker.

struct Traced {
    // Null means that there is nothing to follow.
    Dictionary* row = nullptr;
    int state = acceptable;
};

struct Candidates {
    Traced main, followed;
    // The state is the index, which is why candidatesOf tests the range before it appends; a quest
    // that is still blocked has no place here.
    Ref<Array> branches[3] = {make<Array>(), make<Array>(), make<Array>()};  // by state
};

Candidates candidatesOf(Array* rows, const States& states) {
    Candidates found;
    for (Object* object : *rows) {
        Dictionary* row = dictOf(object);
        const int id = numOf(row, "id"), type = numOf(row, "type"), state = states.at(id);
        // Noted whatever the quest's type, so the followed quest may be the main one or a branch
        // as well.
        if (id == worldNum(key::main_quest_id)) found.followed = {row, state};
        if (type == mainQuest) found.main = {row, state};
        if (type == branchQuest && state >= acceptable && state <= done) found.branches[state]->append(row);
    }
    return found;
}

// What can be handed in comes first, then the main quest, then what starts in this town.
Traced chooseTraced(const Traced& main, const Ref<Array> (&branches)[3]) {
    // A main quest that is done beats a branch that is done, but a main quest merely accepted
    // gives way to that branch. Below acceptable it is passed over for the branches.
    if (main.row && main.state == done) return main;
    if (Object* first = branches[done]->first()) return {dictOf(first), done};
    if (main.row && main.state >= acceptable) return main;
    // Accepted branches go before acceptable ones, even if an acceptable one starts here. Within a
    // state searchQuest may pick one for this town, else the first is taken. The caller has made
    // sure that there is a town.
    for (const int state : {accepted, acceptable}) {
        if (branches[state]->count() == 0) continue;
        Dictionary* here = townScene()->searchQuest(branches[state].get());
        return {here ? here : dictOf(branches[state]->first()), state};
    }
    return {};
}

// Also notes the main quest for which the player's level is too low: its giver tells of it.
void markNpcs(ZVScene_City* town, Array* rows, const States& states) {
    // Cleared first, so that a quest whose level has been reached since is no longer offered as
    // blocked.
    for (const char* old : {key::limit_main_quest_npc_id, key::limit_main_quest_id}) world()->del(old);
    const bool isForced = worldBool(key::force_update_npc);
    for (Object* object : *rows) {
        Dictionary* row = dictOf(object);
        const int id = numOf(row, "id"), state = states.at(id);
        town->updateNPCState(row, state, isForced);
        if (numOf(row, "type") != mainQuest || state != levelTooLow) continue;
        world()->set(memberOf(row, "begin_npc_id"), key::limit_main_quest_npc_id);
        world()->set(box(id), key::limit_main_quest_id);
    }
    // The force holds for one pass: it was read before the loop and is spent here.
    world()->set(box(false), key::force_update_npc);
    town->updateNPC();
}

// The NPC to whom a quest was handed in stays, when he takes or gives another one.
void goOnWithNpc() {
    auto* dialog = openPanel<NpcDialog>(panel::npcDialog);
    if (!dialog) return;
    const ZVRoleSprite* npc = npcById(dialog->getNPCID());
    // The count has to be read after markNpcs has given the NPCs their new states;
    // procTown_quest_show keeps that order.
    if (npc && npc->completeQuestCount() > 0)
        greetAgain();
    else
        closePanel(panel::npcDialog);  // a new function's tip stays
}

void trace(const Traced& quest) {
    // With this set, the next quest list keeps the followed quest instead of choosing anew.
    // Without a quest it is cleared, so the next list chooses.
    world()->set(quest.row ? box(true) : nullptr, key::no_update_traceQuest);
    townScene()->traceQuest(quest.row, quest.state);
}

// "monster(killed/wanted)"; without the monsters' names the old lines stay.
void keepProgress(Dictionary* needs) {
    Dictionary* names = gameTable("map_monster.plist");
    if (!names || !needs) return;
    Array* lines = Array::create();
    for (const Entry& entry : entriesOf(needs)) {
        Dictionary* need = dictOf(entry.value, "quest_need");
        const std::string monster = textOf(names, textOf(need, "id"));
        // Three of ten killed gives "(3/10)" after the monster's name, which is looked up by its
        // id as text.
        lines->append(String::create(
            formatText("%s(%d/%d)", monster.c_str(), numOf(need, "now_count"), numOf(need, "max_count"))));
    }
    world()->set(lines, key::trace_mission_text);
}
}  // namespace

int Module_Quest::procNpc_info_by_npcid(Dictionary* reply) {
    const int npc = worldNum(key::npcdlg_npcid);
    // The player may have turned to another NPC before the answer came; then it is dropped, lest
    // his window show the wrong offers.
    if (!isAbout("npc_id", npc)) return 1;
    if (!ZVDatabase::getDB("quest") || !dictOf(reply, "quest_list")) return 1;
    const States offers = offersOf(reply, npc);
    Array* rows = rowsOf(offers);
    Dictionary* quests = Dictionary::create();
    for (Object* row : *rows) {
        const int id = numOf(row, "id"), state = offers.at(id);
        quests->set(record({{"data", row}, {"state", box(state)}}), id);
        // A main quest here that isn't blocked resets the note to 0, which offersOf takes as no
        // blocked quest.
        if (numOf(row, "type") == mainQuest) world()->set(box(state == levelTooLow ? id : 0), key::limit_main_quest_id);
    }
    world()->set(quests, key::npc_dialog_quest_list);

    Array* tasks = tasksOf(rows, offers);
    // The lists are put into the world whether or not the window is open; an open one is emptied
    // and filled again, so no task shows twice.
    world()->set(tasks, key::npcdlg_tasks);
    if (auto* dialog = openPanel<NpcDialog>(panel::npcDialog)) {
        dialog->delAllTask();
        dialog->addFunctionItem();
        for (int i = tasks->count(); i-- > 0;)  // the window puts some of them on top
            dialog->addTask(textOf(tasks->at(i), "title"), numOf(tasks->at(i), "task_id"));
    }
    meetNpc(npc, Comer::offers);
    return 1;
}

int Module_Quest::procNpc_info_by_questid(Dictionary* reply) {
    const int id = numOf(reply, "quest_id"), state = numOf(reply, "state");
    ZVScene_City* town = townScene();
    // This reply serves two askers. The flag marks the one that has just taken a quest, and it is
    // spent at once so that the next reply isn't mistaken for it.
    if (worldBool(key::accept_slave_quest)) {
        world()->del(key::accept_slave_quest);
        if (!town) return 1;
        Dictionary* row = questRow(id);
        if (!row) {
            // Without a row for this quest a single NPC can't be marked, so the whole list is
            // asked for, and its reply marks them.
            sendList_player_quest();
            return 1;
        }
        town->updateNPCState(row, state, true);
        const int followed = worldNum(key::main_quest_id);
        // Another followed quest isn't pushed aside. A talk quest needs nothing but the visit, so
        // it is traced as done even while its state is accepted.
        if (followed == 0 || followed == id) town->traceQuest(row, boolOf(row, "is_talk_quest") ? int(done) : state);
        return 1;
    }
    // From here on it is about the tracker's progress text, which takes news of the followed quest
    // alone.
    if (!worldBool(key::trace_mission_type) || !isAbout("quest_id", worldNum(key::main_quest_id))) return 1;
    // For another kind of need the request for progress ends here; otherwise unfinished quests get
    // new lines, and finished ones are traced as done.
    if (numOf(reply, "need_type") != 0) {
        world()->del(key::trace_mission_type);
    } else if (state != done) {
        keepProgress(dictOf(reply, "quest_need"));
    } else if (Dictionary* row = questRow(id)) {
        if (town) town->traceQuest(row, done);
    } else {
        // Without the row the tracker can't be told directly; the full list lets it choose again.
        sendTown_quest_show();
    }
    return 1;
}

int Module_Quest::procAccept_quest(Dictionary* reply) {
    constexpr int ok = 5, notice = 2;
    // 5 means accepted and has no text in this list. Any other code, listed or not, greets the
    // player again.
    const int result = showResult(reply, {{6, "任务接受失败", notice}, {7, "任务接受失败, 背包满", notice}});
    if (result != ok)
        greetAgain();  // the talk is over, and his window empty
    else if (townScene())
        townScene()->acceptQuest();
    return 1;
}

int Module_Quest::procComplete_quest(Dictionary* reply) {
    if (numOf(reply, "state") == 0) {
        // A count that isn't known differs from a count of 0: the hint about a full bag needs the
        // value to be there and to be 0.
        Object* freeGrids = worldValue(key::player_pack_empty_num);
        if (freeGrids && numOf(freeGrids) == 0) showHint("背包满");
        greetAgain();
        return 1;
    }
    if (townScene())
        townScene()->completeQuest(memberOf(reply, "experience"), memberOf(reply, "coins"), memberOf(reply, "item_id"),
                                   memberOf(reply, "new_quest"));
    // Kept also when the player is no longer in a town.
    world()->set(box(numOf(reply, "town_key")), key::town_key);
    return 1;
}

int Module_Quest::procList_player_quest(Dictionary* reply) {
    ZVScene_City* town = townScene();
    if (!town) return 1;
    const States states = statesOf(dictOf(reply, "quest"));
    // Marks the NPCs and leaves the followed quest alone, unlike procTown_quest_show. The marks
    // are set first and then shown together by updateNPC.
    for (Object* row : *rowsOf(states)) town->updateNPCState(dictOf(row), states.at(numOf(row, "id")), false);
    town->updateNPC();
    return 1;
}

int Module_Quest::procTown_quest_show(Dictionary* reply) {
    ZVQuestData::_instance()->parse(reply);
    if (worldValue(key::show_tip_guide)) {
        // Removed before the tip is shown, so that the next list doesn't show it again.
        world()->del(key::show_tip_guide);
        ZV_UITipGuide::_instance()->show_tip();
    }
    forwardReply(reply, {{panel::quest, reply::quest::town_quest_show}});
    ZVScene_City* town = townScene();
    Dictionary* quests = dictOf(reply, "quest_list");
    // The quest data and the quest window have been served by now; what follows needs the town's
    // NPCs and the quest table.
    if (!town || !quests || !ZVDatabase::getDB("quest")) return 1;

    const States states = statesOf(quests);
    Array* rows = rowsOf(states);  // none once the last quest is handed in: then nothing is followed
    // Has to be read before trace, which sets the same value for the next list.
    const bool keepsTrace = worldBool(key::no_update_traceQuest);
    const auto [main, kept, branches] = candidatesOf(rows, states);
    // Runs before the return below, so the NPCs get their new states also when the followed quest
    // stays.
    markNpcs(town, rows, states);
    if (keepsTrace && kept.row) {  // else it was handed in, and the player hasn't heard so
        town->traceQuest(kept.row, kept.state);
        return 1;
    }
    if (worldBool(key::tag_completeQuest)) {
        // Spent here, so that one completed quest moves the talk on once.
        world()->del(key::tag_completeQuest);
        goOnWithNpc();
    }
    // Reached when no quest was to be kept or the kept one is gone from the list. With no
    // candidate left the tracker is given a null row.
    trace(chooseTraced(main, branches));
    return 1;
}
