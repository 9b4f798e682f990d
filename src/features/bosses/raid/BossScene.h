// What the scenes of the world boss and of the realm's boss have in common: the player waits behind a barrier, walks
// up to the boss, watches the battle, waits again while he is dead, and is led home at the end.
#pragma once

#include "UI/Hints.h"
#include "UI/widgets/ZVUIBase.h"
#include "features/bosses/raid/Damage.h"
#include "scene/ZVScene.h"

#include <functional>
#include <memory>

namespace Zelvan {

class ZV_UICDTime;
class ZV_UILink;
class ZV_UITextSprite;

class BossScene : public ZVScene, public ZVTouchSelector {
public:
    ~BossScene() override;

    void onEnterTransitionDidFinish() override;
    void exitFightScene() override;
    Point MoveCondition(const Point& target) override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    enum Touched { skillTouched = 20, ingotTouched, rebirthTouched, reviveTouched, detailsTouched, exitTouched };
    enum Status { running = 1, aboutToStart = 4 };

    struct Rules {
        ZVSceneType kind;
        int maxPlayers;
        int challengeSeconds;  // counted once the start's countdown is over
    };
    explicit BossScene(const Rules& rules);

    // Where the two differ.
    virtual void sendFight() = 0;
    virtual void sendMove(short fromX, short fromY, short toX, short toY) = 0;
    virtual void askForPlayers() = 0;
    virtual Point placeAfterFight() const = 0;
    virtual void setChallengeTime(int seconds) = 0;
    virtual void event_clear_cd() = 0;
    virtual void event_exit() = 0;
    virtual void goHome() = 0;

    // The display. Its layout constants are kept by its root.
    float getFloatConfig(const char* name) const { return root_->getFloatConfig(name); }
    ZVButton* addButton(ZVButton* button, const Point& anchor, float x, float y);
    void addExitButton();
    void addBarriers(float y);
    void addStartCountdown(float y);
    void addDeathCountdown(float y);
    void addReviveButton(float y);
    ZV_UILink* detailsLink(int touchPriority);
    void listTopFive(const Ranking& ranking);  // the caller draws it
    void event_defeat_view();

    // The start.
    void showPhase(Dictionary* state);  // by its "status" and "left_seconds"
    void showStartCountdown(bool shown);
    void showBarriers(bool shown);
    void setBarred(bool barred);  // no walk leads beyond the barrier, seen or not
    ZVRoleSprite* setBoss(int tag, const std::string& name, const std::string& plist, Dictionary* state);

    // The fight.
    void takeFightResult(Dictionary* reply);
    void enterFight(Dictionary* reply);
    void block_exit_fightScene();

    // Death.
    void startDeathCountdown(int seconds);  // 0: alive
    virtual void showDeath(bool dead);
    void revive();
    Wording whileDead(std::function<std::string()> words);  // a question that goes when he lives again
    void takeClearResult(Dictionary* reply);

    // The end.
    void announceEnd();

    const int townId_;
    Weak<ZVRoleSprite> boss_;
    ZVUIBase* const root_;  // a child; the others stand in it
    ZVUIBase *lowerBarrier_ = nullptr, *upperBarrier_ = nullptr, *deathPlate_ = nullptr;
    Label* startTitle_ = nullptr;
    ZV_UICDTime *startTimer_ = nullptr, *deathTimer_ = nullptr;
    ZVButton* reviveButton_ = nullptr;
    ZV_UITextSprite* damageList_ = nullptr;

private:
    void endStartCountdown();
    void check_boss_and_main_role(float);
    void stepBack();
    void showTown(bool shown);
    void block_enterFight(Dictionary* reply);
    void watchStage(float);
    void set_world_boss_over(float = 0);

    const Rules rules_;
    bool isBarred_ = false, isRefused_ = false, isOver_ = false;
    std::weak_ptr<bool> endAlert_;
};

}  // namespace Zelvan
