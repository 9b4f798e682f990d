// A town: a scene with quests. They are tracked in its corner and marked over its NPCs; its portals lead to dungeons.
#pragma once

#include "UI/widgets/ZVTouchSelector.h"
#include "scene/ZVScene.h"

namespace engine {
class Array;
}

namespace Zelvan {

class QuestTracker;
class ZVFactionLayer;

class ZVScene_City : public ZVScene, public ZVTouchSelector {
public:
    static constexpr ZVSceneType kind = sceneCity;

    ZVScene_City();

    int getTownId() const { return townId_; }
    virtual ZVFactionLayer* getFactionLayer() const { return factionLayer_; }  // null but in the faction's town

    // Quests: rows of their table, with the state that the server tells (game/QuestStates.h).
    virtual void traceQuest(Dictionary* quest, int state);  // null: nothing to follow
    virtual void updateNPCState(Dictionary* quest, int state, bool refresh);
    virtual Dictionary* searchQuest(Array* quests);  // the first whose giver stands here
    void show_quest_status(int state);
    virtual void acceptQuest();  // key::npc_quest_id has been accepted, or handed in
    virtual void completeQuest(Object* experience, Object* coins, Object* itemId, Object* newQuest);
    void reqTraceQuest();    // asks for the quests, unless they have come since the last call
    void updateTraceInfo();  // asks how far the tracked dungeon quest is
    // Where the tracker leads into a dungeon; replaces the cell before. Without a picture the default icon.
    virtual void placeGuideCell(const std::string& mission, const std::string& town, const std::string& picture);

    // The panel with a town's dungeons. `currentTown`: of heroes' dungeons the server chooses the town.
    void openInstanceDungeon(bool hero, int townId, bool currentTown);
    void sendInstanceDungeonInfo(bool hero, int townId, bool currentTown);
    void askForDungeonsAgain();
    bool awaitsDungeons(bool hero) const { return dungeonsAsked_.town == 0 || dungeonsAsked_.hero == hero; }

    Point MoveCondition(const Point& target) override;
    void ZVOnTouch(Object* data, int tag) override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;

protected:
    void loadingScene() override;

private:
    void create_faction_layer();
    void guideThrough(Dictionary* quest, int state);
    void playFirstStory();
    void track(Dictionary* quest, int state);
    void trackMission(Dictionary* quest);
    void followAccepted(Dictionary* quest, int id);
    void doTraceQuest();

    const int townId_;
    QuestTracker* const tracker_;  // children
    ZVButton* const questStatus_;
    ZVFactionLayer* factionLayer_ = nullptr;
    enum { untold, beingTold, told } firstStory_ = untold;
    struct {
        bool hero, currentTown;
        int town;
    } dungeonsAsked_ = {};
    bool traced_ = false;
};

}  // namespace Zelvan
