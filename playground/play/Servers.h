// The stand-in servers as a play sees them. They run in the game's process, on the game's clock.
#pragma once

#include "playground/play/Findings.h"
#include "playground/server/Outgoing.h"

#include <limits>
#include <map>
#include <memory>
#include <set>

class StandIn;

namespace play {

class Servers {
public:
    static constexpr double lagSeconds = 0.8, slowSeconds = 9, late = 12,
                            never = std::numeric_limits<double>::infinity();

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
    void forget();  // until the next start

    // From now on.
    void lie(unsigned seed);
    void lag();                                        // every answer comes late
    void refuseOnce(const std::string& request = "");  // the next of that name; else each that has a refusal
    void loseAnswers();                                // the first to each question that has no fields
    void holdBack(const std::string& message,
                  double seconds);               // the next of that name; else the answer to the next request
    bool stopHolding();                          // whether something was held back since the last time
    void slowDown(const std::string& question);  // from now on it alone is answered late; "": none is
    std::set<std::string> takeQuestions();       // that a panel has asked since
    void observe(server::Witness witness);
    std::set<std::string> takeDeeds();  // that a panel has asked for since
    std::string takeRefused();          // the last request that was refused since; empty when none was

private:
    void meddle(const server::Meddler& meddler);
    void holdBackWhatIsNamed();
    nlohmann::json hear(const std::string& request, const nlohmann::json& fields);  // gives its refusal

    Findings& findings_;
    std::unique_ptr<StandIn> standIn_;
    bool isForNewPlayer_ = false;
    server::Meddler meddler_;

    std::mutex lock_;
    std::map<std::string, nlohmann::json> refusals_;  // by request; null when given
    std::string refused_;
    std::set<std::string> deeds_, questions_, lost_;
    bool refusesAll_ = false, isHolding_ = false, losesQuestions_ = false, hasHeld_ = false;
    std::map<std::string, double> delays_;  // by message
    double nextDelay_ = 0;
};

}  // namespace play
