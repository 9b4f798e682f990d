// One life of the game under a play: its lines, then the random player's acts.
#pragma once

#include "playground/play/Purse.h"
#include "playground/play/Trials.h"
#include "playground/play/Wanderer.h"

namespace play {

struct Orders {
    std::vector<std::string> plays;  // their files; several only for the rounds
    std::string trial;               // one of those that playground/README.md names, or none
    std::string output;              // the paths of pictures and findings begin with it
    bool isNew = false;
    int acts = 0;  // of the random player
    unsigned seed = 0;
    bool lies = false;
    bool lag = false;
    bool hasty = false;
    bool fluent = false;
};

class Performance {
public:
    enum Result { passed = 0, failed = 1, wantsRestart = 75 };  // the status of the process

    explicit Performance(const Orders& orders);
    Result run();
    void tellWhere() const;

private:
    // Where it goes on after a restart, which is another process on the same phone.
    struct Bookmark {
        std::size_t line = 0;
        int act = 0;
        long long time = 0;
    };

    void prepare();
    Result followPlay();
    void performTimed(const Line& line);
    Result standTrial();
    Result wander();
    bool isJudge() const;
    void showPurse();
    void judgePurse();
    Result restart();

    const Orders orders_;
    const std::vector<Line> lines_;
    Findings findings_;
    Phone phone_;
    Actor actor_;
    Wanderer wanderer_;
    Trials trials_;
    Purse purse_;
    std::vector<std::vector<Line>> round_;
    Bookmark at_;
};

}  // namespace play
