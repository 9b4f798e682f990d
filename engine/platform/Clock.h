// The one source of time for frames, stopwatches and files. It starts with the phone's clock and runs on evenly. Tests
// step it.
#pragma once

#include <ctime>

namespace engine {

class Clock {
public:
    static long long seconds();       // since 1970
    static long long microseconds();  // since 1970
    // Calendar fields in local time, both ways, daylight saving included.
    static std::tm local(long long seconds);
    static long long fromLocal(std::tm fields);

    // Tests: the clock stands from now on and moves only by steps; Director::frame does both.
    static void step(double seconds);
    static void set(long long microseconds);
    static void runFreely();
};

}  // namespace engine
