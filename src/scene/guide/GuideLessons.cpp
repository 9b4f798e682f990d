// The lessons: which step is marked when the player takes up a quest, or opens, uses and closes a window. What he did
// there may be told when it has closed; then the way on is marked as at its closing.
#include "scene/guide/ZVGuide.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "scene/SceneAccess.h"
#include "scene/guide/ZV_FunctionTipWnd.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVMenuBarSystem.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int tutorNpc = 3;
// These match the "state" numbers of the quest data, and questStep() tests them as a range, so
// their order and values must stay.
enum QuestState { offered, accepted, fulfilled };
// The quests that teach something, by their ids.
enum {
    arrivalQuest = 1,
    upgradeQuest = 2,
    partnerQuest = 4,
    trainingQuest = 6,
    secondPartnerQuest = 10,
    farewellQuest = 11,
    thirdPartnerQuest = 20,
    shushanQuest = 70,
    kunlunQuest = 71
};

// The steps, as they are called in the file.
constexpr char enterWorld[] = "进入世界", tracker[] = "任务追踪", npcQuest[] = "NPC对话", talk[] = "对话";
constexpr char systemMenu[] = "点击系统菜单", upgradeEntry[] = "指向强化菜单", deployEntry[] = "指向布阵菜单",
               roleEntry[] = "指向人物菜单";
constexpr char pressClose[] = "点击关闭", chooseRole[] = "选择人物", pressUpgrade[] = "点击强化";
constexpr char innkeeper[] = "点击李大娘", recruit[] = "招募楚楚", invite[] = "点击邀请", dragPartner[] = "拖动张麻子";
constexpr char openTraining[] = "打开培养面板", train[] = "点击培养", saveResult[] = "点击保存";
constexpr char startHunt[] = "开始猎命", hunt[] = "点这里猎取命格", pickUp[] = "点这里拾取命格",
               openBag[] = "打开命格背包", dropFate[] = "将命格拖拽到这里", leaveInn[] = "点击退出猎命";

struct FateHunter {
    int quest, npc;
    const char* step;
};
// A row here is what makes its quest a fate quest; closeFateBag() also asks for one of them by its
// id.
constexpr FateHunter fateHunters[] = {{shushanQuest, 71, "点击猎命师_蜀山"}, {kunlunQuest, 72, "点击猎命师_昆仑"}};

// Null for other quests: callers dereference the result only after isFateQuest() or
// needsFateHunter() has held.
const FateHunter* hunterOf(int quest) {
    for (const FateHunter& hunter : fateHunters)
        if (hunter.quest == quest) return &hunter;
    return nullptr;
}
}  // namespace

// Quests

bool ZVGuide::isUnderWay(int quest) const {
    // A fulfilled quest still counts until the next one is traced, because the player has yet to
    // hand it in.
    return quest_ == quest && (state_ == accepted || state_ == fulfilled);
}

bool ZVGuide::isFulfilled(int quest) const {
    return quest_ == quest && state_ == fulfilled;
}

bool ZVGuide::isFateQuest() const {
    return state_ == fulfilled && hunterOf(quest_);
}

bool ZVGuide::needsTraining() const {
    return isFulfilled(trainingQuest) && !knows(training);
}

// Starts when a partner has been won and ends with the first change of the formation, which
// doDeploy() reports.
bool ZVGuide::needsDeploy() const {
    return isUnderWay(partnerQuest) && knows(partners) && !knows(deploy);
}

// The entry of the menu bar behind which the next lesson waits, or null.
const char* ZVGuide::menuEntry() const {
    // A fulfilled upgrade quest is left out although the lesson may be open; awaitedEntry() covers
    // that case.
    if (quest_ == upgradeQuest && (state_ == offered || state_ == accepted) && !knows(upgrade)) return upgradeEntry;
    if (needsTraining()) return roleEntry;
    return needsDeploy() ? deployEntry : nullptr;
}

