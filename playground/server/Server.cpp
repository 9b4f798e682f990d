/*
 * Takes each request through its answer and turns what is said into bytes for a line. A request
 * passes the doorkeeper and the book in answer and is run by work; say completes the fields, lets
 * a meddler change them and hands the bytes to deliver. Work only marks the players as changed;
 * tick, which has to be called again and again, runs what is due and saves.
 */
#include "playground/server/Server.h"

#include "playground/server/AnswerTexts.h"

#include <algorithm>
#include <cstdio>

namespace server {

namespace {
constexpr std::chrono::seconds betweenSaves(2);

AnswerBook bookOf(const std::string& folder, const messages::Wire& wire) {
    AnswerBook book = AnswerBook::compiled();
    readAnswerTexts(folder, wire, book);
    return book;
}

// A refusal tells what it refuses, where the reply has room for that.
json repeating(const json& request, json refusal) {
    for (const auto& [field, value] : request.items())
        if (refusal.contains(field) && refusal[field].type() == value.type()) refusal[field] = value;
    return refusal;
}
}  // namespace

Server::Server(const std::string& answers, const std::string& messages, const std::string& data)
    : wire(messages),
      book(bookOf(answers, wire)),
      players(book, answers + "/people.json", data + "/players.json"),
      data_(data) {
    for (const std::string& name : book.saidTwice) complain(name + " stands in two files");
    for (json& player : players.all()) {
        const json plans = player["plans"];
        // A plan holds its time since 1970, but raiseLater wants seconds from now: one for 1000,
        // read at 1060, gives -60, and catchUp below lets it happen late but at its own time.
        for (const auto& [event, time] : plans.items())
            Call(*this, event, {}, player, false).raiseLater(time.get<double>() - clock.now(), event);
    }
    clock.catchUp();
}

Server::~Server() {
    if (isChanged_) players.save();
}

bool Server::answer(Call& call) {
    json refusal = doorkeeper ? doorkeeper(call.name, call.request) : nullptr;
    if (!refusal.is_null()) refusal = repeating(call.request, wire.complete(call.name, refusal));
    const Answer* known = book.find(call.name);
    if (!known) {
        complain(call.name + " has no answer");
        return false;
    }
    // Captures by value, since a slow request runs it after this method has returned. A refusal is
    // replied alone: neither the answer nor its followers run.
    const Answer answer = [=, this](Call& asked) {
        if (!refusal.is_null()) return asked.reply(refusal);
        (*known)(asked);
        book.follow(asked, asked.name);
    };
    if (call.name == slowRequest)
        call.later(slowness, answer);
    else
        work(call, answer);
    return true;
}

void Server::work(Call& call, const Answer& answer) {
    isChanged_ = true;
    try {
        book.beginDay(call);
        answer(call);
        if (!call.name.starts_with('/')) book.follow(call, "*");
    } catch (const std::exception& error) {
        complain("the answer to " + call.name + " failed: " + error.what());
    }
    if (witness) witness(call);
}

std::string Server::bytesOf(const std::string& message, const json& fields) const {
    return wire.reply(message, wire.complete(message, fields)).message();
}

void Server::say(int player, const std::string& message, const json& fields) {
    const Line line{player, message.starts_with("st_")};
    const Outgoing meant{message, wire.complete(message, fields)};
    for (const Outgoing& one : meddler ? meddler(meant) : std::vector{meant}) {
        // The bytes are made now, so a delayed message shows the state at the time of saying. The
        // line follows the name first said, even when a meddler puts another in its place.
        const auto send = [this, line, bytes = wire.reply(one.message, one.fields).message()] { deliver(line, bytes); };
        if (one.delay > 0)
            clock.after(one.delay, send);
        else
            send();
    }
}

void Server::complain(const std::string& text) {
    if (std::ranges::count(complaints, text) > 0) return;
    complaints.push_back(text);
    std::fprintf(stderr, "[server] %s\n", text.c_str());
}

void Server::tick() {
    clock.doWhatIsDue();
    const auto now = std::chrono::steady_clock::now();
    // A change within two seconds of the last save stays marked, and a later tick or the
    // destructor writes it.
    if (!isChanged_ || now - saved_ < betweenSaves) return;
    players.save();
    isChanged_ = false;
    saved_ = now;
}

}  // namespace server
