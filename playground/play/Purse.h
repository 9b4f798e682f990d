// What leaves the player's purse was named: in the question that he agreed to, or in the window that he touched. And he
// has touched what he saw, not what a hint hid or what has come there since his last tap: such a tap pays for nothing,
// leaves no place and stops nothing.
#pragma once

#include "engine/geometry/Point.h"
#include "engine/nodes/Node.h"
#include "engine/objects/Ref.h"
#include "playground/play/Findings.h"
#include "playground/server/Call.h"

#include <map>

namespace play {

class Purse {
public:
    static constexpr float tremble = 25;  // a finger never hits the same spot twice

    // Answers take so long.
    Purse(Findings& findings, double answerSeconds) : findings_(findings), answerSeconds_(answerSeconds) {}

    void noteFinger(const engine::Point& place);  // before it comes down
    void noteTouch();                             // before a finger lifts: he has read what stands there
    void noteTick();                              // when it has lifted; the question may end without another touch
    void noteWork(const server::Call& done);      // of the servers, from their thread

private:
    // The texts in front of him when he touched them.
    struct Reading {
        std::string text{};
        bool isQuestion = false, isLast = false;  // he has ticked that he isn't to be asked again
        bool isBlind = false;                     // the touch met something else than he saw
        long long time = 0;
        std::map<std::string, long long> paid{};  // on account of it, by figure
    };
    struct Payment {
        std::string request;  // with its fields
        const char* figure;
        long long price;
    };

    static Reading read();
    bool isAgain() const;
    std::string aims() const;
    bool isBlind(long long now);
    bool wasNamed(const std::string& request, const Payment& payment);
    bool isRepeated(const Payment& payment);

    Findings& findings_;
    const double answerSeconds_;
    engine::Weak<engine::Node> left_;  // the scene that is left if it goes now
    struct Aim {
        engine::Point place;
        const void* panel = nullptr;  // in front; tips are about what he touched
        std::string thing{};
        std::set<std::string> around{};  // where a second tap may fall
        long long time = 0;
        bool isHidden = false;  // by a hint
        bool mayLeave = true;   // no button has taken it, or a cross, beneath which others may lie
    } aim_, before_;
    std::mutex lock_;
    std::vector<Reading> readings_;
    std::map<std::pair<int, std::string>, long long> had_;  // by player and figure
    std::map<std::string, long long> times_;                // of payments
    std::set<std::string> agreedForGood_;                   // requests
    std::set<std::string> unasked_;  // units of questions that he has ticked, though he may have answered no
};

}  // namespace play