// The way there: the menu has to be opened first, unless it is open.
const char* ZVGuide::menuStep() const {
    const UILayer_Main* hud = currentHud();
    const ZVMenuBarSystem* menu = hud ? hud->getMenuBar() : nullptr;
    if (!menu || !menu->isExpand()) return systemMenu;
    const char* entry = awaitedEntry();
    return entry ? entry : "";
}

// Of one who is sent to the menu, also before the new upgrade entry's own quest is told.
const char* ZVGuide::awaitedEntry() const {
    return quest_ == upgradeQuest && !knows(upgrade) ? upgradeEntry : menuEntry();
}

void ZVGuide::ShowGuide() {
    // The own reference keeps the dictionary alive while the quest is traced, and the entry is
    // deleted afterwards so that the next call does not trace it again.
    const Ref<Dictionary> waiting(worldDict(key::guide_quest_data));
    if (!waiting) return;
    traceQuest(dictOf(waiting.get(), "quest_data"), numOf(waiting.get(), "state"));
    world()->del(key::guide_quest_data);
}

void ZVGuide::traceQuest(Dictionary* quest, int state) {
    // Compared before quest_ and state_ are overwritten; afterwards nothing would be news.
    const bool isNews = quest_ != numOf(quest, "id") || state_ != state;
    quest_ = numOf(quest, "id");
    state_ = state;
    beginNpc_ = numOf(quest, "begin_npc_id");
    endNpc_ = numOf(quest, "end_npc_id");
    if (!currentHud()) return;
    // With two or more in the role list a partner is already there: the innkeeper step is skipped
    // and needsDeploy() takes over.
    if (isUnderWay(partnerQuest) && worldNum(key::role_list_count) > 1) learn(partners);
    if (quest_ == farewellQuest) learn(partners, false);
    if (!isNews && mark_ && findPanel(panel::controller)) return;  // the open window's own mark leads on

    if (!upgradeGuided_) cleanGuide();
    const char* entry = menuEntry();
    if (entry == upgradeEntry && upgradeGuided_) entry = nullptr;  // the player is past the menu
    // The menu goes before the quest's own step. An accepted upgrade quest with a closed menu
    // marks the system menu; once upgradeGuided_ has cleared the entry, it marks the tracker.
    if (const char* step = entry ? menuStep() : questStep()) bindSalt(step);
}

const char* ZVGuide::questStep() const {
    switch (quest_) {
        case arrivalQuest:
            if (state_ == offered) return enterWorld;
            return isUnderWay(arrivalQuest) ? tracker : nullptr;
        case upgradeQuest:
            if (state_ == offered && npcDialogOpen_) return npcQuest;
            // upgradeEqGuideDialog() also sets this state; the marks of the menu lead then, not
            // the tracker.
            if (state_ == fulfilled && !knows(upgrade)) return nullptr;
            return state_ >= offered && state_ <= fulfilled ? tracker : nullptr;
        case partnerQuest: return isUnderWay(partnerQuest) && !knows(partners) ? innkeeper : nullptr;
        case secondPartnerQuest: return isUnderWay(secondPartnerQuest) && !knows(partners) ? recruit : nullptr;
        default: return isFateQuest() && !knows(fateAppointed) ? hunterOf(quest_)->step : nullptr;
    }
}

// The menu bar

void ZVGuide::systemMenuTouch(bool expanded) {
    if (!townScene()) return cleanGuide();
    const char* entry = menuEntry();
    if (expanded) {
        // Asked before cleanGuide(), which would take away the mark that tells whether he was sent
        // here.
        const bool isSentHere = mark_ && step_ == systemMenu;
        // One who follows the mark gets the upgrade entry even when the quest is already
        // fulfilled, where menuEntry() gives null.
        if (isSentHere) entry = awaitedEntry();
        cleanGuide(systemMenu);
        if (entry && (isSentHere || !upgradeGuided_)) bindSalt(entry);
        return;
    }
    // The menu has closed for a window that is open or about to open, and that window sets its own
    // marks.
    if (deployOpen_ || upgradeRoleChosen_ || trainingRoleChosen_) return;
    if (std::exchange(upgradeGuided_, false)) entry = awaitedEntry();  // the new entry has gone in untouched
    if (entry) return (void)bindSalt(systemMenu);
    for (const char* step : {upgradeEntry, deployEntry, roleEntry, systemMenu}) cleanGuide(step);
}

