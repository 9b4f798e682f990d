// Frame animations as effects, of sheets named with ".plist". They take so many seconds; 0 = 24 frames a second.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Point.h"

#include <functional>
#include <string>

namespace engine {
class Animate;
class Node;
class Sprite;
}  // namespace engine

namespace Zelvan {

// On a sprite of its own, which then goes; answers how long it takes. Without frames `then` runs at once.
float playOnce(Node* parent, const std::string& plist, const Point& at, float seconds = 0,
               std::function<void()> then = {});
struct EffectLook {
    Point anchor{0.5f, 0.5f};
    float scale = 1;
    bool mirrored = false;
    int zOrder = 0;
    float delay = 0, seconds = 0;  // the delay counts for the answer too
};
float playOnce(Node* parent, const std::string& plist, const Point& at, const EffectLook& look,
               std::function<void()> then = {});
// Again and again; false without frames.
bool playLoop(Sprite* sprite, const std::string& plist, float seconds = 0);

// One round of the bubble over somebody who waits to be touched; null without its pictures.
Animate* beckoningBubble();

}  // namespace Zelvan
