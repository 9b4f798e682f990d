// The reincarnation tower: six realms of 25 floors, fought one by one on the stage or, once passed, climbed by the
// server alone. It stands alone in the empty scene.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "battle/ZV_BattleDelegate.h"

#include <functional>
#include <map>

namespace Zelvan {

class TowerInfoPlane;
class ZVButton;
class ZV_UITowerLayerUnits;
class ZV_UITowerTopBar;
class ZV_UITowerUnitsMgr;

class ZV_UITower : public ZVContentPlaneBase, public ZV_BattleDelegate, public AsksServer {
public:
    ZV_UITower();

    bool getStartNormalChallenge() const;  // from the request to the end of its battle
    int getCurrentTowerNum() const { return realm_; }
    int getPlayUnitNum() const { return floor_; }

    // For the ladder.
    // Runs `ok`, but asks first when a victory in the open tower would lead to a realm above the player's level.
    static void check_tower_level_limit(std::function<void()> ok, std::function<void()> cancel = {});
    void startChallenge();      // of the figure's floor
    void startAutoChallenge();  // plays the next report, if that has come
    void moveUnitsTo(int dy, float seconds);
    void gotoNext();

    void reload();  // after a new connection

    void loadUIFace() override;
    void askServer() override { reload(); }
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void exitFight() override;

private:
    // What the server tells of one floor.
    struct Outcome {
        bool isWon = false;
        int experience = 0, fame = 0, coins = 0, soulId = 0, freeSoulSlots = 0;
    };
    static Outcome outcomeOf(Dictionary* reply);

    void addInfoPlane(float y);
    void addPagoda();
    void addLadder(float y);
    void setTowerBackground(int realm);
    void setHideSequence(int sequence);
    void refreshRightPlane(int floor, int freeSoulSlots);
    Dictionary* getTowerUnitInfo(int floor) const;
    void showResetButton(bool looksFree);
    void showAwardTip(const Outcome& outcome);
    void autoTower(bool isOffered);

    void onTouchLeftBtn();
    void onTouchRightBtn();
    void event_hidden();
    void event_start_auto();
    void event_stop_auto();
    void startChallenge(int sequence);

    void async_handle_get_tower_info(Dictionary* reply);
    void async_handle_start_challenge(Dictionary* reply);
    void async_handle_reset_layer(Dictionary* reply);
    void async_handle_start_auto_challenge(Dictionary* reply);
    void async_handle_auto_challenge_report(Dictionary* reply);

    void tellUnseen(const Outcome& outcome);
    void prepareMonsterResource(Dictionary* reply);
    void gotoFight(Dictionary* reply);
    void endAttempt();
    void climb(const Outcome& outcome);
    void catchUpSoon();
    void stopAutoChallenge();

    // Children, or theirs.
    ZV_UITowerTopBar* topBar_ = nullptr;
    TowerInfoPlane* infoPlane_ = nullptr;
    ZV_UITowerUnitsMgr* unitsMgr_ = nullptr;
    ZV_UITowerLayerUnits* ladder_ = nullptr;
    ZVUIBase* background_ = nullptr;
    ZVButton *startButton_ = nullptr, *resetButton_ = nullptr, *hiddenButton_ = nullptr;
    std::vector<ZVUIBase*> realmMarks_;

    Ref<Dictionary> towerMap_;
    int realm_ = 0;
    int floor_ = 0;         // the next one to fight
    int highestFloor_ = 0;  // as far as an automatic climb goes
    int hiddenSequence_ = 0, freeSoulSlots_ = 0, resetCost_ = 0;

    int fought_ = 0;  // the floor of the last battle
    Outcome battle_;

    bool autoAvailable_ = false, autoRunning_ = false, catchesUp_ = false;
    std::map<int, Outcome> autoReports_;  // by floor
    int lastReportFloor_ = 0;
};

}  // namespace Zelvan