void ZVGuide::upgradeEqGuideMenu() {
    upgradeEqGuideDialog();
    if (!knows(upgrade)) bindSalt(upgradeEntry);
}

// Puts the quest into its fulfilled state without any quest data. From then on menuEntry() gives
// null and only awaitedEntry() names the upgrade entry, while upgradeGuided_ keeps traceQuest()
// from wiping the mark.
void ZVGuide::upgradeEqGuideDialog() {
    quest_ = upgradeQuest;
    state_ = fulfilled;
    upgradeGuided_ = true;
}

// People

void ZVGuide::openNPCDialog(int npcId) {
    npcDialogOpen_ = true;
    const bool isReporting = isUnderWay(quest_) && npcId == endNpc_;
    switch (quest_) {
        case arrivalQuest:
            // The two marks of this case exclude each other by the state. Person 3 gets the quest
            // mark, any other who offers it the talk mark.
            if (state_ == offered && npcId == beginNpc_) bindSalt(npcId == tutorNpc ? npcQuest : talk);
            if (isReporting) bindSalt(npcQuest);
            break;
        case upgradeQuest:
            if (npcId != endNpc_) break;
            if (state_ == offered)
                bindSalt(npcQuest);
            else if (knows(upgrade))
                cleanGuide(tracker);
            else
                bindSalt(menuStep());
            break;
        case partnerQuest:
            if (isUnderWay(partnerQuest) && !knows(deploy) && !knows(partners)) bindSalt(npcQuest);
            break;
        case secondPartnerQuest:
            if (isReporting && !knows(partners)) bindSalt(npcQuest);
            break;
        default:
            if (needsFateHunter(npcId)) bindSalt(startHunt);
    }
}

void ZVGuide::closeNPCDialog(int npcId) {
    npcDialogOpen_ = false;
    cleanGuide(npcQuest);
    switch (quest_) {
        case arrivalQuest:
            if (state_ == offered && npcId == beginNpc_) bindSalt(enterWorld);
            if (isUnderWay(arrivalQuest) && (npcId == beginNpc_ || npcId == endNpc_)) bindSalt(tracker);
            break;
        case upgradeQuest:
            // The tracker serves when the lesson is learnt or the quest fulfilled; offered or
            // accepted without it, the way leads through the menu.
            if (npcId == endNpc_)
                bindSalt(knows(upgrade) || (state_ != offered && state_ != accepted) ? tracker : menuStep());
            break;
        case partnerQuest:
        case secondPartnerQuest:
            // When the talk closes because the partner window has opened, that window's mark has
            // to stay.
            if (isUnderWay(quest_) && !knows(partners) && !partnersOpen_)
                bindSalt(quest_ == partnerQuest ? innkeeper : recruit);
            break;
        default:
            if (needsFateHunter(npcId) && !fateInnOpen_) bindSalt(hunterOf(quest_)->step);
    }
}

// Upgrades, and the lists in which the role is chosen

void ZVGuide::openUpgradeEqDialog() {
    upgradeOpen_ = true;
    if (quest_ != upgradeQuest) return cleanGuide();
    bindSalt(knows(upgrade) ? pressClose : pressUpgrade);
}

void ZVGuide::doUpgradeEq() {
    if (quest_ != upgradeQuest) return;
    // Learnt before the closing handler runs, which then marks the tracker; the other way round it
    // would send him to the menu again.
    learn(upgrade);
    if (!upgradeOpen_) return closeUpgradeEqDialog();
    bindSalt(pressClose);
}

