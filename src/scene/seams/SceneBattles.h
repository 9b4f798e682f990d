// Battles and their windows, as the scenes see them. A dungeon skips the step of whatever is not there: without a
// stage the report alone tells who won.
#pragma once

#include "core/Provided.h"

#include <functional>
#include <string>

namespace engine {
class Node;
}  // namespace engine

namespace Zelvan {

// SceneBattles::provide(…) when the battle's panels are registered.
class SceneBattles : public Provided<SceneBattles> {
public:
    // The battle's music in place of the scene's, and back.
    virtual void effect_battle_beg() = 0;
    virtual void effect_battle_end() = 0;
    virtual void effect_ink_marks(std::function<void()> then) = 0;
    // A recorded battle, named with its ".bin". When it plays, its end calls the dungeon's playCustomNextDrama.
    virtual bool play_war(const std::string& file) = 0;
    // Autoreleased. A touch on it calls the dungeon's showBackIconTimer and openCollectDialog.
    virtual Node* makeAwardBox() = 0;

protected:
    ~SceneBattles() = default;
};

// panel::fightStage. When it closes, it calls the dungeon's exitFightScene.
class DungeonStage {
public:
    virtual void set_war_result(Dictionary* report) = 0;
    virtual void set_result_mission(Dictionary* experience, Dictionary* items) = 0;
    virtual bool getWinnerIsMine() const = 0;
    virtual void fight_start() = 0;

protected:
    ~DungeonStage() = default;
};

// panel::missionRatingWindows. When it closes, it calls the dungeon's addBaoXiang.
class RatingWindow {
public:
    virtual void setAttackLevel(int marks) = 0;
    virtual void setDefenseLevel(int marks) = 0;
    virtual void setTotalScore(int score, int stars) = 0;
    virtual void addRoleCell(const std::string& name, int experience, int skill) = 0;

protected:
    ~RatingWindow() = default;
};

// panel::collectWindows. When it closes, it picks the award up and calls the dungeon's exitInstanceDungeon.
class LootWindow {
public:
    virtual void setCoinCell(int index, int coins) = 0;
    virtual void setIngotCell(int index, int ingots) = 0;
    virtual void setItemCell(int index, int itemId, int number) = 0;

protected:
    ~LootWindow() = default;
};

}  // namespace Zelvan
