// A dungeon: the player walks from the left through its monsters, one fight after the other, with stories before and
// after them. Behind the last one come his rating and a treasure box.
#pragma once

#include "UI/widgets/ZVTouchSelector.h"
#include "scene/ZVScene.h"
#include "scene/places/Monsters.h"

namespace engine {
class Sprite;
}

namespace Zelvan {

class ZVScene_InstanceDungeon : public ZVScene, public ZVTouchSelector {
public:
    static constexpr ZVSceneType kind = sceneInstanceDungeon;

    ZVScene_InstanceDungeon();
    ~ZVScene_InstanceDungeon() override;

    virtual void setRoleList(Dictionary* roles);
    Dictionary* getRoleList() const { return roleList_.get(); }

    // A fight: it is asked for, its report comes, the stage has closed.
    void fightMonster(int monsterId);
    void enterFightScene(Dictionary* result);
    void exitFightScene() override;

    // What a story says is to follow it: the fight with its monster, a recorded battle, and after that another story.
    void setDramaToWar(bool toWar);
    void setNextBattle(const std::string& name) { nextBattle_ = name; }
    void setNextDrama(const std::string& name) { nextDrama_ = name; }
    void playCustomNextDrama();  // the recorded battle is over

    // The end, in this order.
    void setAwardDict(Dictionary* award);
    void addBaoXiang();
    void showBackIconTimer();
    void openMissionRatingDialog(Dictionary* reply);
    void openCollectDialog();
    void deleteBaoXiang();
    void exitInstanceDungeon();
    // From the last fight until the award has been picked up: the line, or the app, may end before.
    static void noteAwardOwed(bool isOwed);
    static void pickUpOwedAward();

    Point MoveCondition(const Point& target) override;
    void setPlayerMainRole(const Point&) override { ZVScene::setPlayerMainRole(start_); }  // the server tells a town's
    void ZVOnTouch(Object* data, int tag) override { exitInstanceDungeon(); }
    void onEnterTransitionDidFinish() override;
    void onExit() override;

    // Unused.
    int getTownID() const { return townId_; }
    bool getIsFighting() const { return isFighting_; }
    const std::string& getNextBattle() const { return nextBattle_; }
    const std::string& getNextDrama() const { return nextDrama_; }

protected:
    void loadingScene() override;

private:
    void loadMonsters();
    void addGoHint();
    void showBanner(const char* key);
    void showFigures(bool shown);
    void letWalk(bool allowed);
    void autoMove(float seconds);

    std::string loadDramaFile(const std::string& occasion);
    void tell(const std::string& occasion, std::function<void()> then);
    void completePlayDrama();

    void requestFight();
    void retryFight(float);
    void giveUpFight(float);
    void beginFight();
    void showStage();
    void watchStage(float);
    void advance();
    void retreat();
    void walkOn();
    void checkAfterFight();
    // Its monsters are not known before it is built.
    bool isCleared() const { return getIsEnterTransitionDidFinish() && beaten_ >= std::ssize(barriers_); }

    void requestAwards();
    void retryAwards(float);

    const int missionId_, townId_;
    const bool skipsStories_;  // he has seen them
    Monsters monsters_;
    std::vector<int> barriers_;  // how far he may walk while so many monsters are beaten
    int beaten_ = 0;
    Point start_;
    Sprite* goHint_ = nullptr;  // children
    ZVButton* back_ = nullptr;
    Node* awardBox_ = nullptr;
    Ref<Dictionary> award_, roleList_;
    int fightMonsterId_ = 0, storyMonsterId_ = 0, warFromStoryId_ = 0;
    std::string nextDrama_, nextBattle_;
    bool fightRequested_ = false;  // its report has not come
    bool fightPending_ = false;    // from the request to the stage's end
    bool isFighting_ = false, won_ = false, isRated_ = false, collectOpen_ = false, isLeaving_ = false;
};

}  // namespace Zelvan