void ZVGuide::closeUpgradeEqDialog() {
    upgradeOpen_ = upgradeRoleChosen_ = upgradeGuided_ = false;
    if (quest_ == upgradeQuest) bindSalt(knows(upgrade) ? tracker : menuStep());
}

void ZVGuide::openRoleListDialog(int barType) {
    upgradeRoleChosen_ = trainingRoleChosen_ = false;  // he may be back from one
    if (barType == panel::roleListTopBar && quest_ == trainingQuest)
        bindSalt(needsTraining() ? chooseRole : pressClose);
    if (barType == panel::upgradeTopBar && quest_ == upgradeQuest) bindSalt(knows(upgrade) ? pressClose : chooseRole);
}

void ZVGuide::selectRole(int barType) {
    // Resets both flags, so they must be set after it. They tell closeRoleListDialog() that the
    // list closes because a role was chosen and not because the player gave up.
    if (barType == panel::upgradeTopBar) openRoleListDialog(barType);
    upgradeRoleChosen_ = barType == panel::upgradeTopBar;
    trainingRoleChosen_ = barType == panel::roleListTopBar;
}

void ZVGuide::closeRoleListDialog(int) {
    if (quest_ == upgradeQuest && !upgradeRoleChosen_) bindSalt(knows(upgrade) ? tracker : menuStep());
    if (needsTraining() && !trainingRoleChosen_) bindSalt(menuStep());
}

// The formation

bool ZVGuide::openDeployDialog() {
    deployOpen_ = true;
    if (!needsDeploy()) return false;
    cleanGuide(systemMenu);
    if (deployIntroduced_) {
        bindSalt(dragPartner);
        return false;
    }
    auto* tip = pushPanel<ZV_FunctionTipWnd>(panel::functionTipWnd);
    if (!tip) return false;
    tip->setTip_menu_type(0);
    tip->setTipImage("功能引导_布阵拖拽");
    return deployIntroduced_ = true;
}

void ZVGuide::doDeploy(int) {
    if (!isUnderWay(partnerQuest)) return;
    bindSalt(pressClose);
    // Ends needsDeploy(); otherwise closeDeployDialog() would lead back to the menu.
    learn(deploy);
}

void ZVGuide::closeDeployDialog() {
    deployOpen_ = false;
    if (!isUnderWay(partnerQuest)) return;
    cleanGuide(pressClose);
    if (needsDeploy()) bindSalt(menuStep());
}

// Partners

void ZVGuide::openPartnersDialog() {
    partnersOpen_ = true;
    if ((isUnderWay(partnerQuest) || isUnderWay(secondPartnerQuest)) && !knows(partners)) bindSalt(invite);
}

void ZVGuide::doPartners() {
    const bool isLesson = isUnderWay(partnerQuest) || isUnderWay(secondPartnerQuest);
    // The lesson is learnt in more cases than it is marked. A partner invited while quest 4 is
    // only offered counts too: once it is accepted, needsDeploy() can hold at once and the
    // innkeeper is not marked.
    if (isLesson || isFulfilled(thirdPartnerQuest) ||
        (state_ == offered && (quest_ == partnerQuest || quest_ == secondPartnerQuest)))
        learn(partners);
    if (!partnersOpen_) return closePartnersDialog();
    if (isLesson) bindSalt(pressClose);
}

void ZVGuide::closePartnersDialog() {
    partnersOpen_ = false;
    // With the partner won the way goes on to the formation through the menu; the second partner
    // quest below has no such sequel, so its mark is only removed.
    if (isUnderWay(partnerQuest)) bindSalt(knows(partners) ? menuStep() : innkeeper);
    if (quest_ != secondPartnerQuest) return;
    if (knows(partners))
        cleanGuide(pressClose);
    else if (isUnderWay(secondPartnerQuest))
        bindSalt(recruit);
}

