// The monsters of a dungeon: each roams about its home, and chases the player when he comes near.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Rect.h"

#include <map>

namespace Zelvan {

class ZVRoleSprite;

// Whether the two figures run into each other. Their edges don't count, but a small monster reaches farther.
bool inContact(const Rect& role, const Rect& monster);

class Monsters {
public:
    void add(int id, const Point& home) { homes_[id] = home; }
    void remove(int id) { homes_.erase(id); }
    bool has(int id) const { return homes_.contains(id); }

    // Moves them on. Answers the monster that has caught the player, which then stands like him; else 0.
    int patrol(ZVRoleSprite* player, float seconds, bool mayCatch);

private:
    std::map<int, Point> homes_;  // by id
    float sinceRoaming_ = 0;
};

}  // namespace Zelvan
