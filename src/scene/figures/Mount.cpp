/*
 * Keeps the mount under a rider: its sprite, its current action and its trail. choose() settles
 * the id, bringTo() then looks up the file name and makes the sprite, and play() sets the action
 * that riderAction(), turn() and align() read. Without an action the rider acts as on foot, and
 * the other two do nothing.
 */
#include "scene/figures/Mount.h"

#include "UI/widgets/ZVUIBase.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Animate.h"
#include "engine/actions/RepeatForever.h"
#include "engine/platform/Log.h"
#include "scene/figures/FrameMetrics.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
constexpr int nodeTag = 10001;
constexpr int drawnBackwards = 1094, waitsForRider = 1196, snowWolf = 1603;
constexpr float trailSlowness = 1.8f;

// These are drawn into the rider's own frames.
bool hasNoFrames(int id) {
    return id == waitsForRider || id == snowWolf || id == 1055 || id == 1646;
}
}  // namespace

float Mount::timeRatio() const {
    if (file_.empty()) return 1;
    if (file_ == "png_res_坐骑_祥云") return 0.85f;
    return file_ == "png_res_坐骑_飞剑" ? 0.76f : 0.7f;
}

bool Mount::choose(int id) {
    if (id == id_) return false;
    id_ = id;
    trail_ = id == snowWolf ? ZVRoleHelper::_instance()->createAnimationWithPlistNew("特效_雪狼特效.plist") : nullptr;
    // 1.8 times the delay: frames of 1/24 s last 0.075 s.
    if (trail_) trail_->setDelay(trail_->getDelay() * trailSlowness);
    // Id 0 takes the sprite away here; on a change from one mount to another the old sprite stays
    // until bringTo() replaces it.
    if (id == 0 && node_ && action_) leave();
    return id != 0 && (id != snowWolf || trail_) && worldDict(key::map_mounts);
}

void Mount::leave() {
    node_->removeFromParent();
    node_ = nullptr;
    action_ = nullptr;
    file_.clear();
}

void Mount::bringTo(Node* rider, float scale) {
    file_ = textOf(worldDict(key::map_mounts), std::to_string(id_));
    log("transport_plist:%s", file_.c_str());
    if (file_.empty()) return;
    rider->removeChild(node_);
    node_ = ZVUIBase::object();
    node_->setFlipX(id_ != drawnBackwards);
    node_->setScale(scale);
    rider->addChild(node_, -1, nodeTag);
}

void Mount::play(STAction* action, bool isRiderComplete) {
    if (!node_ || (id_ == waitsForRider && !(action && isRiderComplete))) return;
    if (hasNoFrames(id_)) {
        // The action is kept though nothing is drawn, because riderAction() and align() still need
        // what it says.
        action_ = action;
        node_->stopAllActions();
        return node_->setDisplayFrame(nullptr);
    }
    if (!action || !action->getAnimation()) return;
    // Starting the same animation again would make it jump back to its first frame. A sprite fresh
    // from bringTo() runs nothing yet, so it starts even if action_ still has that animation.
    if (action_ && action_->getAnimation() == action->getAnimation() && node_->actionCount() > 0) return;
    action_ = action;
    node_->stopAllActions();
    node_->run(RepeatForever::create(action->cycle(true)));
}

std::string Mount::riderAction(const std::string& onFoot, const std::string& riding) const {
    if (!isRidden() || !action_ || action_->getRoleAction().empty()) return onFoot;
    return action_->getRoleAction() == "ride" ? riding : action_->getRoleAction();
}

void Mount::turn(bool right) {
    if (!isRidden() || !action_) return;
    // Frames that look left (face 0) are mirrored to go right, those that look right to go left.
    const bool isMirrored = right != (action_->getFace() != 0);
    node_->setFlipX(id_ == drawnBackwards ? !isMirrored : isMirrored);
}

void Mount::align(bool facesRight, Node* shadow) {
    const auto metrics = isRidden() && action_ ? FrameMetrics::of(action_->getParame()) : std::nullopt;
    if (!metrics) return;
    // Set before the anchor, which depends on it: feet at 0.3 are at 0.7 in a mirrored frame.
    if (metrics->face) action_->setFace(*metrics->face);
    node_->setAnchorPoint(metrics->anchor(facesRight != (action_->getFace() != 0)));
    metrics->layShadow(shadow, -metrics->size.height * metrics->feet.y);
}

}  // namespace Zelvan
