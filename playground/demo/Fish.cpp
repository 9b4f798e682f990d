#include "playground/demo/Fish.h"

#include "playground/demo/Pictures.h"

#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Random.h"

#include <cmath>

using namespace engine;

namespace {
constexpr float pixelsPerSecond = 160, jumpSeconds = 0.25f, edge = 80, pondHeight = 360;

Point somewhere() {
    const Size window = Director::getWindowSize();
    const auto between = [](float low, float high) { return low + (high - low) * float(Random::any() % 1000) / 1000; };
    return {between(edge, window.width - edge), between(edge, pondHeight)};
}
}  // namespace

Fish::Fish(CallAction* caught) : caught_(caught) {
    setTexture(fishPicture(96, 48));
    setPictureRect({0, 0, 96, 48});
    setColor({255, 140, 40});
}

void Fish::onEnter() {
    Sprite::onEnter();
    TouchDispatcher::add(this, 0, true);
    swim();
}

void Fish::onExit() {
    TouchDispatcher::remove(this);
    Sprite::onExit();
}

bool Fish::touchBegan(Touch* touch) {
    if (!Rect({}, getContentSize()).contains(toLocal(touch))) return false;
    caught_->execute();
    stopAllActions();
    run(Sequence::create({MoveTo::create(jumpSeconds, somewhere()), call(this, &Fish::swim)}));
    return true;
}

void Fish::swim() {
    const Point goal = somewhere();
    const float way = std::hypot(goal.x - getX(), goal.y - getY());
    setFlipX(goal.x < getX());
    run(Sequence::create({MoveTo::create(way / pixelsPerSecond, goal), call(this, &Fish::swim)}));
}
