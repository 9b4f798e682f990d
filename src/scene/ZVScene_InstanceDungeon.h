// A dungeon. What replies tell it is here; monsters, fights and awards are still to come.
#pragma once

#include "scene/ZVScene.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVScene_InstanceDungeon : public ZVScene {
public:
    static constexpr ZVSceneType kind = sceneInstanceDungeon;

    void fightMonster(int monsterId) {}
    virtual void enterFightScene(Dictionary* result) {}
    virtual void openMissionRatingDialog(Dictionary* reply) {}
    // Both keep what they get.
    virtual void setAwardDict(Dictionary* award) {}
    virtual void setRoleList(Dictionary* roles) {}
};

}  // namespace Zelvan
