// The random player. He makes up lines of a play, and likes best what he has not touched yet. A hasty one doesn't wait
// for answers.
#pragma once

#include "playground/play/Actor.h"
#include "playground/play/Dice.h"
#include "playground/play/Truth.h"

namespace play {

class Wanderer {
public:
    // Every so often he follows a part of the play again, when he has strayed from all that it showed.
    Wanderer(Phone& phone, Actor& actor, Findings& findings, const std::vector<Line>& play);

    void noteWhereThePlayIs(const Line& line);
    void setOut(unsigned seed, bool isHasty, bool checksTruth);
    void act();
    bool isStuck();  // no touch has changed the screen for long, and none does now
    const std::string& lastEffective() const { return lastEffective_; }  // the act that changed it last

private:
    using Things = std::vector<const Shown*>;

    void perform(const std::string& text);
    void hurry();
    void findWayBack();
    std::string typing();
    std::string gesture(const Screen& screen);
    engine::Point aim(const Screen& screen);
    const Shown& leastTouched(const Things& things);
    engine::Point spotIn(const engine::Rect& place);
    engine::Point anywhere();
    void watchScreen(const std::string& act);

    Phone& phone_;
    Actor& actor_;
    Findings& findings_;
    std::vector<Line> way_;
    Dice dice_{0};
    std::set<std::string> home_;  // the panels and scenes of the play
    std::map<std::string, int> touches_;
    std::string lastSeen_, lastEffective_;
    long lastChange_ = 0;  // frame
    int actsAway_ = 0;
    bool isHasty_ = false, checksTruth_ = false;
    Truth truth_;
};

}  // namespace play
