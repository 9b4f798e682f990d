// The gateways of the game and of the realm, on one port of two addresses. They cut what they hear into messages, keep
// sessions over lost connections and pack long replies; what they reply is told by the answers.
#pragma once

#include "Wire.h"
#include "network/FrameCutter.h"
#include "playground/server/Answers.h"

#include <list>
#include <string>
#include <thread>

class Players;

class Gateway {
public:
    Gateway(const messages::Wire& wire, const Answers& answers, Players& players, int port = 0);
    ~Gateway();

    int port() const;

private:
    using json = nlohmann::json;

    // What differs between the two.
    struct Side {
        const char* address;
        const char* place;    // in a player's record: the town he is in
        const char* session;  // and the token of his session
        const char* arrived;  // the answers that tell his neighbours
        const char* left;
    };
    struct Caller {
        const Side& side;
        int line;
        Zelvan::FrameCutter heard{};
        std::string unsent{};
        int player = 0;  // not yet known
        json place{};
    };
    static const Side sides[2];

    void open(int port);
    void serve();
    bool hear(Caller& caller);
    void process(Caller& caller, std::string_view message);
    void resume(Caller& caller, std::string_view token);
    json* welcome(Caller& caller, const messages::Wire::Request& request);
    void attach(Caller& caller, const json& player);
    void answer(Caller& caller, const messages::Wire::Request& request, json& player);
    void enter(Caller& caller, json& player, const json& place);
    void leave(Caller& caller);
    std::vector<Caller*> neighbours(const Caller& caller);
    std::vector<json> peopleAround(const Caller& caller);

    void say(Caller& caller, const std::string& message, const json& fields);
    void send(Caller& caller, const std::string& message);

    const messages::Wire& wire_;
    const Answers& answers_;
    Players& players_;
    int doors_[2] = {-1, -1};
    std::list<Caller> callers_;
    std::thread thread_;
};