// Training

void ZVGuide::openRoleDialog() {
    cleanGuide(pressUpgrade);  // a tab leads here from the upgrades
    if (needsTraining()) bindSalt(openTraining);
}

void ZVGuide::closeRoleDialog() {
    trainingRoleChosen_ = trainingOpen_ = false;
    closeUpgradeEqDialog();  // if a tab has led here
    if (menuEntry()) bindSalt(menuStep());
}

void ZVGuide::openTrainingDialog() {
    trainingOpen_ = true;
    if (needsTraining()) bindSalt(train);
}

void ZVGuide::doTraining() {
    // Training alone teaches nothing yet: only saveTraining() ends the lesson, so closing without
    // saving marks the way into the training again.
    if (needsTraining() && trainingOpen_) bindSalt(saveResult);
}

void ZVGuide::saveTraining() {
    if (!needsTraining()) return;
    cleanGuide(saveResult);
    learn(training);
}

void ZVGuide::closeTrainingDialog() {
    trainingOpen_ = false;
    // Only while the role window is still open, since the step lies in it; after its closing
    // closeRoleDialog() marks the menu.
    if (needsTraining() && openPanel<ZVContentPlaneBase>(panel::roleBag)) bindSalt(openTraining);
}

// Fates

bool ZVGuide::needsFateHunter(int npcId) const {
    // isFateQuest() comes first because it guards the dereference. Hunting and dragging both have
    // to be learnt before the person loses his mark.
    return isFateQuest() && npcId == hunterOf(quest_)->npc && !(knows(fateAppointed) && knows(fateDragged));
}

void ZVGuide::openFateInn() {
    fateInnOpen_ = true;
    if (!isFateQuest()) return;
    // The lesson follows a fixed order: hunt, pick up, open the bag, leave. With the first two
    // learnt and dragging not, the bag is marked.
    if (!knows(fateAppointed))
        bindSalt(hunt);
    else if (!knows(fatePicked))
        bindSalt(pickUp);
    else
        bindSalt(knows(fateDragged) ? leaveInn : openBag);
}

void ZVGuide::fateAppoint() {
    if (!isFateQuest() || knows(fateAppointed)) return;
    learn(fateAppointed);
    if (!fateInnOpen_) return closeFateInn();
    bindSalt(pickUp);
}

void ZVGuide::pickupFate() {
    if (!isFateQuest() || knows(fatePicked)) return;
    learn(fatePicked);
    if (!fateInnOpen_) return closeFateInn();
    bindSalt(openBag);
}

void ZVGuide::closeFateInn() {
    fateInnOpen_ = false;
    if (!isFateQuest() || fateBagOpen_) return;
    for (const char* step : {leaveInn, hunt, openBag, pickUp, dropFate}) cleanGuide(step);
    if (!knowsFates()) bindSalt(hunterOf(quest_)->step);
}

void ZVGuide::openFateBag() {
    fateBagOpen_ = true;
    if (!isFateQuest()) return;
    // Dragging is marked only between picking up a fate and the first drag; before and after that
    // the player is led out of the bag.
    bindSalt(knows(fateAppointed) && knows(fatePicked) && !knows(fateDragged) ? dropFate : pressClose);
}

void ZVGuide::dragFateInBag() {
    if (!isFateQuest()) return;
    learn(fateDragged);
    if (!fateBagOpen_) return closeFateBag();
    bindSalt(pressClose);
}

void ZVGuide::closeFateBag() {
    fateBagOpen_ = false;
    if (!isFateQuest() || fateInnOpen_) return;  // the inn that takes its place has set its own mark
    // Quest 71 ends here without a mark when all is learnt; otherwise the mark returns to the
    // person who goes with the quest.
    if (quest_ == kunlunQuest && knowsFates())
        cleanGuide(pressClose);
    else
        bindSalt(hunterOf(quest_)->step);
}

}  // namespace Zelvan
