// The phone on which a play is played, with servers of its own. Its time passes only frame by frame.
#pragma once

#include "engine/geometry/Point.h"
#include "playground/play/Findings.h"
#include "playground/play/OtherThreads.h"
#include "playground/play/Servers.h"
#include "playground/play/Stopwatch.h"

#include <functional>

namespace play {

class Phone {
public:
    static constexpr float frameSeconds = 1 / 30.0f;

    Phone(const std::string& folder, Findings& findings);

    Servers& servers() { return servers_; }
    Stopwatch& stopwatch() { return stopwatch_; }
    void setSize(int width, int height);  // before the start or a login: what stands is not laid out again
    void resetSize();
    void start();      // the servers, and the game unless it runs
    void switchOff();  // game and servers save what they want to keep
    bool isStarted() const { return isStarted_; }
    bool isInTown() const;

    void frame();
    long frames() const { return frames_; }
    void wait(double seconds);
    bool waitUntil(const std::function<bool()>& holds, double longest);
    void shoot(const std::string& path);  // takes a frame; the others are not drawn

    // Places are the scene's, y up. Each phase takes a frame.
    void touch(int phase, const engine::Point& place, int finger = 0);
    engine::Point lastTouch() const { return lastTouch_; }
    std::function<void()> beforeTouch, beforeRelease, afterRelease, afterFrame;
    void slide(const engine::Point& from, const engine::Point& to);  // a finger that is down already

    void leaveFor(double seconds);  // to the background and back
    void loseGraphics();
    void runLowOnMemory();
    void pressPractice();
    void logIn(const std::string& partnersUser);  // "": out, as by the partner's own page

private:
    void makeSurface();

    OtherThreads threads_;
    Findings& findings_;
    Servers servers_;
    Stopwatch stopwatch_;
    int width_, height_;
    const int firstWidth_, firstHeight_;
    engine::Point lastTouch_;
    long frames_ = 0;
    bool isStarted_ = false, isDrawn_ = false;
};

}  // namespace play
