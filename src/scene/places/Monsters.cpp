/*
 * Moves a dungeon's monsters and tells when one has caught the player. Each call to patrol() goes
 * through the homes in order of id: contact is tested first and ends the call, then a player near
 * the home is chased, and otherwise the monster may stroll. Homes stay fixed while figures are
 * looked up anew by id, so one without a figure is passed over.
 */
#include "scene/places/Monsters.h"

#include "engine/nodes/Director.h"
#include "engine/platform/Random.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float roamSeconds = 5;
constexpr float roamShare = 1 / 5.0f, alertShare = 1 / 2.0f;  // of the window, around a monster's home
constexpr float edgeShare = 0.15f, muchLarger = 1.3f, leastInset = 5;

// Takes dx and dy off both sides: a width of 100 with dx 15 leaves 70. A negative value widens the
// figure instead.
Rect inset(const Rect& figure, float dx, float dy) {
    const Size size = figure.size;
    if (size.width - dx <= leastInset) dx = leastInset;
    if (size.height - dy <= leastInset) dy = leastInset;
    return {figure.origin.x + dx, figure.origin.y + dy, size.width - 2 * dx, size.height - 2 * dy};
}

// The area is centred on the home: a share of 1/5 in a window 1000 wide gives 200, or 100 to
// either side.
Rect around(const Point& home, float share) {
    const Size window = Director::getWindowSize(), area(window.width * share, window.height * share);
    return {home - Point(area.width, area.height) * 0.5f, area};
}

Point anywhereIn(const Rect& area) {
    // The lower bound of 1 keeps the remainder from dividing by zero when the area is less than
    // one unit long.
    const auto upTo = [](float length) { return float(Random::any() % std::max(1L, long(length))); };
    return area.origin + Point(upTo(area.size.width), upTo(area.size.height));
}

// Not as the role layer's walk: that would take away the fight which a tap has promised, or begin it from afar.
void stroll(ZVRoleSprite* monster, const Point& goal) {
    walkTo(monster, goal, [] {});
}

void halt(ZVRoleSprite* figure) {
    figure->stopAllActions();
    figure->setStand(figure->getRunningDir());
}
}  // namespace

bool inContact(const Rect& role, const Rect& monster) {
    // Against a role of 100, a monster of 50 is much smaller (65 < 100) and grows by 7.5 on each
    // side; one of 80 (104) shrinks by 12.
    const auto edge = [](float own, float roles) { return (muchLarger * own < roles ? -edgeShare : edgeShare) * own; };
    const Size his = role.size, its = monster.size;
    return inset(role, edgeShare * his.height, edgeShare * his.width)
        .intersects(inset(monster, edge(its.height, his.height), edge(its.width, his.width)));
}

int Monsters::patrol(ZVRoleSprite* player, float seconds, bool mayCatch) {
    sinceRoaming_ += seconds;
    for (const auto& [id, home] : homes_) {
        ZVRoleSprite* monster = npcById(id);
        if (!monster) continue;
        if (mayCatch && inContact(player->getSpriteRect(), monster->getSpriteRect())) {
            halt(player);
            halt(monster);
            sinceRoaming_ = 0;
            return id;
        }
        if (around(home, alertShare).contains(player->getPosition())) {
            // Begun afresh on each call, so that the chase follows the player as he moves.
            monster->stopAllActions();
            stroll(monster, player->getPosition());
        } else if (sinceRoaming_ >= roamSeconds) {
            sinceRoaming_ -= roamSeconds;
            stroll(monster, anywhereIn(around(home, roamShare)));
        }
    }
    return 0;
}

}  // namespace Zelvan
