#include "UI/text/ZV_UICDTime.h"

#include "core/Text.h"
#include "engine/actions/CallAction.h"
#include "engine/platform/Clock.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr long long second = 1000000;
}

ZV_UICDTime::ZV_UICDTime() : Label("", "Courier New", 21) {}

ZV_UICDTime::~ZV_UICDTime() = default;

ZV_UICDTime* ZV_UICDTime::object() {
    return autoreleased(new ZV_UICDTime);
}

void ZV_UICDTime::setTime(int seconds) {
    if (seconds < 0) return;
    stop();
    time_ = left_ = seconds;
}

void ZV_UICDTime::setCurTime(int seconds) {
    if (seconds >= 0) left_ = seconds;
}

void ZV_UICDTime::start() {
    if (left_ < 0) return;
    if (left_ == 0) {
        show(0);
        return emit();
    }
    stop();
    due_ = Clock::microseconds();
    update_time(0);
    counting_ = true;
    schedule(&ZV_UICDTime::update_time);
}

void ZV_UICDTime::stop() {
    counting_ = false;
    unschedule(&ZV_UICDTime::update_time);
}

void ZV_UICDTime::bind(CallAction* end) {
    end_ = end;
}

// In every frame: timers rest in the background and outside the scene, the player's waiting time doesn't.
void ZV_UICDTime::update_time(float) {
    const long long late = Clock::microseconds() - due_;
    if (late < 0) return;
    const long long missed = std::min(late / second, left_ + 1LL);
    due_ += (missed + 1) * second;
    left_ -= int(missed);
    if (left_ >= 0) return show(left_--);
    left_ = 0;
    stop();
    emit();
}

void ZV_UICDTime::show(int seconds) {
    setString(formatText("%s %02d:%02d:%02d", prefix_.c_str(), seconds / 3600 % 24, seconds / 60 % 60, seconds % 60));
}

void ZV_UICDTime::emit() {
    if (const Ref<CallAction> end = end_) end->execute();
}

// A removal with clean-up ended the timer.
void ZV_UICDTime::onEnter() {
    Label::onEnter();
    if (counting_) schedule(&ZV_UICDTime::update_time);
}

}  // namespace Zelvan
