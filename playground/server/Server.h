// What the gateways and the web servers have in common: the answers, the players and the clock.
#pragma once

#include "Wire.h"
#include "playground/server/AnswerBook.h"
#include "playground/server/Clock.h"
#include "playground/server/Outgoing.h"
#include "playground/server/Players.h"

#include <chrono>
#include <mutex>
#include <random>

namespace server {

// One of a player's two connections.
struct Line {
    int player = 0;
    bool inRealm = false;
    auto operator<=>(const Line&) const = default;
};

class Server {
public:
    Server(const std::string& answers, const std::string& messages, const std::string& data);
    ~Server();

    bool answer(Call& call);                                               // false: no file knows the request
    void work(Call& call, const Answer& answer);                           // a failure is noted under the call's name
    void say(int player, const std::string& message, const json& fields);  // over the line of its module
    std::string bytesOf(const std::string& message, const json& fields) const;
    std::string fileOfPublished(int id) const { return data_ + "/published/" + std::to_string(id); }
    void complain(const std::string& text);
    void tick();  // often: does what is due, and saves now and then

    std::mutex lock;  // for whoever uses any of it: the servers have a thread each
    const messages::Wire wire;
    const AnswerBook book;
    Players players;
    Clock clock;
    std::map<std::string, std::mt19937> dice;    // by module
    unsigned seed = std::mt19937::default_seed;  // of all dice
    std::map<Line, int> towns;                   // who is where now
    int lastPlayer = 0;                          // who asked last
    std::vector<std::string> complaints;
    Meddler meddler;
    Doorkeeper doorkeeper;
    Witness witness;
    std::string slowRequest;  // is answered some seconds later, with what holds then
    double slowness = 0;
    std::function<void(Line, const std::string& message)> deliver = [](Line, const std::string&) {};

private:
    const std::string data_;
    bool isChanged_ = false;
    std::chrono::steady_clock::time_point saved_;
};

}  // namespace server
