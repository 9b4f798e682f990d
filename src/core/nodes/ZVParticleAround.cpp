/*
 * Decorates a node with two star particles, each repeating its own path for as long as it stays.
 * The public methods differ in the path: an ellipse, a box, or lines along the top and bottom.
 * Each that draws first clears the old decoration, then hands start points and actions to
 * addSpark. Start and path are in the node's own space, because the sparks are its children.
 */
#include "core/nodes/ZVParticleAround.h"

#include "core/Screen.h"
#include "core/nodes/ZVRotateAround.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/ParticleSystem.h"

#include <cmath>

namespace Zelvan {

namespace {
// Both sparks carry this tag and removal goes by it alone, so no other child of a decorated node
// may use it.
constexpr int sparkTag = -397694;

void addSpark(Node* node, const Point& start, IntervalAction* round) {
    ParticleSystem* spark = ParticleSystem::fromFile("particles_star.plist");
    // Without the particle file the node simply stays undecorated.
    if (!spark) return;
    spark->setAnchorPoint({0.5f, 0.5f});
    spark->setScale(1 / uiScale());
    spark->setPosition(start);
    node->addChild(spark, node->getZOrder() + 1, sparkTag);
    spark->run(RepeatForever::create(round));
}
}  // namespace

void ZVParticleAround::addRoundCircle(Node* node, float insetX, float insetY) {
    if (!node) return;
    const Size box = node->getContentSize();
    // The inset comes off on both sides: a node of 200 by 100 with insets 10 and 5 gets an ellipse
    // of 180 by 90.
    addRoundCircle(node, Point(box.width / 2, box.height / 2), Size(box.width - 2 * insetX, box.height - 2 * insetY));
}

void ZVParticleAround::addRoundCircle(Node* node, const Point& centre, const Size& size) {
    if (!node) return;
    removeParticleAround(node);
    // Larger ellipses take longer: 180 by 90 in a window 960 wide gives 270 * 12 / 960 = 3.375,
    // times the UI scale.
    const float period = (size.width + size.height) * 12 / Director::getWindowSize().width * uiScale();
    // One spark turns clockwise, the other the opposite way and slower, as it covers 300 degrees
    // in the same time. Its round does not close, but ZVRotateAround takes the angle anew at each
    // start and goes on from there.
    for (const float degrees : {360.0f, -300.0f})
        addSpark(node, Point(centre.x, size.height), ZVRotateAround::create(period, centre, size, degrees));
}

void ZVParticleAround::addBoxedCircle(Node* node, const Point& centre, const Size& size) {
    if (!node) return;
    removeParticleAround(node);
    const float left = centre.x - size.width / 2, right = centre.x + size.width / 2;
    const float bottom = centre.y - size.height / 2, top = centre.y + size.height / 2;
    const Size window = Director::getWindowSize();
    // The time follows the share of the window: half its width takes 3.5 before scaling. The
    // absolute value keeps it from going negative when the size is.
    const float across = std::abs(size.width) * 7 / window.width * uiScale();
    const float down = std::abs(size.height) * 7 / window.height * uiScale();
    const Point middle(left, centre.y);

    // Clockwise from the top left corner. This path and the next end where they begin, so
    // repeating them shows no jump.
    addSpark(node, {left, top},
             Sequence::create({MoveTo::create(across, {right, top}), MoveTo::create(down, {right, bottom}),
                               MoveTo::create(across, {left, bottom}), MoveTo::create(down, {left, top})}));
    addSpark(node, middle,
             Sequence::create({MoveTo::create(across / 2, {left, bottom}), MoveTo::create(down, {right, bottom}),
                               MoveTo::create(across, {right, top}), MoveTo::create(down, {left, top}),
                               MoveTo::create(across / 2, middle)}));
}

void ZVParticleAround::addTopBottomLineCircle(Node* node, float insetX, float insetY) {
    if (!node) return;
    removeParticleAround(node);
    constexpr float oneWay = 1.3f;
    const Size box = node->getContentSize();
    const auto addLine = [node](const Point& from, const Point& to) {
        addSpark(node, from, Sequence::create({MoveTo::create(oneWay, to), MoveTo::create(oneWay, from)}));
    };
    // The upper spark starts on the left and the lower one on the right, so they run in opposite
    // directions, 2.6 for there and back.
    addLine({insetX, box.height - insetY}, {box.width - insetX, box.height - insetY});
    addLine({box.width - insetX, insetY}, {insetX, insetY});
}

// Loops because a decoration leaves two children with the same tag. A null node ends it at once.
void ZVParticleAround::removeParticleAround(Node* node) {
    while (Node* spark = node ? node->childByTag(sparkTag) : nullptr) node->removeChild(spark);
}

}  // namespace Zelvan
