/*
 * Measures the time since a start kept in microseconds; a reading leaves that start in place, so
 * intervals add up.
 */
#include "core/ZVTimeCounter.h"

#include "engine/platform/Clock.h"

namespace Zelvan {

void ZVTimeCounter::start() {
    start_ = Clock::microseconds();
    running_ = true;
}

void ZVTimeCounter::stop() {
    start_ = 0;
    running_ = false;
}

void ZVTimeCounter::restart() {
    stop();
    start();
}

void ZVTimeCounter::intercept() {
    lap_ = Clock::microseconds();
    running_ = false;
}

float ZVTimeCounter::getInterval() {
    intercept();
    if (lap_ < start_) start_ = 0;  // the clock was set back: any time may have passed
    // Divided as a double, then narrowed: 2500000 microseconds give 2.5.
    interval_ = static_cast<float>(static_cast<double>(lap_ - start_) / 1e6);
    resume();
    return interval_;
}

}  // namespace Zelvan
