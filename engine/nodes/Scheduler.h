// Timers on any object. They do not hold their target and end when it dies; a node's own stand in Node.
#pragma once

#include "engine/objects/Call.h"

namespace engine {

class Scheduler {
public:
    // The first call comes one interval from now, 0 = in every frame from the next one on. For a member that is already
    // scheduled only the interval changes; the time gone by counts on.
    static void schedule(CallDt member, Object* target, float seconds, bool paused = false);
    // One call after the delay; always starts anew.
    static void scheduleOnce(CallDt member, Object* target, float delay, bool paused = false);
    static void unschedule(CallDt member, Object* target);
    static void unscheduleAll(Object* target);
    static void pause(Object* target);
    static void resume(Object* target);

private:
    friend class Director;
    static void beginFrame();  // what is scheduled from here on waits for the next frame
    static void tick(float dt);
    static void forgetNodes();
};

}  // namespace engine
