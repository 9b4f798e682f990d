// Does what the lines of a play say (playground/README.md). An act that fails throws a Failure.
#pragma once

#include "playground/play/Phone.h"
#include "playground/play/Screen.h"

namespace play {

class Actor {
public:
    // The paths of its pictures begin with `shots`.
    Actor(Phone& phone, Findings& findings, const std::string& shots);

    void perform(const Line& line);
    bool attempt(const Line& line);          // with little patience, and without a Failure
    static bool isAction(const Line& line);  // of the player or the servers
    void arrive();                           // starts the game, if no line has yet; a veteran comes into his town
    // For a game that has lost its session.
    void comeBack();                       // it goes on as after a restart
    void beginAnew();                      // servers, screen and clock are as at the top of a play
    void beFluent() { isFluent_ = true; }  // he goes on as soon as he sees where

private:
    enum class Kind { preparation, action, check };  // a preparation needs no running game
    struct Act {
        Kind kind;
        void (Actor::*perform)(const Line&);
    };
    static const std::map<std::string, Act> acts;

    void beNew(const Line& line);
    void size(const Line& line);
    void clock(const Line& line);
    void start(const Line& line);
    void patience(const Line& line);

    void tap(const Line& line);
    void close(const Line& line);
    void poke(const Line& line);
    void doubleTap(const Line& line);
    void hold(const Line& line);
    void holdWhile(Words name, const Line& act);
    void drag(const Line& line);
    void swipe(const Line& line);
    void type(const Line& line);
    void erase(const Line& line);
    void open(const Line& line);
    void glimpse(const Line& line);
    void enter(const Line& line);
    void background(const Line& line);
    void loseGraphics(const Line& line);
    void lowMemory(const Line& line);
    void practise(const Line& line);

    void set(const Line& line);
    void fail(const Line& line);
    void login(const Line& line);
    void push(const Line& line);
    void cut(const Line& line);
    void refuse(const Line& line);
    void lose(const Line& line);
    void delay(const Line& line);
    void again(const Line& line);

    void expect(const Line& line);
    void expectNot(const Line& line);
    void gone(const Line& line);
    void wait(const Line& line);
    void shot(const Line& line);
    void look(const Line& line);

    bool holds(const Line& check) const;
    Shown await(Words name);
    engine::Point placeOf(Words name);
    void outwaitHints(const Shown& thing);
    engine::Point press(Words name);
    bool isLost(bool isTaken, const std::string& what);
    void release(const engine::Point& place);

    Phone& phone_;
    Findings& findings_;
    const std::string shots_;
    double patience_;  // seconds of game time for which an act waits
    bool isAway_ = true, isFluent_ = false;
};

}  // namespace play
