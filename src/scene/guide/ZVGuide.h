// Leads a new player through the first quests: one mark at a time, an arrow with a few words, points at what to touch
// next. The quest tracker says which quest it is; panels tell when they open, close, and when the lesson is done.
// Pictures, words and places of the marks stand in guide_new.plist.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

#include <string>

namespace engine {
class Dictionary;
class Node;
struct Point;
}  // namespace engine

namespace Zelvan {

class ZVUIBase;

class ZVGuide : public Object {
public:
    // The present character's; another character gets a new one.
    static ZVGuide* _instance();
    ~ZVGuide() override;

    bool bindSalt(const std::string& step);         // shows its mark; false: no such step
    void cleanGuide(const std::string& step = "");  // takes this step's mark away; "": whichever is shown
    void guideVisible(bool visible);

    void traceQuest(Dictionary* quest, int state);  // as the town's tracker follows it
    void ShowGuide();                               // for the quest that waits under key::guide_quest_data

    // The menu bar.
    void systemMenuTouch(bool expanded);
    void upgradeEqGuideMenu();    // the new upgrade entry has flown in
    void upgradeEqGuideDialog();  // and was touched

    // Panels: opened and closed, and what the player did in them.
    void openNPCDialog(int npcId);
    void endNPCTalk();  // the player's last words are said: his rows are gone
    void closeNPCDialog(int npcId);
    void openUpgradeEqDialog();
    void doUpgradeEq();
    void closeUpgradeEqDialog();
    // The type is that of the bar over the list of roles.
    void openRoleListDialog(int barType);
    void selectRole(int barType);
    void closeRoleListDialog(int barType);
    bool openDeployDialog();  // true: it introduces the formation first, whose panel stays closed
    void doDeploy(int kind);
    void closeDeployDialog();
    void openPartnersDialog();
    void doPartners();
    void closePartnersDialog();
    void openRoleDialog();
    void closeRoleDialog();
    void openTrainingDialog();
    void doTraining();
    void saveTraining();
    void closeTrainingDialog();
    void openFateInn();
    void fateAppoint();
    void pickupFate();
    void closeFateInn();
    void openFateBag();
    void dragFateInBag();
    void closeFateBag();

private:
    // What a character learns once and for all.
    enum Lesson { upgrade, deploy, partners, fateAppointed, fateDragged, fatePicked, training, lessons };

    ZVGuide();
    bool knows(Lesson lesson) const { return known_[lesson]; }
    bool knowsFates() const { return knows(fateAppointed) && knows(fatePicked) && knows(fateDragged); }
    void learn(Lesson lesson, bool learned = true);

    bool isUnderWay(int quest) const;  // accepted, perhaps fulfilled
    bool isFulfilled(int quest) const;
    bool isFateQuest() const;
    bool needsDeploy() const;
    bool needsTraining() const;
    bool needsFateHunter(int npcId) const;
    const char* menuEntry() const;
    const char* awaitedEntry() const;
    const char* menuStep() const;
    const char* questStep() const;

    void place(const std::string& type, const Point& at, int zOrder);

    const std::string uuid_;
    Ref<Dictionary> steps_;
    std::string step_;  // shown last
    Ref<ZVUIBase> mark_;

    bool known_[lessons];
    int quest_ = 0, state_ = 0, beginNpc_ = 0, endNpc_ = 0;
    bool upgradeGuided_ = false;  // led from the menu bar
    bool deployIntroduced_ = false, upgradeRoleChosen_ = false, trainingRoleChosen_ = false;
    bool deployOpen_ = false, npcDialogOpen_ = false, partnersOpen_ = false, fateInnOpen_ = false, fateBagOpen_ = false;
    bool upgradeOpen_ = false, trainingOpen_ = false;
};

}  // namespace Zelvan
