#include "playground/server/Gateway.h"

#include "network/BigEndian.h"
#include "playground/server/Listener.h"
#include "playground/server/Players.h"

#include <poll.h>
#include <zlib.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <random>
#include <stdexcept>

using json = nlohmann::json;
using messages::Wire;

namespace {
constexpr int handshake = 100, freshSession = 0, oldSession = 1;
constexpr std::size_t longMessage = 1024;  // above it is packed

std::string newToken() {
    static std::random_device random;
    std::string token;
    for (int i = 0; i < 24; ++i) token += static_cast<char>('a' + random() % 26);
    return token;
}

std::string packed(const std::string& message) {
    uLongf length = compressBound(message.size());
    std::string bytes(length, '\0');
    compress(reinterpret_cast<Bytef*>(bytes.data()), &length, reinterpret_cast<const Bytef*>(message.data()),
             message.size());
    bytes.resize(length);
    return bytes;
}

void note(const std::string& text) {
    std::fprintf(stderr, "[server] %s\n", text.c_str());
}
}  // namespace

const Gateway::Side Gateway::sides[2] = {
    {"127.0.0.1", "town_id", "game_session", "town.arrived", "town.left"},
    {"127.0.0.2", "realm_town_id", "realm_session", "st_town.arrived", "st_town.left"},
};

Gateway::Gateway(const Wire& wire, const Answers& answers, Players& players, int port)
    : wire_(wire), answers_(answers), players_(players) {
    open(port);
    thread_ = std::thread([this] { serve(); });
}

Gateway::~Gateway() {
    shutdown(doors_[0], SHUT_RDWR);
    thread_.join();
    for (const Caller& caller : callers_) close(caller.line);
    for (const int door : doors_) close(door);
}

int Gateway::port() const {
    return portOf(doors_[0]);
}

// The game knows only one port for both.
void Gateway::open(int port) {
    for (int attempt = 0; attempt < 50; ++attempt, port = 0) {
        doors_[0] = tryListening(sides[0].address, port);
        if (doors_[0] < 0) continue;
        doors_[1] = tryListening(sides[1].address, portOf(doors_[0]));
        if (doors_[1] >= 0) return;
        close(doors_[0]);
    }
    throw std::runtime_error("No port is free for the gateways");
}

void Gateway::serve() {
    while (true) {
        std::vector<pollfd> lines = {{doors_[0], POLLIN, 0}, {doors_[1], POLLIN, 0}};
        for (const Caller& caller : callers_)
            lines.push_back({caller.line, static_cast<short>(caller.unsent.empty() ? POLLIN : POLLIN | POLLOUT), 0});
        poll(lines.data(), lines.size(), -1);

        const std::lock_guard lock(players_.lock);
        auto state = lines.begin() + 2;
        for (auto caller = callers_.begin(); caller != callers_.end(); ++state) {
            if (state->revents & POLLOUT) send(*caller, "");
            if (!(state->revents & ~POLLOUT) || hear(*caller)) {
                ++caller;
                continue;
            }
            leave(*caller);
            close(caller->line);
            caller = callers_.erase(caller);
        }
        for (int i = 0; i < 2; ++i) {
            if (!lines[i].revents) continue;
            const int line = accept4(doors_[i], nullptr, nullptr, SOCK_NONBLOCK);
            if (line < 0) return;  // the door was shut
            callers_.push_back({sides[i], line});
        }
    }
}

