// A stopwatch.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"

namespace Zelvan {

class ZVTimeCounter : public Object {
public:
    void start();
    void stop();
    void restart();
    void intercept();  // takes the time and stands
    void resume() { running_ = true; }
    float getInterval();  // seconds since the start; goes on running
    virtual bool getRunning() const { return running_; }

private:
    long long start_ = 0, lap_ = 0;  // microseconds
    float interval_ = 0;
    bool running_ = false;
};

}  // namespace Zelvan
