// Everyone whom the game speaks to, on this machine: account service, server of downloads and battle reports, both
// gateways.
#pragma once

#include "core/Settings.h"
#include "playground/server/Outgoing.h"
#include "playground/server/WebServer.h"

#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace server {
class Gateway;
class Server;
}  // namespace server

class StandIn {
public:
    struct Folders {
        std::string answers, messages;
        std::string downloads;  // the files of the download server, under their content names
        std::string data;       // what is made and remembered here: certificate, players
    };
    // The ports are those of the released game while they are free.
    explicit StandIn(const Folders& folders, const Zelvan::Settings& released = {});
    ~StandIn();

    // With these the game finds them.
    Zelvan::Settings settings() const { return settings_; }

    // All that follows is for any thread. "The player" is the one who asked last; a name, message or field that is not
    // known is thrown as std::runtime_error.

    // Before anyone has called it holds for those to come: set("veteran", false) lets them begin with nothing.
    void set(const std::string& name, const nlohmann::json& value);
    nlohmann::json get(const std::string& name) const;
    void push(const std::string& message, const nlohmann::json& fields);
    void cut(bool realmAlone = false);                   // the connections to the gateways
    void fail(const std::string& operation, int times);  // the next calls of "bind_role", say, at the account service
    std::unique_lock<std::mutex> holdGateways();         // requests wait as long as it is kept
    // After a cut: all is as it was before anyone called. Once recalled, the first player can log in again, as a new
    // one.
    void forget();
    void recallPlayers();

    // These are called with the servers locked, and must not call them.
    void meddle(server::Meddler meddler);  // every message of the gateways passes through it
    void keepDoor(server::Doorkeeper doorkeeper);
    void observe(server::Witness witness);
    void slowDown(const std::string& request, double seconds);  // from now on this one alone; "": none
    void mixLuck();                                             // from now on; until then it is the same in every run
    // From the first step on, the servers' time passes only by steps.
    void stepClockTo(double secondsSince1970);
    void save();  // the players, at once

    bool isIdle() const;  // all that has reached the servers is answered, and the answers are on their way
    long messagesSent() const;
    std::vector<std::string> unanswered() const;  // requests without an answer, or whose answer failed; each once

private:
    std::string answerWeb(const WebServer::Request& request);
    std::string answerDownload(const WebServer::Request& request);

    const Folders folders_;
    const std::unique_ptr<server::Server> server_;
    std::map<std::string, int> failures_;
    const std::string certificate_;
    const WebServer account_, downloads_;
    const std::unique_ptr<server::Gateway> gateway_;
    Zelvan::Settings settings_;
};
