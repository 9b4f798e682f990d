// A web server on this machine whose every answer its owner writes, down to the last byte. With a certificate it speaks
// https; makeCertificate gives one that is its own authority.
#pragma once

#include "playground/server/Listener.h"

#include <openssl/ssl.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <cstdlib>
#include <functional>
#include <memory>
#include <string>
#include <thread>

class WebServer {
public:
    struct Request {
        std::string head, body;
        std::string path() const { return head.substr(head.find(' ') + 1, head.find(" HTTP") - head.find(' ') - 1); }
        bool has(const std::string& text) const { return (head + body).find(text) != std::string::npos; }
    };
    // On the server's thread, one request after the other.
    using Answer = std::function<std::string(const Request&)>;

    explicit WebServer(Answer answer, const std::string& certificate = "", int port = 0)
        : answer_(std::move(answer)), listener_(listenAt("127.0.0.1", port)) {
        std::signal(SIGPIPE, SIG_IGN);  // as the Java VM does: the other side may hang up while we write
        if (!certificate.empty()) {
            tls_.reset(SSL_CTX_new(TLS_server_method()));
            SSL_CTX_use_certificate_file(tls_.get(), certificate.c_str(), SSL_FILETYPE_PEM);
            SSL_CTX_use_PrivateKey_file(tls_.get(), certificate.c_str(), SSL_FILETYPE_PEM);
        }
        thread_ = std::thread([this] { serve(); });
    }
    ~WebServer() {
        shutdown(listener_, SHUT_RDWR);
        thread_.join();
        close(listener_);
    }

    int port() const { return portOf(listener_); }
    bool isIdle() const { return !isReadable(listener_) && !isBusy_; }
    std::string address(const std::string& host = "127.0.0.1") const {
        return (tls_ ? "https://" : "http://") + host + ":" + std::to_string(port());
    }

    static std::string page(int status, const std::string& body, const std::string& headers = "") {
        return "HTTP/1.1 " + std::to_string(status) + " .\r\nConnection: close\r\n" + headers +
               "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }

private:
    template <class T, void (*end)(T*)>
    struct End {
        void operator()(T* object) const { end(object); }
    };
    using Line = std::unique_ptr<SSL, End<SSL, SSL_free>>;

    // Busy before the caller is taken from the queue, so that he is never in neither.
    int nextClient() {
        isBusy_ = false;
        for (pollfd door{listener_, POLLIN, 0}; poll(&door, 1, -1) <= 0;) {
        }
        isBusy_ = true;
        return accept(listener_, nullptr, nullptr);
    }

    void serve() {
        for (int client; (client = nextClient()) >= 0; close(client)) {
            const timeval patience{5, 0};  // for one who calls and says nothing
            setsockopt(client, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
            const Line line(tls_ ? SSL_new(tls_.get()) : nullptr);
            if (line && (SSL_set_fd(line.get(), client) != 1 || SSL_accept(line.get()) != 1)) continue;
            const Request request = hear(client, line.get());
            if (request.head.empty()) continue;  // it did not like our certificate
            const std::string text = answer_(request);
            if (line)
                SSL_write(line.get(), text.data(), static_cast<int>(text.size()));
            else
                send(client, text.data(), text.size(), MSG_NOSIGNAL);
        }
    }

    static Request hear(int client, SSL* line) {
        std::string text;
        std::size_t length = std::string::npos, start = 0;
        char piece[4096];
        while (text.size() - start < length) {
            const auto got = line ? SSL_read(line, piece, sizeof piece) : read(client, piece, sizeof piece);
            if (got <= 0) break;
            text.append(piece, static_cast<std::size_t>(got));
            if (start > 0 || text.find("\r\n\r\n") == text.npos) continue;
            start = text.find("\r\n\r\n") + 4;
            const std::size_t field = text.find("Content-Length: ");
            length = field < start ? std::strtoul(text.c_str() + field + 16, nullptr, 10) : 0;
        }
        return {text.substr(0, start), text.substr(start)};
    }

    const Answer answer_;
    std::unique_ptr<SSL_CTX, End<SSL_CTX, SSL_CTX_free>> tls_;
    const int listener_;
    std::atomic<bool> isBusy_ = false;
    std::thread thread_;
};

// Key and certificate in one file, for 127.0.0.1 only.
inline std::string makeCertificate(const std::string& path) {
    const std::string command =
        "openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 -nodes -subj /CN=test "
        "-addext subjectAltName=IP:127.0.0.1 -keyout '" +
        path + "' -out '" + path +
        ".crt' 2>/dev/null && "
        "cat '" +
        path + ".crt' >>'" + path + "'";
    return std::system(command.c_str()) == 0 ? path : "";
}
