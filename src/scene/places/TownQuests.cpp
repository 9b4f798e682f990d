// A town's quests: which one the tracker follows, the marks over NPCs, accepting and handing in.
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/objects/Array.h"
#include "game/QuestStates.h"
#include "game/tables/GameRows.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Hero_mission.h"
#include "protocol/Module_Mission.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Quest.h"
#include "protocol/PlayerFigures.h"
#include "protocol/Requests.h"
#include "scene/NpcMeeting.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/guide/ZVGuide.h"
#include "scene/hud/ActivityStrip.h"
#include "scene/places/QuestTracker.h"
#include "scene/places/RoleEffect.h"
#include "scene/places/SceneFile.h"
#include "scene/seams/GuideCell.h"
#include "scene/seams/NpcDialog.h"
#include "scene/seams/Stories.h"

#include <utility>

namespace Zelvan {

namespace {
using namespace quests;

constexpr int firstQuest = 1, villageHead = 1;
constexpr int campQuest = 60, noCamp = 2;
constexpr int noStatus = -2;
constexpr float trackerWidth = 126, campChoiceSeconds = 0.5f, acceptEffectSeconds = 0.3f;

// Without a tracker the activities move into its corner.
void makeRoom(bool forTracker) {
    if (Node* strip = activityStrip()) strip->setX(forTracker ? 0 : trackerWidth * uiScale());
}

// It stays until the choice is made, however often the list of quests comes meanwhile.
void offerCampChoice() {
    if (!findPanel(panel::selCamp)) pushPanel(panel::selCamp);
}

FINDER_TYPE targetOf(Dictionary* quest, int state) {
    if (state == acceptable) return findQuestGiver;
    return state != done && numOf(quest, "mission_id") > 0 ? findQuestMission : findQuestReceiver;
}

// He may already talk about another one.
int answeredQuest() {
    return asked() ? numOf(asked(), "quest_id") : worldNum(key::npc_quest_id);
}

// A talk is over as soon as it is accepted.
int shownState(Dictionary* quest, int state) {
    return state == accepted && numOf(quest, "is_talk_quest") == 1 ? done : state;
}

void unmark(ZVRoleSprite* npc, std::initializer_list<State> states, int questId) {
    npc->setFit(true);
    for (const State state : states) npc->delQuestState(state, questId);
    npc->updateQuestState();
}
}  // namespace

// The tracker

void ZVScene_City::traceQuest(Dictionary* quest, int state) {
    traced_ = true;
    tracker_->clear();
    show_quest_status(noStatus);
    world()->set(memberOf(quest, "id"), key::main_quest_id);
    if (quest) guideThrough(quest, state);
    const int followed = numOf(quest, "id");
    if (followed == campQuest && state == done && worldNum(key::player_cmp_id) == noCamp) offerCampChoice();
    if (followed != 0 && firstStory_ != beingTold) track(quest, state);
    makeRoom(!tracker_->isEmpty());
}

// The tutorial has to know which functions are open; until then the quest waits for it.
void ZVScene_City::guideThrough(Dictionary* quest, int state) {
    const bool knowsFunctions = worldBool(key::is_handle_function_list);
    if (worldNum(key::main_quest_id) == firstQuest && state == acceptable && firstStory_ != told)
        playFirstStory();
    else if (knowsFunctions)
        ZVGuide::_instance()->traceQuest(quest, state);
    if (!knowsFunctions) world()->set(record({{"quest_data", quest}, {"state", box(state)}}), key::guide_quest_data);
}

// Once a visit, however often the list of quests comes meanwhile.
void ZVScene_City::playFirstStory() {
    if (firstStory_ != untold) return;
    firstStory_ = beingTold;
    showHud(false);
    const Story story{
        .file = "story_CunZhangDeWeiTuo.plist", .noProgress = true, .noRolelayer = false, .noDramascale = true};
    playStory(this, story, [this] {
        firstStory_ = told;
        showHud(true);
        world()->set(box(firstQuest), key::npc_quest_id);
        Module_Quest::_instance()->sendNpc_info_by_npcid(box(villageHead));
        Module_Quest::_instance()->sendAccept_quest(box(firstQuest));
        Module_Quest::_instance()->sendTown_quest_show();
    });
}

void ZVScene_City::track(Dictionary* quest, int state) {
    const FINDER_TYPE target = targetOf(quest, state);
    const bool isUnderWay = target == findQuestMission && state == accepted;
    world()->set(isUnderWay ? box(numOf(quest, "mission_id")) : nullptr, key::tips_mission_id);
    world()->set(box(int(target)), key::finder_type);
    world()->set(box(false), key::trace_mission_type);
    for (const char* old : {key::trace_mission_text, key::update_tracezone_mission, key::update_tracezone_town_name})
        world()->del(old);
    if (target == findQuestMission) return trackMission(quest);

    const std::string plist = plistOfNpc(numOf(quest, target == findQuestGiver ? "begin_npc_id" : "end_npc_id"));
    if (plist.empty()) return;
    tracker_->showNpc(plist, textOf(quest, "title"));
    show_quest_status(state);
}

// The dungeon's own name and picture come with its town's list.
void ZVScene_City::trackMission(Dictionary* quest) {
    const int mission = numOf(quest, "mission_id");
    const MissionTown place = townOfMission(mission);
    if (place.town == 0) return;
    tracker_->showMission({textOf(quest, "title"), "", ""});
    world()->set(box(mission), key::update_tracezone_mission);
    world()->set(box(townName(place.town)), key::update_tracezone_town_name);
    if (place.hero)
        Module_Hero_mission::_instance()->sendGet_hero_mission_list(box<short>(place.town));
    else
        Module_Mission::_instance()->sendGet_sections(box(place.town));
    world()->set(box(true), key::trace_mission_type);
    updateTraceInfo();
}

void ZVScene_City::placeGuideCell(const std::string& mission, const std::string& town, const std::string& picture) {
    tracker_->showMission({mission, town, picture});
}

void ZVScene_City::show_quest_status(int state) {
    questStatus_->setVisible(state == acceptable || state == done);
    if (!questStatus_->isVisible()) return;
    questStatus_->setFrame("ui_common2", state == done ? "任务图标_任务完成.png" : "任务图标_接受任务.png");
    scalePanel(questStatus_);
}

void ZVScene_City::reqTraceQuest() {
    if (!std::exchange(traced_, false)) Module_Quest::_instance()->sendTown_quest_show();
}

void ZVScene_City::updateTraceInfo() {
    if (worldBool(key::trace_mission_type))
        Module_Quest::_instance()->sendNpc_info_by_questid(box(worldNum(key::main_quest_id)));
}

void ZVScene_City::ZVOnTouch(Object*, int) {
    if (!isUnread()) doTraceQuest();  // he may have closed a window over it
}

void ZVScene_City::doTraceQuest() {
    finderByType(FINDER_TYPE(worldNum(key::finder_type)), worldNum(key::main_quest_id));
    std::string progress;
    for (Object* line : listOf(worldValue(key::trace_mission_text))) progress += textOf(line);
    if (worldBool(key::trace_mission_type) && !progress.empty() && tracker_->guideCell())
        showTextTip(tracker_->guideCell(), {TipDir_Down}, progress);
}

// The NPCs

Dictionary* ZVScene_City::searchQuest(Array* quests) {
    for (Object* quest : listOf(quests))
        if (townOfNpc(numOf(quest, "begin_npc_id")) == townId_) return dictOf(quest);
    return nullptr;
}

void ZVScene_City::updateNPCState(Dictionary* quest, int state, bool refresh) {
    if (state < levelTooLow || state > done) return;
    ZVRoleSprite* npc = npcById(numOf(quest, state <= acceptable ? "begin_npc_id" : "end_npc_id"));
    if (!npc) return;
    npc->setFit(true);
    npc->addQuestState(shownState(quest, state), numOf(quest, "id"));
    if (refresh) npc->updateQuestState();
}

void ZVScene_City::acceptQuest() {
    if (!worldValue(key::npc_quest_id)) {
        Module_Quest::_instance()->sendTown_quest_show();
        return;
    }
    const int id = answeredQuest();
    Dictionary* offer = dictOf(dictOf(worldDict(key::npc_dialog_quest_list), std::to_string(id)), "data");
    const Ref<Dictionary> quest(offer ? offer : questRow(id));
    ZVRoleSprite* giver = quest ? npcById(numOf(quest.get(), "begin_npc_id")) : nullptr;
    if (quest && !giver) return;
    if (giver) {
        unmark(giver, {acceptable}, id);
        followAccepted(quest.get(), id);
    }
    const auto* dialog = openPanel<NpcDialog>(panel::npcDialog);  // the player may have gone on by then
    const bool isStillThere = dialog && (!giver || npcById(dialog->getNPCID()) == giver);
    if (isStillThere && giver && giver->newQuestCount() > 0)
        greetAgain();
    else if (isStillThere)
        closePanel(panel::npcDialog);
    if (id == campQuest) after(this, campChoiceSeconds, offerCampChoice);
    after(this, acceptEffectSeconds, [this] { playOnRole(getMainRole(), questAccepted); });
}

void ZVScene_City::followAccepted(Dictionary* quest, int id) {
    const int type = numOf(quest, "type"), followed = worldNum(key::main_quest_id);
    if (id == campQuest) return world()->set(box(false), key::no_update_traceQuest);
    if (type == branchQuest) {
        world()->set(box(true), key::accept_slave_quest);
        Module_Quest::_instance()->sendNpc_info_by_questid(box(id));
        return;
    }
    updateNPCState(quest, accepted, true);
    if (type != untracedQuest && (followed == 0 || followed == id)) traceQuest(quest, shownState(quest, accepted));
}

void ZVScene_City::completeQuest(Object*, Object*, Object*, Object*) {
    world()->set(box(false), key::no_update_traceQuest);
    world()->set(box(true), key::tag_completeQuest);
    world()->set(box(true), key::show_tip_guide);
    Module_Quest::_instance()->sendTown_quest_show();
    Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(figure::townKey));
    if (worldValue(key::npc_quest_id)) {
        const int id = answeredQuest();
        Dictionary* quest = questRow(id);
        ZVRoleSprite* receiver = quest ? npcById(numOf(quest, "end_npc_id")) : nullptr;
        if (!receiver) return;
        unmark(receiver, {accepted, done}, id);
    }
    world()->set(box(true), key::need_update_complete_quest);
    playOnRole(getMainRole(), questCompleted);
}

}  // namespace Zelvan
