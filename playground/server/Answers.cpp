/*
 * Turns answers written as JSON patterns into the steps that a request sets off. `read` loads them
 * into `answers_`, `check` tries their messages on the wire with blank values, and `play` takes
 * the first pattern that fits and fills in its words one after the other. Names behind a dollar
 * sign are looked up at that moment, so the outcome depends on what the player's record holds
 * then. `play` changes that record itself, while messages and entering are only returned as steps
 * for the caller.
 */
#include "playground/server/Answers.h"

#include "Wire.h"

#include <algorithm>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <set>
#include <stdexcept>

namespace fs = std::filesystem;
using json = nlohmann::json;
using Pattern = nlohmann::ordered_json;
using Asker = Answers::Asker;

namespace {
constexpr char others[] = "$others";  // {"$others": …}: a list with an entry for each of them

// The request is asked before the player, so a field sent along hides a stored one of the same
// name, and "now" hides both. An unknown name throws, which ends the whole answer.
json valueOf(const std::string& name, const Asker& asker) {
    if (name == "now") return std::time(nullptr);
    for (const json* record : {&asker.request, static_cast<const json*>(&asker.player)})
        if (const auto found = record->find(name); found != record->end()) return *found;
    throw std::runtime_error("nobody knows $" + name);
}

// A lone "$coins" stays a number; within a text it is written out.
json filledText(const std::string& text, const Asker& asker) {
    constexpr char letters[] = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ_0123456789";
    std::string filled;
    // For "You own $coins now" the sign is found at 8, the text before it is copied and `at` moves
    // to 14, the first character that cannot belong to a name. The next round copies " now" and
    // finds no further sign.
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t name = std::min(text.find('$', at), text.size());
        filled.append(text, at, name - at);
        at = std::min(text.find_first_not_of(letters, name + 1), text.size());
        if (name == text.size()) break;
        const json value = valueOf(text.substr(name + 1, at - name - 1), asker);
        // Only a name that fills the whole text gives its value with its own type, so lists and
        // records pass through as well.
        if (name == 0 && at == text.size()) return value;
        // `dump` would put quotes around a text, so a text is taken as it is.
        filled += value.is_string() ? value.get<std::string>() : value.dump();
    }
    return filled;
}

// Rebuilds the pattern with its texts filled in. Numbers, booleans and null pass unchanged, and so
// do the names of members.
json filled(const Pattern& pattern, const Asker& asker) {
    if (pattern.is_string()) return filledText(pattern, asker);
    if (!pattern.is_structured()) return pattern;
    json value = pattern.is_array() || pattern.contains(others) ? json::array() : json::object();
    if (pattern.contains(others)) {
        // Each entry is filled with an empty request and the other person as the player, so
        // "$nickname" means his own here, and the asker's request cannot be reached. Members
        // beside "$others" are dropped.
        for (json& other : asker.others()) value.push_back(filled(pattern[others], {{}, other, asker.others}));
    } else if (pattern.is_array()) {
        for (const Pattern& item : pattern) value.push_back(filled(item, asker));
    } else {
        for (const auto& [name, member] : pattern.items()) value[name] = filled(member, asker);
    }
    return value;
}

// As if nobody had ever said anything.
json blank(const Pattern& pattern) {
    // A text that begins with a name becomes null whatever follows it, since no player is at hand
    // to ask.
    if (pattern.is_string() && pattern.get<std::string>().starts_with("$")) return {};
    if (!pattern.is_structured()) return pattern;
    // One entry stands for however many there may be, so that the shape of an entry is tried too.
    if (pattern.contains(others)) return json::array({blank(pattern[others])});
    json value = pattern.is_array() ? json::array() : json::object();
    for (const auto& [name, member] : pattern.items())
        if (pattern.is_array())
            value.push_back(blank(member));
        else
            value[name] = blank(member);
    return value;
}

// All conditions must hold. The wanted value is filled as well, so {"town": "$home"} compares two
// of the player's values. Types count: 5 does not equal "5". A name that nobody knows throws
// instead of failing to fit.
bool fits(const Pattern& answer, const Asker& asker) {
    if (!answer.contains("when")) return true;
    for (const auto& [name, wanted] : answer["when"].items())
        if (valueOf(name, asker) != filled(wanted, asker)) return false;
    return true;
}

// A field that the player lacks counts from 0. With 50 coins, a gain of -20 leaves 30.
void add(json& player, const json& gains) {
    for (const auto& [name, gain] : gains.items()) player[name] = player.value(name, 0LL) + gain.get<long long>();
}
}  // namespace

// A folder is listed in no set order, and a request read later replaces an earlier one, so each
// should be written in one file only.
Answers::Answers(const std::string& path) {
    if (fs::is_regular_file(path))
        read(path);
    else
        for (const auto& file : fs::directory_iterator(path)) read(file.path());
}

void Answers::read(const std::string& path) {
    std::ifstream file(path);
    try {
        // The last two arguments ask for exceptions and permit comments. The ordered kind of JSON
        // keeps the words as they were written, and `play` acts in that order.
        const Pattern answers = Pattern::parse(file, nullptr, true, true);
        for (const auto& [request, answer] : answers.items())
            answers_[request] = answer.is_array() ? answer : Pattern::array({answer});
    } catch (const std::exception& error) {
        throw std::runtime_error(path + ": " + error.what());
    }
}

void Answers::check(const messages::Wire& wire) const {
    // These words steer `play` and name no message. What "others" holds is a set of messages
    // again, hence the second call of `tryMessages` below.
    static const std::set<std::string> noMessages = {"when", "keep", "add", "enter", "others"};
    const auto tryMessages = [&](const std::string& request, const Pattern& answer) {
        try {
            for (const auto& [word, fields] : answer.items())
                if (noMessages.count(word) == 0) wire.reply(word == "reply" ? request : word, blank(fields));
        } catch (const std::exception& error) {
            throw std::runtime_error("The answer to " + request + ": " + error.what());
        }
    };
    for (const auto& [request, all] : answers_)
        for (const Pattern& answer : all) {
            tryMessages(request, answer);
            if (answer.contains("others")) tryMessages(request, answer["others"]);
        }
}

std::vector<Answers::Step> Answers::play(const std::string& request, const Asker& asker) const {
    const Pattern& all = answers_.at(request);
    // The first fitting answer wins, so those with narrower conditions have to stand before the
    // general one. If none fits, there are no steps.
    const auto answer = std::find_if(all.begin(), all.end(), [&](const Pattern& one) { return fits(one, asker); });
    std::vector<Step> steps;
    if (answer == all.end()) return steps;
    for (const auto& [word, pattern] : answer->items()) {
        if (word == "when") continue;
        // Filled only when its turn comes, so changes written earlier already show. With 50 coins,
        // "add" {"coins": -20} before "reply" {"coins": "$coins"} answers 30, and after it 50.
        const json value = filled(pattern, asker);
        if (word == "keep")
            asker.player.update(value);
        else if (word == "add")
            add(asker.player, value);
        else if (word == "enter")
            steps.push_back({Step::enter, "", value});
        else if (word == "others")
            for (const auto& [message, fields] : value.items()) steps.push_back({Step::toOthers, message, fields});
        else
            steps.push_back({Step::reply, word == "reply" ? request : word, value});
    }
    return steps;
}
