// Game time is stepped as fast as the machine can, but must not run away from servers, sockets, worker and downloads.
// They are all threads of this process, so they have done their work when every one of them waits for something.
#pragma once

#include <map>
#include <set>

namespace play {

class OtherThreads {
public:
    OtherThreads();  // on the game's thread, before it starts any other
    void waitUntilIdle();

private:
    using Turns = std::map<int, long>;  // by thread: how often it has left the processor
    bool areWaiting(Turns& turns);

    std::set<int> foreign_;  // of the Java VM, of GL and of the sound
    Turns whenIdle_;
};

}  // namespace play
