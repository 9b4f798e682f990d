// A download server on this machine: answers what it was told, and remembers what it was asked for.
#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

class FileServer {
public:
    struct Answer {
        int status;
        std::string body;
    };

    FileServer() {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        bind(listener_, reinterpret_cast<sockaddr*>(&address), length);
        listen(listener_, 8);
        getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &length);
        port_ = ntohs(address.sin_port);
        thread_ = std::thread([this] { serve(); });
    }
    ~FileServer() {
        shutdown(listener_, SHUT_RDWR);
        thread_.join();
        close(listener_);
    }

    std::string address() const { return "http://127.0.0.1:" + std::to_string(port_); }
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
    void serve() {
        for (int client; (client = accept(listener_, nullptr, nullptr)) >= 0; close(client)) {
            std::string request;
            char piece[1024];
            for (ssize_t got; request.find("\r\n\r\n") == request.npos && (got = read(client, piece, sizeof piece)) > 0;)
                request.append(piece, static_cast<std::size_t>(got));
            const Answer answer = answerTo(request.substr(0, request.find("\r\n")));
            const std::string text = "HTTP/1.1 " + std::to_string(answer.status) + " .\r\nConnection: close\r\n" +
                                     "Content-Length: " + std::to_string(answer.body.size()) + "\r\n\r\n" + answer.body;
            send(client, text.data(), text.size(), MSG_NOSIGNAL);
        }
    }

    Answer answerTo(const std::string& request) {
        const std::size_t start = request.find(' ') + 1;
        const std::string path = request.substr(start, request.find_first_of("? ", start) - start);
        std::lock_guard lock(lock_);
        requests_.push_back(path);
        const auto found = answers_.find(path);
        return found == answers_.end() ? Answer{404, "no such file"} : found->second;
    }

    const int listener_ = socket(AF_INET, SOCK_STREAM, 0);
    int port_ = 0;
    std::mutex lock_;
    std::map<std::string, Answer> answers_;
    std::vector<std::string> requests_;
    std::thread thread_;
};
