// What the player wants of a figure that he touches, and what happens when he has got there.
#pragma once

#include "engine/geometry/Point.h"
#include "scene/walking/AfterMove.h"

namespace Zelvan {

class ZVRoleSprite;
class ZVScene;
class ZVSpriteTouch;

struct Errand {
    Point goal;
    AFTER_MOVE_DATA onArrival;
};

// An NPC is asked at once what he offers, so that the answer is there when the player is.
Errand beginErrand(ZVScene& scene, ZVSpriteTouch& touched);
void finishErrand(ZVRoleSprite& figure);
// The player has chosen to go elsewhere: his arrival must not take that window's place.
void dropErrand();

}  // namespace Zelvan
