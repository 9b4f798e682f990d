// What a walk is for: the role layer sees to it on arrival.
#pragma once

#include "core/Names.h"

namespace engine {
class Object;
}

namespace Zelvan {

enum AFTER_MOVE_ {
    afterMoveNothing = 0,
    afterMoveWalkOn = 1,  // on the spot
    afterMoveTalk = 2,
    afterMoveFight = 3,  // is the monster's errand, not the walker's
    afterMoveDungeon = 4,
    afterMoveHeroDungeon = 5,
    afterMoveRealmEntrance = 6,
    afterMoveRealmActivities = 7
};

struct AFTER_MOVE_DATA {
    AFTER_MOVE_ action = afterMoveNothing;
    Object* object = nullptr;  // the figure whose errand counts on arrival; null: the walker
};

}  // namespace Zelvan