// False when he has hung up or talks nonsense.
bool Gateway::hear(Caller& caller) {
    char piece[4096];
    const ssize_t count = recv(caller.line, piece, sizeof piece, 0);
    if (count <= 0) return count < 0 && errno == EAGAIN;
    caller.heard.add({piece, static_cast<std::size_t>(count)});
    for (std::string_view message; !(message = caller.heard.first()).empty(); caller.heard.dropFirst()) {
        try {
            process(caller, message);
        } catch (const std::exception& error) {
            note(error.what());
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
    const Wire::Request request = wire_.request(module, action, body);
    json* player = caller.player ? players_.with("id", caller.player) : welcome(caller, request);
    if (!player) return note(request.name + " from someone who has not logged in");
    if (!answers_.has(request.name)) return note(request.name + " has no answer");
    answer(caller, request, *player);
    players_.save();
}

void Gateway::resume(Caller& caller, std::string_view token) {
    json* player = players_.with(caller.side.session, token);
    if (!player) return send(caller, {static_cast<char>(handshake), static_cast<char>(oldSession)});
    attach(caller, *player);
    enter(caller, *player, player->at(caller.side.place));
}

// The first message of a fresh session says who calls.
json* Gateway::welcome(Caller& caller, const Wire::Request& request) {
    json* player = request.name == "player.login"     ? players_.with("login", request.fields["player_name"])
                   : request.name == "st_login.login" ? players_.with("id", request.fields["player_id"])
                                                      : nullptr;
    if (!player) return nullptr;
    attach(caller, *player);
    const std::string token = newToken();
    (*player)[caller.side.session] = token;
    std::string body{static_cast<char>(handshake), static_cast<char>(freshSession)};
    Zelvan::appendNumber(body, token.size(), 2);
    send(caller, body + token);
    return player;
}

// Whoever called under this name before has lost his line and doesn't know it yet.
void Gateway::attach(Caller& caller, const json& player) {
    for (Caller& other : callers_) {
        if (&other == &caller || &other.side != &caller.side || other.player != player["id"]) continue;
        leave(other);
        other.player = 0;
        shutdown(other.line, SHUT_RDWR);
    }
    caller.player = player["id"];
}

void Gateway::answer(Caller& caller, const Wire::Request& request, json& player) {
    const Answers::Asker asker{request.fields, player, [&] { return peopleAround(caller); }};
    for (const auto& [kind, message, value] : answers_.play(request.name, asker)) {
        if (kind == Answers::Step::reply)
            say(caller, message, value);
        else if (kind == Answers::Step::enter)
            enter(caller, player, value);
        else
            for (Caller* neighbour : neighbours(caller)) say(*neighbour, message, value);
    }
}

void Gateway::enter(Caller& caller, json& player, const json& place) {
    leave(caller);
    caller.place = player[caller.side.place] = place;
    answer(caller, {caller.side.arrived, json::object()}, player);
}

void Gateway::leave(Caller& caller) {
    if (caller.place.is_null()) return;
    answer(caller, {caller.side.left, json::object()}, *players_.with("id", caller.player));
    caller.place = json();
}

std::vector<Gateway::Caller*> Gateway::neighbours(const Caller& caller) {
    std::vector<Caller*> found;
    for (Caller& other : callers_)
        if (&other != &caller && &other.side == &caller.side && !other.place.is_null() && other.place == caller.place)
            found.push_back(&other);
    return found;
}

std::vector<json> Gateway::peopleAround(const Caller& caller) {
    std::vector<json> people;
    for (const Caller* neighbour : neighbours(caller)) people.push_back(*players_.with("id", neighbour->player));
    for (const json& resident : players_.residents())
        if (resident.value(caller.side.place, json()) == caller.place) people.push_back(resident);
    return people;
}

void Gateway::say(Caller& caller, const std::string& message, const json& fields) {
    const std::string plain = wire_.reply(message, fields).message();
    send(caller, plain.size() > longMessage ? packed(plain) : plain);
}

// What the line doesn't take now goes when it can.
void Gateway::send(Caller& caller, const std::string& message) {
    if (!message.empty()) Zelvan::appendNumber(caller.unsent, message.size(), 4);
    caller.unsent += message;
    const ssize_t count = ::send(caller.line, caller.unsent.data(), caller.unsent.size(), MSG_NOSIGNAL);
    if (count > 0) caller.unsent.erase(0, static_cast<std::size_t>(count));
}
