/*
 * Carries messages between sockets and the server, with one thread that polls two listeners and
 * all connections. What a connection brings goes from hear, which cuts it into messages, to
 * process, which finds the player and lets the server answer; replies come back through deliver
 * and send. A connection belongs to nobody until a login or a session token ties it to a player.
 * The thread works under the server's lock and lets go of it to poll, so others may touch callers_
 * only under that lock.
 */
#include "playground/server/Gateway.h"

#include "network/BigEndian.h"
#include "playground/server/Listener.h"

#include <netinet/tcp.h>
#include <poll.h>
#include <zlib.h>

#include <algorithm>
#include <cerrno>
#include <random>
#include <stdexcept>
#include <utility>

namespace server {

using messages::Wire;

namespace {
constexpr int handshake = 100, freshSession = 0, oldSession = 1;
constexpr std::size_t longMessage = 1024;  // above it is packed
constexpr int tickMilliseconds = 50;
constexpr const char* addresses[] = {"127.0.0.1", "127.0.0.2"};  // the game's, the realm's

std::string newToken() {
    static std::random_device random;
    std::string token;
    for (int i = 0; i < 24; ++i) token += static_cast<char>('a' + random() % 26);
    return token;
}

// In a player's record: the token of his session.
const char* sessionKey(Line line) {
    return line.inRealm ? "realm_session" : "game_session";
}
}  // namespace

std::string packed(const std::string& message) {
    uLongf length = compressBound(message.size());
    std::string bytes(length, '\0');
    compress(reinterpret_cast<Bytef*>(bytes.data()), &length, reinterpret_cast<const Bytef*>(message.data()),
             message.size());
    bytes.resize(length);
    return bytes;
}

Gateway::Gateway(Server& server, int port) : server_(server) {
    server.deliver = [this](Line line, const std::string& message) { deliver(line, message); };
    open(port);
    thread_ = std::thread([this] { serve(); });
}

// Shutting the first door wakes the poll and makes accept4 fail, on which serve returns. The
// sockets are closed only after the join, when nobody polls them any more.
Gateway::~Gateway() {
    shutdown(doors_[0], SHUT_RDWR);
    thread_.join();
    for (const Caller& caller : callers_) close(caller.socket);
    for (const int door : doors_) close(door);
}

int Gateway::port() const {
    return portOf(doors_[0]);
}

void Gateway::cut(bool realmAlone) {
    for (Caller& caller : callers_)
        if (caller.line.inRealm || !realmAlone) hangUp(caller);
}

bool Gateway::isIdle() const {
    return std::ranges::none_of(doors_, isReadable) && std::ranges::all_of(callers_, [](const Caller& caller) {
               return caller.unsent.empty() && !isReadable(caller.socket);
           });
}

// The game knows only one port for both.
void Gateway::open(int port) {
    // Port 0 lets the system choose for the first address, and the second must then get the same
    // one. If it is taken there, the first door is closed again and the next try starts from any
    // free port, whatever was asked for.
    for (int attempt = 0; attempt < 50; ++attempt, port = 0) {
        doors_[0] = tryListening(addresses[0], port);
        if (doors_[0] < 0) continue;
        doors_[1] = tryListening(addresses[1], portOf(doors_[0]));
        if (doors_[1] >= 0) return;
        close(doors_[0]);
    }
    throw std::runtime_error("No port is free for the gateways");
}

void Gateway::serve() {
    while (true) {
        std::vector<pollfd> lines = {{doors_[0], POLLIN, 0}, {doors_[1], POLLIN, 0}};
        std::unique_lock lock(server_.lock);
        for (const Caller& caller : callers_)
            lines.push_back({caller.socket, static_cast<short>(caller.unsent.empty() ? POLLIN : POLLIN | POLLOUT), 0});
        lock.unlock();
        poll(lines.data(), lines.size(), tickMilliseconds);
        // Taken before the server's lock, so whoever has hold() stops the loop here while the
        // server's lock stays free. Calling hold() with the server's lock in hand could make both
        // wait for ever.
        const std::lock_guard turn(turn_);
        lock.lock();

        server_.tick();
        // The first two entries are the doors; the rest stand in the order of callers_. They stay
        // in step because callers are added and erased only in this thread, and new ones after
        // this loop.
        auto state = lines.begin() + 2;
        for (auto caller = callers_.begin(); caller != callers_.end(); ++state) {
            if (state->revents & POLLOUT) send(*caller, "");
            // Room to write alone is no reason to read. Anything else, a broken line included,
            // goes to hear, whose recv tells whether it has ended.
            if (!(state->revents & ~POLLOUT) || hear(*caller)) {
                ++caller;
                continue;
            }
            hangUp(*caller);
            close(caller->socket);
            caller = callers_.erase(caller);
        }
        for (int i = 0; i < 2; ++i) {
            if (!lines[i].revents) continue;
            const int line = accept4(doors_[i], nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
            if (line < 0) return;  // the door was shut
            const int yes = 1;
            setsockopt(line, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
            callers_.push_back({line, {0, i == 1}});
        }
    }
}

// False when he has hung up or talks nonsense.
bool Gateway::hear(Caller& caller) {
    char piece[4096];
    const ssize_t count = recv(caller.socket, piece, sizeof piece, 0);
    if (count <= 0) return count < 0 && errno == EAGAIN;
    caller.heard.add({piece, static_cast<std::size_t>(count)});
    for (std::string_view message; !(message = caller.heard.first()).empty(); caller.heard.dropFirst()) {
        try {
            process(caller, message);
        } catch (const std::exception& error) {
            server_.complain(error.what());
        }
    }
    return !caller.heard.isBroken();
}

void Gateway::process(Caller& caller, std::string_view message) {
    const int module = static_cast<unsigned char>(message[0]), action = static_cast<unsigned char>(message[1]);
    const std::string_view body = message.substr(2);
    if (module == handshake) {
        if (action == oldSession) resume(caller, body.substr(std::min<std::size_t>(2, body.size())));
        return;
    }
    const Wire::Request request = server_.wire.request(module, action, body);
    json* player = caller.line.player ? server_.players.with("id", caller.line.player) : welcome(caller, request);
    if (!player) return;  // he has not logged in, or was hung up on
    server_.lastPlayer = caller.line.player;
    Call call(server_, request.name, request.fields, *player, caller.line.inRealm);
    server_.answer(call);
}

void Gateway::resume(Caller& caller, std::string_view token) {
    json* player = server_.players.with(sessionKey(caller.line), token);
    if (!player) return send(caller, {static_cast<char>(handshake), static_cast<char>(oldSession)});
    attach(caller, *player);
    Call call(server_, "a resumed session", {}, *player, caller.line.inRealm);
    server_.work(call, [](Call& his) { his.enter(his.num(placeKey(his.inRealm))); });
}

// The first message of a fresh session says who calls.
json* Gateway::welcome(Caller& caller, const Wire::Request& request) {
    json* player = request.name == "player.login"     ? server_.players.with("login", request.fields["player_name"])
                   : request.name == "st_login.login" ? server_.players.with("id", request.fields["player_id"])
                                                      : nullptr;
    // The realm knows its guests by their names, too.
    if (!player || request.fields.value("nickname", (*player)["nickname"]) != (*player)["nickname"]) return nullptr;
    attach(caller, *player);
    const std::string token = newToken();
    (*player)[sessionKey(caller.line)] = token;
    // Two bytes of kind, two for the length 24 and the 24 letters: 28 bytes, sent ahead of the
    // answer to the login itself.
    std::string body{static_cast<char>(handshake), static_cast<char>(freshSession)};
    Zelvan::appendNumber(body, token.size(), 2);
    send(caller, body + token);
    return player;
}

// Whoever called under this name before has lost his line and doesn't know it yet.
void Gateway::attach(Caller& caller, const json& player) {
    const Line line{player["id"], caller.line.inRealm};
    // Done before the caller takes the line, so that deliver, which takes the first match, doesn't
    // find the old connection.
    for (Caller& other : callers_)
        if (&other != &caller && other.line == line) hangUp(other);
    caller.line = line;
}

void Gateway::hangUp(Caller& caller) {
    shutdown(caller.socket, SHUT_RDWR);
    // The number goes to 0 before leave, so a second hangUp of the same caller, as after a cut,
    // makes nobody leave again. The socket stays open and in the list until serve sees its end, so
    // loops over callers_ may call this.
    json* player = server_.players.with("id", std::exchange(caller.line.player, 0));
    if (!player) return;
    Call call(server_, "a lost connection", {}, *player, caller.line.inRealm);
    server_.work(call, &Call::leave);
}

void Gateway::deliver(Line line, const std::string& message) {
    const auto caller = std::ranges::find(callers_, line, &Caller::line);
    if (caller != callers_.end()) send(*caller, message.size() > longMessage ? packed(message) : message);
}

// What the line doesn't take now goes when it can.
void Gateway::send(Caller& caller, const std::string& message) {
    if (!message.empty()) {
        // The length goes ahead in four bytes and doesn't count itself: 300 bytes of message add
        // 304. Appending to what still waits keeps the order.
        Zelvan::appendNumber(caller.unsent, message.size(), 4);
        caller.unsent += message;
        ++messagesSent_;
    }
    // MSG_NOSIGNAL turns a broken line into an error instead of a signal that would by default end
    // the program; the bytes then stay, and hear finds the end.
    const ssize_t count = ::send(caller.socket, caller.unsent.data(), caller.unsent.size(), MSG_NOSIGNAL);
    if (count > 0) caller.unsent.erase(0, static_cast<std::size_t>(count));
}

}  // namespace server
