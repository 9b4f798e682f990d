// The stand-in servers as a play sees them. They run in the game's process, on the game's clock.
#pragma once

#include "playground/play/Findings.h"

#include <memory>

class StandIn;

namespace play {

class Servers {
public:
    Servers(const std::string& folder, Findings& findings);
    ~Servers();

    void start();   // tells the game where they are
    void keepUp();  // with the game's clock
    void stop();    // notes what is left to note, and saves the players

    void makeNewPlayer();
    bool isForNewPlayer() const { return isForNewPlayer_; }
    // Values and fields are JSON; a value that is none is a text.
    void set(const std::string& name, const std::string& value);
    void push(const std::string& message, const std::string& fields);
    void cut(bool realmAlone = false);
    void fail(const std::string& operation, int times);  // of the account service
    std::unique_lock<std::mutex> holdGateways();
    void forget();            // until the next start
    void lie(unsigned seed);  // from now on
    void lag();               // from now on every answer comes late

private:
    Findings& findings_;
    std::unique_ptr<StandIn> standIn_;
    bool isForNewPlayer_ = false;
};

}  // namespace play
