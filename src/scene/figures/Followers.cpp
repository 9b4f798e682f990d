#include "scene/figures/Followers.h"

#include "core/Random.h"
#include "core/Screen.h"
#include "core/Tables.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "game/tables/GameRows.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>
#include <cmath>

namespace Zelvan {

namespace {
constexpr float noticingSeconds = 0.18f;  // until a follower sees that his leader has set out
constexpr float waitingSeconds = 0.1f;

float jitter(float range) {
    const float distance = range * float(random01());
    return distance * float(randomSign());
}

bool isStanding(const ZVRoleSprite& figure) {
    return figure.getCurrentAction() && figure.getCurrentAction()->getRoleState() == roleStanding;
}
}  // namespace

Followers::Followers(ZVRoleSprite& leader) : leader_(leader) {}
Followers::~Followers() = default;

void Followers::setPet(int petId) {
    pet_ = petId;
    removeAll("pet");
    if (petId == 0 || role_ != 0) return;
    const std::string file = textOf(gameTable("map_宠物.plist"), std::to_string(petId));
    if (!file.empty()) add(file, "pet");
}

void Followers::setRole(int roleId) {
    role_ = roleId;
    removeAll();
    if (roleId == 0) return setPet(pet_);
    const std::string sign = textOf(roleRow(roleId), "sign");
    if (!sign.empty()) add("role_" + sign, "role");
}

// From one in the line to the next, a little different each time.
Point Followers::drawStep() const {
    const float x = leader_.getFloatConfig("follower_x_off") + jitter(leader_.getFloatConfig("follower_x_var"));
    return {x, jitter(leader_.getFloatConfig("follower_y_var"))};
}

Point Followers::placeBehind(const Point& leaderAt, const Point& step, std::size_t slot) const {
    const float behind = leader_.getRunningDir() ? -1 : 1;
    return leaderAt + Point(step.x * behind * float(slot + 1), step.y);
}

void Followers::add(const std::string& file, const std::string& key) {
    ZVRoleLayer* layer = roleLayer();
    if (!layer) return;
    ZVRoleSprite* figure = ZVRoleHelper::getRole("", file);
    figure->setPosition(placeBehind(leader_.getPosition(), drawStep(), line_.size()));
    figure->setSymbol("shadow", underFeet, false);
    figure->setStand(leader_.getRunningDir());
    figure->setScale(figure->getScale() * uiScale());
    layer->addChild(figure, ZVRoleLayer::calcZOrderByPoint(figure->getPosition()));
    line_.push_back({figure, key});
}

void Followers::removeAll() {
    for (const Follower& follower : std::exchange(line_, {})) follower.figure->removeFromParent();
}

void Followers::removeAll(const std::string& key) {
    while (has(key)) removeOne(key);
}

void Followers::removeOne(const std::string& key) {
    const auto found = std::ranges::find(line_, key, &Follower::key);
    if (found == line_.end()) return;
    found->figure->removeFromParent();
    line_.erase(found);
}

bool Followers::has(const std::string& key) const {
    return std::ranges::find(line_, key, &Follower::key) != line_.end();
}

void Followers::follow(const WalkPath& path, float seconds, bool wasWalking) {
    if (path.empty() || line_.empty()) return;
    const Point goal = path.back(), step = drawStep();
    const float distance = std::abs(goal.x - leader_.getX()), ahead = leader_.getRunningDir() ? 1 : -1;
    const float gap = leader_.getFloatConfig("follower_x_off"), lane = leader_.getFloatConfig("follower_y_off");
    if (distance == 0) return;

    for (std::size_t slot = 0; slot < line_.size(); ++slot) {
        ZVRoleSprite& figure = *line_[slot].figure;
        const bool isNear = std::abs(goal.x - figure.getX()) < gap, isLevel = std::abs(goal.y - figure.getY()) < lane;
        if (isNear && isLevel && isStanding(figure)) continue;
        // He lets his leader get a gap ahead.
        const float headStart = isNear && !isLevel ? 0 : std::max(0.0f, gap - (leader_.getX() - figure.getX()) * ahead);
        WalkPath own = path;
        own.back() = placeBehind(goal, step, slot);
        figure.setWalk(own, weakCallObject(&leader_, &ZVRoleSprite::afterFollowerWalk, &figure),
                       headStart * seconds / distance + (wasWalking ? 0 : noticingSeconds));
        figure.setZOrder(ZVRoleLayer::calcZOrderByPoint(own.back()));
    }
}

void Followers::halt() {
    for (const Follower& follower : line_) {
        follower.figure->stopAllActions();
        follower.figure->setStand(leader_.getRunningDir());
    }
}

void Followers::arrive(Object* follower) {
    const auto found = std::ranges::find_if(line_, [=](const Follower& one) { return one.figure.get() == follower; });
    if (found == line_.end()) return;
    if (!leader_.getIsMainRunning()) return found->figure->setStand(leader_.getRunningDir());
    found->figure->run(Sequence::create(
        {Delay::create(waitingSeconds), weakCallObject(&leader_, &ZVRoleSprite::afterFollowerWalk, follower)}));
}

}  // namespace Zelvan
