#include "game/dice/DiceWorld.h"

#include "core/Random.h"
#include "engine/physics/PhysicsShapes.h"

#include <box2d/box2d.h>

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float gravity = 6;
constexpr float leastKick = 0.7f;
constexpr float longestStep = 1 / 15.0f;  // in a longer one the dice would pass through the bowl
constexpr int velocityIterations = 8, positionIterations = 1;
constexpr float degreesPerRadian = 57.29578f;

b2Vec2 metresOf(const Point& pixels) {
    return {pixels.x / PhysicsShapes::pixelsPerMetre, pixels.y / PhysicsShapes::pixelsPerMetre};
}

float randomKick(float spread) {
    const float strength = float(random01()) * spread + leastKick;
    return random01() > 0.5 ? strength : -strength;
}
}  // namespace

DiceWorld::DiceWorld(const Size& area, const Point& bowl) : world_(std::make_unique<b2World>(b2Vec2(0, 0))) {
    world_->SetContinuousPhysics(true);
    addBorders(area);
    PhysicsShapes shapes;
    shapes.addShapesWithFile("body_rollcake_ipad.plist");
    shapes.addFixturesToBody(addBody(false, bowl), "edge");
    for (b2Body*& die : dice_) {
        die = addBody(true, {});
        shapes.addFixturesToBody(die, "cell");
    }
}

DiceWorld::~DiceWorld() = default;

b2Body* DiceWorld::addBody(bool moves, const Point& place) {
    b2BodyDef body;
    body.type = moves ? b2_dynamicBody : b2_staticBody;
    body.position = metresOf(place);
    body.allowSleep = !moves;
    return world_->CreateBody(&body);
}

void DiceWorld::addBorders(const Size& area) {
    b2Body* ground = addBody(false, {});
    const Point corners[] = {{0, 0}, {0, area.height}, {area.width, area.height}, {area.width, 0}, {0, 0}};
    for (std::size_t i = 1; i < std::size(corners); ++i) {
        b2EdgeShape border;
        border.SetTwoSided(metresOf(corners[i - 1]), metresOf(corners[i]));
        ground->CreateFixture(&border, 0);
    }
}

void DiceWorld::setGravity(bool on) {
    world_->SetGravity({0, on ? -gravity : 0});
}

// At the world's origin, far from every die, so that it spins too.
void DiceWorld::kick(float spread) {
    for (b2Body* body = world_->GetBodyList(); body; body = body->GetNext()) {
        const b2Vec2 impulse{randomKick(spread), randomKick(spread)};
        body->ApplyLinearImpulse(impulse, {0, 0}, true);
    }
}

void DiceWorld::step(float seconds) {
    world_->Step(std::min(seconds, longestStep), velocityIterations, positionIterations);
}

void DiceWorld::put(int die, const Point& place) {
    dice_[die]->SetTransform(metresOf(place), dice_[die]->GetAngle());
}

Point DiceWorld::placeOf(int die) const {
    const b2Vec2 place = dice_[die]->GetPosition();
    return Point(place.x, place.y) * PhysicsShapes::pixelsPerMetre;
}

float DiceWorld::rotationOf(int die) const {
    return -degreesPerRadian * dice_[die]->GetAngle();
}

}  // namespace Zelvan
