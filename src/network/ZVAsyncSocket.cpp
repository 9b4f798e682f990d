#include "network/ZVAsyncSocket.h"

#include "core/Callbacks.h"
#include "engine/objects/Ref.h"

#include <boost/asio.hpp>

#include <sys/socket.h>
#include <array>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>
#include <utility>

namespace Zelvan {

namespace asio = boost::asio;
using asio::ip::tcp;
using boost::system::error_code;

namespace {
constexpr std::size_t mostUnread = 256 << 10;  // above it the server has to wait for the main thread
}

// Lives on a thread of its own that ends with the last operation. Nobody waits for it: looking up a name may take long
// after the player has given up.
struct ZVAsyncSocket::Connection : std::enable_shared_from_this<Connection> {
    Connection(ZVAsyncSocket* owner, const std::string& host, const std::string& port)
        : owner(owner), host(host), port(port) {}

    void start() {
        std::thread([self = shared_from_this()] {
            self->connect();
            self->service.run();
        }).detach();
    }

    void connect() {
        error_code error;
        const auto found = tcp::resolver(service).resolve(host, port, tcp::resolver::numeric_service, error);
        if (error) return tellFailure();
        const tcp::endpoint server = *found.begin();
        socket.open(server.protocol(), error);
        setOptions();
        socket.async_connect(server, [this](error_code failed) {
            if (failed) return tellFailure();
            tell([this](ZVAsyncSocket& socket) {
                socket.isConnected_ = true;
                if (socket.delegate_)
                    socket.delegate_->socketDidConnectToHost(&socket, host.c_str(), std::atoi(port.c_str()));
            });
            read();
        });
    }

    void setOptions() {
        error_code ignored;
        socket.set_option(asio::socket_base::keep_alive(true), ignored);
        const timeval fiveSeconds{5, 0};
        for (const int limit : {SO_RCVTIMEO, SO_SNDTIMEO})
            ::setsockopt(socket.native_handle(), SOL_SOCKET, limit, &fiveSeconds, sizeof fiveSeconds);
    }

    void read() {
        socket.async_read_some(asio::buffer(received), [this](error_code error, std::size_t count) {
            if (error) return tell([](ZVAsyncSocket& socket) { socket.isConnected_ = false; });
            if (keep({received.data(), count}))
                read();
            else if (socket.is_open())
                resting.emplace(service.get_executor());
        });
    }

    // The main thread takes one call a frame: a single one brings all that has come. False: no room for more.
    bool keep(std::string_view bytes) {
        const std::lock_guard lock(unreadLock);
        if (unread.empty()) tell([this](ZVAsyncSocket& socket) { handOver(socket); });
        unread += bytes;
        return unread.size() < mostUnread;
    }

    void handOver(ZVAsyncSocket& owner) {
        std::unique_lock lock(unreadLock);
        const std::string bytes = std::exchange(unread, {});
        lock.unlock();
        if (bytes.size() >= mostUnread) asio::post(service, [this] { readOn(); });
        if (owner.delegate_)
            owner.delegate_->socketDidReadData(&owner, bytes.data(), static_cast<unsigned>(bytes.size()));
    }

    void readOn() {
        read();
        resting.reset();
    }

    void write(std::string bytes) {
        unsent.push_back(std::move(bytes));
        if (unsent.size() == 1) writeNext();
    }

    void writeNext() {
        asio::async_write(socket, asio::buffer(unsent.front()), [this](error_code error, std::size_t) {
            if (error) return;  // nothing after it can go out either
            unsent.pop_front();
            if (!unsent.empty()) writeNext();
        });
    }

    void tellFailure() {
        tell([](ZVAsyncSocket& socket) { socket.disconnect(); });
    }

    // On the main thread, unless the socket has gone on to another connection meanwhile.
    template <class Event>
    void tell(Event event) {
        runOnMain(nullptr, [self = shared_from_this(), event = std::move(event)] {
            const Ref<ZVAsyncSocket> owner = self->owner.lock();
            if (owner && owner->connection_ == self) event(*owner);
        });
    }

    const Weak<ZVAsyncSocket> owner;
    const std::string host, port;
    asio::io_context service;
    tcp::socket socket{service};
    std::optional<asio::executor_work_guard<asio::io_context::executor_type>> resting;  // keeps the thread meanwhile
    std::array<char, 4096> received;
    std::mutex unreadLock;
    std::string unread;
    std::deque<std::string> unsent;
};

ZVAsyncSocket::ZVAsyncSocket(ZVAsyncSocketProtocol* delegate) : delegate_(delegate) {}

ZVAsyncSocket::~ZVAsyncSocket() {
    close();
}

void ZVAsyncSocket::connectToHost(const std::string& host, const std::string& port) {
    if (host.empty()) return;
    if (connection_) disconnect();
    connection_ = std::make_shared<Connection>(this, host, port);
    connection_->start();
}

void ZVAsyncSocket::disconnect() {
    close();
    if (delegate_) delegate_->socketDidDisconnect(this);
}

void ZVAsyncSocket::close() {
    isConnected_ = false;
    if (!connection_) return;
    asio::post(connection_->service, [connection = connection_.get()] {
        error_code ignored;
        connection->socket.shutdown(tcp::socket::shutdown_both, ignored);
        connection->socket.close(ignored);
        connection->resting.reset();
    });
    connection_.reset();
}

bool ZVAsyncSocket::writeData(std::string bytes) {
    if (!isConnected_) return false;
    asio::post(connection_->service, [connection = connection_.get(), bytes = std::move(bytes)]() mutable {
        connection->write(std::move(bytes));
    });
    return true;
}

}  // namespace Zelvan
