// Game time is stepped as fast as the machine can, but must not run away from servers, sockets, worker and downloads.
// They are all threads of this process, so they have done their work when every one of them waits for something.
#pragma once

#include <map>

namespace play {

class OtherThreads {
public:
    OtherThreads();  // on the game's thread, before it starts any other
    void waitUntilIdle();

private:
    using Work = std::map<int, long long>;  // by thread: its time on the processor

    void findThreads();
    bool areWaiting(Work& work);

    const int folder_;
    unsigned long links_ = 0;
    std::map<int, int> doings_;  // by thread: the file that tells; none for those of the Java VM, GL and the sound
    Work whenIdle_;
};

}  // namespace play
