// Harder ways through a play than once from top to bottom (playground/README.md). They end with a Failure.
#pragma once

#include "playground/play/Actor.h"
#include "playground/play/PhoneMemory.h"

namespace play {

class Trials {
public:
    using Lines = std::span<const Line>;

    Trials(Phone& phone, Actor& actor, Findings& findings);

    // The connection breaks wherever the play shows something new; after the next login the play begins again.
    void cutEverywhere(Lines play);
    // The game goes to the background there instead, resumes its session, and the play goes on.
    void pauseEverywhere(Lines play);
    // All panels ask anew for what they show, as after a deed whose answer was lost. The player notices nothing.
    void askEverywhere(Lines play);
    // Each request is refused once; then the player repeats his act, and must be able to go on.
    void refuseOnce(Lines play);
    // Some first answers never arrive. The game must ask again; what he has touched himself the player touches again.
    void loseAnswers(Lines play);
    // Before the answer to a question has come each touch leads to what it also leads to afterwards, or it waits.
    void slowDownEverywhere(Lines play);
    // The player leaves right after each deed, before the answer comes.
    void leaveEverywhere(Lines play);
    // All plays three times in this process: the third round must leave no more behind than the others.
    void goRounds(const std::vector<std::vector<Line>>& plays);

    const Line* line() const { return line_; }  // the one being performed

private:
    struct Remains {
        std::map<std::string, int> classes;  // their living objects
        int objects = 0;
        double bytes = 0;
    };

    bool follow(Lines play, const std::function<bool()>& stopsHere);
    void perform(const Line& line);
    std::set<std::string> questionsIn(Lines play);
    void goTo(const std::string& question, bool isSlow, Lines play);
    void touchAll(const std::string& question, Lines play);
    void compare(const std::string& question, const std::set<std::string>& early, const engine::Point& place,
                 Lines play);
    std::set<std::string> touchAt(const engine::Point& place);
    bool leavesDeed();
    bool interrupts(const std::string& how);
    bool wasRefused();  // since the last question
    bool followAdvice(Lines next);
    void repeat(Lines done);
    void loseSession(bool hurries);
    void beginAnew(bool hurries);
    void goRound(const std::vector<std::vector<Line>>& plays);
    Remains count();
    Remains takeStock();

    Phone& phone_;
    Actor& actor_;
    Findings& findings_;
    PhoneMemory memory_;
    const Line* line_ = nullptr;
    std::set<std::string> known_;  // panels and scenes
    int playsLeft_ = 0;
};

}  // namespace play
