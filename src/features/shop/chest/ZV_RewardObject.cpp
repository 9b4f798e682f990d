#include "features/shop/chest/ZV_RewardObject.h"

#include "UI/Build.h"
#include "core/Callbacks.h"
#include "core/Random.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/BezierTo.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/actions/changes/ScaleTo.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr const char* frames[] = {"天降宝箱_铜钱.png", "天降宝箱_声望.png", "天降宝箱_阅历.png", "天降宝箱_体力.png",
                                  "天降宝箱_仙令.png"};
constexpr float tickSeconds = 0.2f, hopSeconds = 0.3f, growSeconds = 0.075f, restSeconds = 2, fadeSeconds = 1;
constexpr float vanishingHeight = 200;
constexpr int mostCountedSingly = 10, ticks = 5;

std::string counterText(long long amount) {
    return formatText("+%lld", amount);
}

IntervalAction* hop(const Point& from, const Point& to, float top) {
    const Point pull((from.x + to.x) / 2, top);
    return BezierTo::create(hopSeconds, pull, pull, to);
}
}  // namespace

ZV_RewardObject* ZV_RewardObject::get_reward_object(int type, long long total) {
    return autoreleased(new ZV_RewardObject(type, total));
}

ZV_RewardObject::ZV_RewardObject(int type, long long total) : total_(total) {
    ZV_RewardObject::config();
    const char* frame = itemAt(frames, type);
    if (!frame) return;
    Size size = place(picture("ui_login_sign", frame), bottomLeft, 0, 0, this)->getContentSize();
    if (total > 0) {
        // As wide as it will be at the end.
        counter_ = place(label(counterText(total), 21, {0, 0, 0}), centerLeft, size.width, size.height / 2, this);
        size.width += counter_->getContentSize().width;
        counter_->setString(counterText(0));
    }
    setContentSize(size);
}

void ZV_RewardObject::config() {
    setConstants({{"reward_jump_offset", 3}});
}

void ZV_RewardObject::play_reward_animation() {
    if (!counter_) return;
    schedule(&ZV_RewardObject::update_reward_text, tickSeconds);
    const Point home = getPosition(), up = home + Point(0, getFloatConfig("reward_jump_offset"));
    run(RepeatForever::create(
        Sequence::create({MoveTo::create(tickSeconds / 2, up), MoveTo::create(tickSeconds / 2, home)})));
}

void ZV_RewardObject::update_reward_text(float) {
    shown_ = std::min(shown_ + (total_ <= mostCountedSingly ? 1 : total_ / ticks), total_);
    counter_->setString(counterText(shown_));
    if (shown_ < total_) return;
    unschedule(&ZV_RewardObject::update_reward_text);
    stopAllActions();
}

// The bounces have a quarter and an eighth of the flight's width and height.
void ZV_RewardObject::flyTo(const Point& ground, float arc) {
    const Point start = getPosition();
    const float width = ground.x - start.x, height = start.y + arc - ground.y;
    const Point second = ground + Point(width / 4, 0), rest = second + Point(width / 8, 0);
    const float size = 0.6f + 0.1f * float(int(random01() * 3));
    setScale(0);
    run(Sequence::create({
        Spawn::create({hop(start, ground, start.y + arc), ScaleTo::create(growSeconds, size)}),
        hop(ground, second, ground.y + height / 4),
        hop(second, rest, ground.y + height / 8),
        Delay::create(restSeconds),
        Spawn::create({MoveTo::create(fadeSeconds, {rest.x, vanishingHeight}), FadeOut::create(fadeSeconds)}),
        callClosure([this] { removeFromParent(); }),
    }));
}

}  // namespace Zelvan
