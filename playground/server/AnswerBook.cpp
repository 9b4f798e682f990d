/*
 * Collects what the server says to each request and what a player starts with. Global objects such
 * as Answers, Follows and Remembers enter their parts into the one compiled book from their
 * constructors. Later find, follow and amend look things up by name, while fillIn and beginDay
 * bring a player's values up to date. A name said twice keeps its first meaning and is listed in
 * saidTwice.
 */
#include "playground/server/AnswerBook.h"

#include "playground/server/Answers.h"

#include <stdexcept>

namespace server {

AnswerBook& AnswerBook::compiled() {
    // Made at the first call, so it is ready for constructors in other files, whatever order they
    // run in.
    static AnswerBook book;
    return book;
}

void AnswerBook::add(const std::string& request, const Answer& answer) {
    if (!answers.emplace(request, answer).second) saidTwice.push_back(request);
}

void AnswerBook::remember(const std::string& name, const json& ofNewcomer, const json& ofVeteran, bool isDaily) {
    if (newcomer.contains(name) || makers.contains(name)) return saidTwice.push_back(name);
    if (isDaily) daily.push_back(name);
    newcomer[name] = ofNewcomer;
    veteran[name] = ofVeteran;
}

const Answer* AnswerBook::find(const std::string& request) const {
    const auto found = answers.find(request);
    return found == answers.end() ? nullptr : &found->second;
}

void AnswerBook::follow(Call& call, const std::string& requestOrEvent) const {
    // Those under the same name run in the order in which they were added.
    for (auto [one, end] = followers.equal_range(requestOrEvent); one != end; ++one) one->second(call);
}

void AnswerBook::amend(Call& call, const std::string& message, json& fields) const {
    for (auto [one, end] = amendments.equal_range(message); one != end; ++one) one->second(call, fields);
}

void AnswerBook::fillIn(json& player) const {
    player = with(isVeteran(player) ? veteran : newcomer, player);
    json made = json::object();
    // The made values are collected aside and joined at the end, so no maker sees what another has
    // just made, and their order doesn't matter.
    for (const auto& [name, make] : makers) {
        try {
            if (!player.contains(name)) made[name] = make(player);
        } catch (const std::exception& error) {
            throw std::runtime_error("The first value of " + name + ": " + error.what());
        }
    }
    player.update(made);
}

void AnswerBook::beginDay(Call& call) const {
    const int today = call.todayAt(0), last = numOf(call.player, "today");
    // Set first, so a second call on the same day returns below.
    call.player["today"] = today;
    if (last == today || last == 0) return;  // on his first all is as a play may have set it
    // The events come before the daily values are erased, so their followers can still read
    // yesterday's. With a last day of 10, a week that began on 11 and today 12, both events are
    // raised.
    call.raise("day.over");
    if (last < call.weekAt(0)) call.raise("week.over");
    for (const std::string& name : daily) call.player.erase(name);
    fillIn(call.player);
}

Answers::Answers(std::initializer_list<NamedAnswer> answers) {
    for (const auto& [name, answer] : answers) AnswerBook::compiled().add(name, answer);
}

Follows::Follows(const char* requestOrEvent, void (*answer)(Call&)) {
    AnswerBook::compiled().followers.emplace(requestOrEvent, answer);
}

Amends::Amends(const char* message, void (*amend)(Call&, json&)) {
    AnswerBook::compiled().amendments.emplace(message, amend);
}

Remembers::Remembers(const char* name, json ofEveryone) : Remembers(name, ofEveryone, ofEveryone) {}

Remembers::Remembers(const char* name, json ofNewcomer, json ofVeteran) {
    AnswerBook::compiled().remember(name, ofNewcomer, ofVeteran);
}

Daily::Daily(const char* name, json ofEveryone) : Daily(name, ofEveryone, ofEveryone) {}

Daily::Daily(const char* name, json ofNewcomer, json ofVeteran) {
    AnswerBook::compiled().remember(name, ofNewcomer, ofVeteran, true);
}

RemembersMade::RemembersMade(const char* name, json (*make)(const json&)) {
    AnswerBook& book = AnswerBook::compiled();
    // If a plain value has the name already, the maker isn't entered at all.
    if (book.newcomer.contains(name) || !book.makers.emplace(name, make).second) book.saidTwice.push_back(name);
}

bool isVeteran(const json& player) {
    // Whoever has no such entry counts as a veteran.
    return !player.contains("veteran") || numOf(player, "veteran") != 0;
}

}  // namespace server
