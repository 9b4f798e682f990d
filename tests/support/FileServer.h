// A download server on this machine: answers what it was told, and remembers what it was asked for.
#pragma once

#include "playground/server/WebServer.h"

#include <map>
#include <mutex>
#include <string>
#include <vector>

class FileServer {
public:
    struct Answer {
        int status;
        std::string body;
    };

    std::string address() const { return server_.address(); }
    int port() const { return std::stoi(address().substr(address().rfind(':') + 1)); }
    // Everything else is answered with 404.
    void put(const std::string& name, const Answer& answer) {
        std::lock_guard lock(lock_);
        answers_["/" + name] = answer;
    }
    std::vector<std::string> requests() {
        std::lock_guard lock(lock_);
        return requests_;
    }

private:
    std::string answerTo(const WebServer::Request& request) {
        // The query is cut off, so /a.zip?v=1 is looked up and remembered as /a.zip; without a
        // question mark the whole path stays.
        const std::string path = request.path().substr(0, request.path().find('?'));
        std::lock_guard lock(lock_);
        // Noted before the lookup, so a request that ends in 404 is remembered too.
        requests_.push_back(path);
        const auto found = answers_.find(path);
        return found == answers_.end() ? WebServer::page(404, "no such file")
                                       : WebServer::page(found->second.status, found->second.body);
    }

    std::mutex lock_;
    std::map<std::string, Answer> answers_;
    std::vector<std::string> requests_;
    // Declared last because members are destroyed in reverse order: the lock and both containers
    // that the handler uses are there before the server and outlive it.
    WebServer server_{[this](const WebServer::Request& request) { return answerTo(request); }};
};
