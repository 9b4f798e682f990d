// The game thread's own time on the processor, frame by frame. Waiting doesn't count, nor do the servers.
#pragma once

#include <algorithm>
#include <ctime>
#include <utility>

namespace play {

class Stopwatch {
public:
    template <class Work>
    void run(Work work) {
        const double start = now();
        work();
        frame_ += now() - start;
    }
    void endFrame(bool counts) {
        const double taken = std::exchange(frame_, 0);
        if (counts) longest_ = std::max(longest_, taken);
    }
    double takeLongest() { return std::exchange(longest_, 0); }  // in seconds, since it was last taken

private:
    static double now() {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
    }

    double frame_ = 0, longest_ = 0;
};

}  // namespace play
