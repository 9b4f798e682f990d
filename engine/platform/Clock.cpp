#include "engine/platform/Clock.h"

#include <atomic>
#include <cmath>
#include <mutex>

namespace engine {

namespace {
std::atomic<bool> stands{false};
std::atomic<long long> shown{0};

std::mutex mutex;
long long start = 0;  // microseconds
double steps = 0;     // seconds since the start: kept whole, so that thirty steps of 1/30 are one second

long long microsecondsOf(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return time.tv_sec * 1'000'000LL + time.tv_nsec / 1000;
}

// The phone's clock at the first look, and what has passed since, its sleep included: whoever sets the clock meanwhile
// neither ends nor prolongs a wait.
long long realTime() {
    static const long long boot = microsecondsOf(CLOCK_REALTIME) - microsecondsOf(CLOCK_BOOTTIME);
    return boot + microsecondsOf(CLOCK_BOOTTIME);
}

void standAt(long long microseconds) {
    start = microseconds;
    steps = 0;
    shown = microseconds;
    stands = true;
}
}  // namespace

long long Clock::seconds() {
    return microseconds() / 1000000;
}
long long Clock::microseconds() {
    return stands ? shown.load() : realTime();
}

std::tm Clock::local(long long seconds) {
    const std::time_t time = seconds;
    std::tm fields{};
    localtime_r(&time, &fields);
    return fields;
}

long long Clock::fromLocal(std::tm fields) {
    fields.tm_isdst = -1;
    return std::mktime(&fields);
}

void Clock::step(double seconds) {
    std::lock_guard lock(mutex);
    if (!stands) standAt(realTime());
    steps += seconds;
    shown = start + std::llround(steps * 1e6);
}

void Clock::set(long long microseconds) {
    std::lock_guard lock(mutex);
    standAt(microseconds);
}

void Clock::runFreely() {
    stands = false;
}

}  // namespace engine
