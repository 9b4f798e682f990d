/*
 * Turns JSON texts into answers in the book. At the start readAnswerTexts reads the files, enters
 * first values and checks each answer's messages against the wire format, so a mistake shows
 * before anyone asks. Each request gets a function that keeps its list of choices. When it is
 * called, play takes the first choice that fits, fills in the $names from the call and carries out
 * its words one after the other.
 */
#include "playground/server/AnswerTexts.h"

#include "Wire.h"
#include "playground/Contents.h"
#include "playground/server/AnswerBook.h"

#include <algorithm>
#include <set>

namespace server {

namespace {
namespace fs = std::filesystem;
using Pattern = nlohmann::ordered_json;  // messages go out in the order in which they are written

constexpr char here[] = "$here";  // {"$here": …}: a list with an entry for each who is in the town

json valueOf(const std::string& name, Call& call) {
    // These two names are taken before the call is asked, so a value of the same name would be
    // hidden.
    if (name == "now") return call.now();
    if (name == "characters") return call.players().size();
    return call.value(name);
}

// A lone "$coins" stays a number; within a text it is written out.
json filledText(const std::string& text, Call& call) {
    constexpr char letters[] = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ_0123456789";
    std::string filled;
    // Copies up to the next $, then puts in the value of the name behind it: with coins at 5, "You
    // have $coins left" becomes "You have 5 left". A name ends at the first sign that isn't a
    // letter, digit or underscore.
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t name = std::min(text.find('$', at), text.size());
        filled.append(text, at, name - at);
        at = std::min(text.find_first_not_of(letters, name + 1), text.size());
        if (name == text.size()) break;
        const json value = valueOf(text.substr(name + 1, at - name - 1), call);
        if (name == 0 && at == text.size()) return value;
        filled += value.is_string() ? value.get<std::string>() : value.dump();
    }
    return filled;
}

// Himself first. The account service, where there are no towns, means all characters.
std::vector<json*> peopleHere(Call& call) {
    if (call.name.starts_with('/')) return call.players();
    std::vector<json*> people = call.others();
    people.insert(people.begin(), &call.player);
    return people;
}

json filled(const Pattern& pattern, Call& call) {
    if (pattern.is_string()) return filledText(pattern, call);
    if (!pattern.is_structured()) return pattern;
    json value = pattern.is_array() || pattern.contains(here) ? json::array() : json::object();
    // An object with $here becomes a list, and its other members are ignored. Each entry is filled
    // on behalf of that person, so the names in it mean his values and not the caller's.
    if (pattern.contains(here)) {
        for (json* person : peopleHere(call))
            call.as(*person, [&](Call& his) { value.push_back(filled(pattern[here], his)); });
    } else if (pattern.is_array()) {
        for (const Pattern& item : pattern) value.push_back(filled(item, call));
    } else {
        for (const auto& [name, member] : pattern.items()) value[name] = filled(member, call);
    }
    return value;
}

// As if nobody had ever said anything.
json blank(const Pattern& pattern) {
    // The type of the value isn't known yet, so it becomes null.
    if (pattern.is_string() && pattern.get<std::string>().starts_with("$")) return {};
    if (!pattern.is_structured()) return pattern;
    // One entry is enough to have the fields inside checked too.
    if (pattern.contains(here)) return json::array({blank(pattern[here])});
    json value = pattern.is_array() ? json::array() : json::object();
    for (const auto& [name, member] : pattern.items())
        if (pattern.is_array())
            value.push_back(blank(member));
        else
            value[name] = blank(member);
    return value;
}

bool fits(const Pattern& answer, Call& call) {
    if (!answer.contains("when")) return true;
    // All conditions must hold. The wanted side is filled as well, so a value can be compared with
    // another: {"coins": "$price"}.
    for (const auto& [name, wanted] : answer["when"].items())
        if (valueOf(name, call) != filled(wanted, call)) return false;
    return true;
}

void act(const std::string& word, const json& value, Call& call) {
    if (word == "keep")
        for (const auto& [name, kept] : value.items()) call.player[name] = kept;
    else if (word == "add")
        for (const auto& [name, difference] : value.items()) call.add(name, difference);
    else if (word == "enter")
        call.enter(value);
    else if (word == "others")
        for (const auto& [message, fields] : value.items()) call.tellOthers(message, fields);
    else if (word == "reply")
        call.reply(value);
    else
        call.push(word, value);
}

void play(const Pattern& choices, Call& call) {
    // The order of the choices matters: one without "when" always fits and hides those after it.
    // If none fits, nothing happens.
    const auto answer = std::ranges::find_if(choices, [&](const Pattern& one) { return fits(one, call); });
    if (answer == choices.end()) return;
    // Each word is filled only just before it is carried out, so a "reply" written after "add" is
    // filled when the addition has been done.
    for (const auto& [word, pattern] : answer->items())
        if (word != "when") act(word, filled(pattern, call), call);
}

void check(const std::string& request, const Pattern& answer, const messages::Wire& wire) {
    static const std::set<std::string> noMessages = {"when", "keep", "add", "enter"};
    for (const auto& [word, fields] : answer.items()) {
        // Holds messages by name, just as an answer does, so it is checked the same way.
        if (word == "others")
            check(request, fields, wire);
        else if (!noMessages.contains(word) && !(word == "reply" && request.starts_with('/')))
            wire.complete(word == "reply" ? request : word, blank(fields));
    }
}

void read(const Pattern& file, const messages::Wire& wire, AnswerBook& book) {
    const json veteran = file.value("veteran", Pattern::object());
    for (const std::string word : {"remembers", "daily"}) {
        const json everyone = file.value(word, Pattern::object());
        // A veteran gets his own value if the file has one, else everyone's: with coins 10 under
        // "remembers" and 500 under "veteran", a newcomer starts with 10. A name that stands only
        // under "veteran" is not entered.
        for (const auto& [name, value] : everyone.items())
            book.remember(name, value, veteran.value(name, value), word == "daily");
    }
    for (const auto& [request, answer] : file.items()) {
        if (request == "remembers" || request == "daily" || request == "veteran") continue;
        // A single answer is treated as a list with one choice.
        const Pattern choices = answer.is_array() ? answer : Pattern::array({answer});
        try {
            for (const Pattern& choice : choices) check(request, choice, wire);
        } catch (const std::exception& error) {
            throw std::runtime_error("the answer to " + request + ": " + error.what());
        }
        // The choices are copied into the function, as the parsed file is gone by the time a
        // request comes.
        book.add(request, [choices](Call& call) { play(choices, call); });
    }
}
}  // namespace

void readAnswerTexts(const std::string& folder, const messages::Wire& wire, AnswerBook& book) {
    // The set sorts the paths. A folder is listed in no fixed order, and as the first of two
    // answers holds, the winner could otherwise differ between machines.
    for (const fs::path& path : std::set<fs::path>(fs::recursive_directory_iterator(folder), {})) {
        if (path.extension() != ".json" || path.filename() == "people.json") continue;
        try {
            read(Pattern::parse(contentsOf(path), nullptr, true, true), wire, book);
        } catch (const std::exception& error) {
            // Puts the path before the message, which may name the request already.
            throw std::runtime_error(path.string() + ": " + error.what());
        }
    }
}

}  // namespace server
