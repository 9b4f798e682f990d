// The gateways of the game and of the realm, on one port of two addresses. They cut what they hear into messages, keep
// sessions over lost connections and pack long replies; what they reply is told by the answers.
#pragma once

#include "network/FrameCutter.h"
#include "playground/server/Server.h"

#include <list>
#include <string>
#include <thread>

namespace server {

std::string packed(const std::string& message);  // as one zlib stream

class Gateway {
public:
    explicit Gateway(Server& server, int port = 0);
    ~Gateway();

    int port() const;

    // For those who hold the server's lock.
    void cut(bool realmAlone);
    std::unique_lock<std::mutex> hold() { return std::unique_lock(turn_); }  // without the server's lock
    bool isIdle() const;
    long messagesSent() const { return messagesSent_; }

private:
    struct Caller {
        int socket;
        Line line;  // player 0: not yet known
        Zelvan::FrameCutter heard{};
        std::string unsent{};
    };

    void open(int port);
    void serve();
    bool hear(Caller& caller);
    void process(Caller& caller, std::string_view message);
    void resume(Caller& caller, std::string_view token);
    json* welcome(Caller& caller, const messages::Wire::Request& request);
    void attach(Caller& caller, const json& player);
    void hangUp(Caller& caller);

    void deliver(Line line, const std::string& message);
    void send(Caller& caller, const std::string& message);

    Server& server_;
    int doors_[2] = {-1, -1};
    std::list<Caller> callers_;
    long messagesSent_ = 0;
    std::mutex turn_;
    std::thread thread_;
};

}  // namespace server
