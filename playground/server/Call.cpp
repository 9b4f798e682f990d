/*
 * Gives the code that answers a request its hold on the player, on other people and on the server.
 * A `Call` is bound to one person's record and to one of two places, the realm or outside it; `as`
 * and `at` make a further call for somebody else or for the other place, so the same methods serve
 * them all. Pushed messages are amended for their receiver before they go out, and events let
 * other modules act. The free functions at the end read records whose fields may be missing or of
 * another type.
 */
#include "playground/server/Call.h"

#include "core/Files.h"
#include "playground/Contents.h"
#include "playground/server/Answers.h"
#include "playground/server/Server.h"

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <stdexcept>

namespace server {

namespace {
const Remembers plans("plans", json::object());  // the time of each event that is to be raised

bool isFromWeb(const Call& call) {
    return call.name.starts_with('/');
}

std::vector<json*> addressesOf(std::deque<json>& people) {
    std::vector<json*> all;
    for (json& person : people) all.push_back(&person);
    return all;
}

// Labels are each player's own.
std::string labelOf(const Call& call, const std::string& label) {
    // Label "ripe" of player 7 becomes "7 ripe". An empty one stays empty instead of turning into
    // a label made of the id alone.
    return label.empty() ? "" : textOf(call.player, "id") + " " + label;
}
}  // namespace

Call::Call(Server& server, std::string name, json request, json& player, bool inRealm)
    : name(std::move(name)), request(std::move(request)), player(player), inRealm(inRealm), server_(server) {}

const json& Call::value(const std::string& name) const {
    for (const json* record : {&request, static_cast<const json*>(&player)})
        if (const auto found = record->find(name); found != record->end()) return *found;
    throw std::runtime_error("nobody knows $" + name);
}

int Call::num(const std::string& name) const {
    // Wrapped into a record of one field, so that the rules of `numOf` apply: "12" counts as 12
    // and null as 0.
    return numOf({{name, value(name)}}, name);
}

std::string Call::text(const std::string& name) const {
    return textOf({{name, value(name)}}, name);
}

json& Call::operator[](const std::string& name) {
    // The JSON's own operator would quietly add a null for an unknown name.
    if (!player.contains(name)) throw std::runtime_error("no file remembers " + name);
    return player[name];
}

void Call::add(const std::string& name, long long difference) {
    json& kept = (*this)[name];
    kept = kept.get<long long>() + difference;
}

void Call::beginAsNewcomer() {
    // `only` and `with` build a new record before the old one is overwritten. The identity is
    // kept, and "veteran" is set before `fillIn` adds the rest.
    player = with(only(player, {"id", "login", "uuid", "realm_id"}), {{"veteran", false}});
    server_.book.fillIn(player);
}

json& Call::world() {
    return server_.players.world;
}

void Call::reply(const json& fields) {
    // On the web the fields go out as plain JSON, without amendments or the wire's encoding.
    if (isFromWeb(*this)) return page(fields.dump());
    push(name, fields);
}

void Call::push(const std::string& message, const json& fields) {
    if (player.contains("resident")) return;  // nobody listens
    // A copy, because `tellAll` and `tellOthers` pass the same fields to several people, and each
    // gets his own amendments.
    json amended = fields;
    server_.book.amend(*this, message, amended);
    if (isFromWeb(*this)) return page(server_.bytesOf(message, amended));
    server_.say(numOf(player, "id"), message, amended);
}

void Call::tellOthers(const std::string& message, const json& fields) {
    for (json* other : others()) as(*other, [&](Call& his) { his.push(message, fields); });
}

void Call::tellAll(const std::string& message, const json& fields) {
    for (json* other : players()) as(*other, [&](Call& his) { his.push(message, fields); });
}

void Call::page(const std::string& bytes) {
    // There is one page for a call: a later one replaces it.
    page_ = bytes;
}

void Call::later(double seconds, const Answer& answer, const std::string& label) {
    // The closure keeps a copy of the call, as the caller's own may be gone by then. Its player is
    // still a reference, so his record must not move in the meantime.
    server_.clock.after(
        seconds, [again = *this, answer]() mutable { again.server_.work(again, answer); }, labelOf(*this, label));
}

void Call::cancel(const std::string& label) {
    server_.clock.cancel(labelOf(*this, label));
    (*this)["plans"].erase(label);
}

void Call::raise(const std::string& event, const json& fields) {
    // The event's own answer runs first and those who follow it afterwards, on the same call and
    // before `raise` returns.
    Call raised(server_, event, fields, player, inRealm);
    if (const Answer* answer = server_.book.find(event)) (*answer)(raised);
    server_.book.follow(raised, event);
}

void Call::raiseLater(double seconds, const std::string& event) {
    (*this)["plans"][event] = server_.clock.now() + seconds;
    // A plan that was cancelled or already carried out is no longer there, and nothing happens. It
    // is erased before the event is raised, so the event may plan itself again.
    const auto act = [event](Call& then) {
        if (then["plans"].erase(event) > 0) then.raise(event);
    };
    later(seconds, act, event);
}

void Call::as(json& person, const Answer& answer) {
    // The request is empty, so that the asker's fields are not taken for those of the other
    // person.
    Call his(server_, name, {}, person, inRealm);
    answer(his);
}

void Call::at(bool realm, const Answer& answer) {
    Call his(server_, name, {}, player, realm);
    answer(his);
}

void Call::enter(int town) {
    // Leaves first, while the old town is still recorded. The new one is recorded before the
    // arrival is raised, so that those who follow it find him there.
    leave();
    player[placeKey(inRealm)] = town;
    server_.towns[{numOf(player, "id"), inRealm}] = town;
    raise(inRealm ? "st_town.arrived" : "town.arrived");
}

void Call::leave() {
    if (town() == 0) return;
    // Raised before he is taken out, so that `others` still finds the people he leaves behind.
    raise(inRealm ? "st_town.left" : "town.left");
    server_.towns.erase({numOf(player, "id"), inRealm});
    // A resident is placed by his record alone. A player's presence is kept in `towns`, and his
    // record goes on naming the town he was last in.
    if (player.contains("resident")) player[placeKey(inRealm)] = 0;
}

int Call::town() const {
    if (player.contains("resident")) return numOf(player, placeKey(inRealm));
    const auto found = server_.towns.find({numOf(player, "id"), inRealm});
    return found == server_.towns.end() ? 0 : found->second;
}

bool Call::isOnline() {
    bool found = false;
    for (const bool realm : {false, true}) at(realm, [&](Call& his) { found |= his.town() != 0; });
    return found;
}

std::vector<json*> Call::others() {
    std::vector<json*> found;
    const int here = town();
    // Town 0 means nowhere, and people who are nowhere are not together. The others are looked for
    // in the same place, realm or not, as the asker.
    for (const auto& people : {players(), residents()})
        for (json* other : people)
            if (here != 0 && other != &player && Call(server_, name, {}, *other, inRealm).town() == here)
                found.push_back(other);
    return found;
}

std::vector<json*> Call::players() {
    return addressesOf(server_.players.all());
}

std::vector<json*> Call::residents() {
    return addressesOf(server_.players.residents());
}

json* Call::person(int id) {
    // An id goes before a realm id if both match. Null when nobody has either.
    json* found = server_.players.with("id", id);
    return found ? found : server_.players.with("realm_id", id);
}

json* Call::personCalled(const std::string& nickname) {
    return server_.players.with("nickname", nickname);
}

int Call::now() const {
    return static_cast<int>(server_.clock.now());
}

int Call::todayAt(int hour) const {
    const std::time_t time = now();
    std::tm local{};
    localtime_r(&time, &local);
    local.tm_hour = hour;
    local.tm_min = local.tm_sec = 0;
    // Lets `mktime` find out whether summer time holds at that hour. It also accepts hours outside
    // the day, on which `weekAt` relies.
    local.tm_isdst = -1;
    return static_cast<int>(std::mktime(&local));
}

int Call::weekAt(int hour) const {
    const std::time_t time = now();
    std::tm local{};
    const int daysSinceSunday = localtime_r(&time, &local)->tm_wday;
    // Counts back to Monday: on a Wednesday hour 5 becomes 5 - 48 = -43, which is Monday at 5.
    // Sunday goes back six days. On a Monday before that hour the time still lies ahead.
    return todayAt(hour - 24 * ((daysSinceSunday + 6) % 7));
}

int Call::random(int from, int to) {
    if (to <= from) return from;
    // Each module has its own dice, named by what stands before the dot: "farm.harvest" uses
    // "farm". Draws in one module therefore do not shift those of another. Both ends can come up:
    // from 1 to 6 the remainder is 0 to 5.
    std::mt19937& dice = server_.dice.try_emplace(name.substr(0, name.find('.')), server_.seed).first->second;
    return from + static_cast<int>(dice() % static_cast<unsigned>(to - from + 1));
}

int Call::publish(const std::string& message, const json& fields) {
    // A missing number counts as 0, so the first one published is 1.
    const int id = numOf(world(), "last_published") + 1;
    world()["last_published"] = id;
    Zelvan::writeAtomically(server_.fileOfPublished(id), server_.bytesOf(message, fields));
    return id;
}

std::string Call::published(int id) const {
    const std::string file = server_.fileOfPublished(id);
    return std::filesystem::exists(file) ? contentsOf(file) : "";
}

int numOf(const json& record, const std::string& name) {
    const auto found = record.find(name);
    if (found == record.end() || found->is_null()) return 0;
    // `atoi` reads the leading digits: "12 coins" gives 12, and a text without any gives 0.
    return found->is_string() ? std::atoi(found->get<std::string>().c_str()) : found->get<int>();
}

std::string textOf(const json& record, const std::string& name) {
    const auto found = record.find(name);
    if (found == record.end() || found->is_null()) return "";
    return found->is_string() ? found->get<std::string>() : found->dump();
}

// The pointer leads into the list and holds only until that changes.
json* findIn(json& list, const std::string& name, const json& value) {
    for (json& record : list)
        if (record.contains(name) && record[name] == value) return &record;
    return nullptr;
}

bool removeFrom(json& list, const std::string& name, const json& value) {
    const json* found = findIn(list, name, value);
    // The elements of a JSON array lie side by side, so the distance from the first is the index.
    if (found) list.erase(static_cast<std::size_t>(found - &list.front()));
    return found != nullptr;
}

bool holds(const json& list, const json& value) {
    return std::find(list.begin(), list.end(), value) != list.end();
}

// Names that a record lacks are still there in the result, as null. A list is treated entry by
// entry.
json only(const json& record, const std::vector<std::string>& names) {
    json part = record.is_array() ? json::array() : json::object();
    if (record.is_array())
        for (const json& one : record) part.push_back(only(one, names));
    else
        for (const std::string& name : names) part[name] = record.value(name, json());
    return part;
}

// Works on a copy. Where both have a field, that of `more` wins.
json with(json record, const json& more) {
    if (!more.is_null()) record.update(more);
    return record;
}

}  // namespace server
