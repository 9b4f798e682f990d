// A town. What replies tell it is here; the quest tracker, the marks over NPCs and the rest are still to come.
#pragma once

#include "scene/ZVScene.h"

namespace engine {
class Array;
class Dictionary;
}  // namespace engine

namespace Zelvan {

class ZVFactionLayer;

class ZVScene_City : public ZVScene {
public:
    static constexpr ZVSceneType kind = sceneCity;

    virtual ZVFactionLayer* getFactionLayer() const { return nullptr; }

    int getTownId() const { return 0; }
    void openInstanceDungeon(bool isHero, int townId, bool isCurrentTown) {}

    virtual void reqTraceQuest();  // asks which quests there are to follow
    // Rows of the quest table with the state that the server tells: -1 level too low, 0 open, 1 accepted, 2 done.
    virtual void traceQuest(Dictionary* quest, int state) {}  // null: nothing to follow
    virtual void updateNPCState(Dictionary* quest, int state, bool force) {}
    virtual Dictionary* searchQuest(Array* quests) { return nullptr; }  // the first whose giver stands here
    virtual void acceptQuest() {}
    virtual void completeQuest(Object* experience, Object* coins, Object* itemId, Object* newQuest) {}

    // Where the tracker leads into a dungeon; replaces the cell before.
    virtual void placeGuideCell(const std::string& mission, const std::string& town, const std::string& picture) {}
};

}  // namespace Zelvan
