/*
 * Keeps the records of players and residents and the world they share, read from a file at the
 * start and written back whole by save. Residents are built from the people file first, and remind
 * then lays what was saved over them; a player is made by withUuid at the first call with an
 * unknown uuid. Records are handed out by reference and changed in place.
 */
#include "playground/server/Players.h"

#include "core/Files.h"

#include <fstream>
#include <utility>

namespace server {

namespace {
constexpr int firstId = 1001, realmIds = 500000;

json readJson(const std::string& path) {
    std::ifstream file(path);
    // A missing file counts as an empty object, while broken text throws.
    return file ? json::parse(file, nullptr, true, true) : json::object();
}

json numbered(int id) {
    return {{"id", id}, {"realm_id", realmIds + id}};
}
}  // namespace

Players::Players(const AnswerBook& book, const std::string& people, const std::string& file)
    : book_(book), people_(people), file_(file) {
    makeResidents();
    const json saved = readJson(file);
    world = saved.value("world", json::object());
    players_ = saved.value("players", std::deque<json>());
    for (json& player : players_) book.fillIn(player);
    for (const json& known : saved.value("residents", json::array())) remind(known);
}

void Players::makeResidents() {
    residents_.clear();
    for (const json& told : readJson(people_)) {
        residents_.push_back({{"resident", true}, {placeKey(false), 0}, {placeKey(true), 0}});
        residents_.back().update(server::with(numbered(told.at("id")), told));
        book_.fillIn(residents_.back());
    }
}

// What has been done with a resident lasts; only his place is again the one that is told.
void Players::remind(const json& known) {
    json* resident = with("id", known["id"]);
    // Saved, but no longer told of in the people file: the record is dropped.
    if (!resident) return;
    for (const auto& [name, value] : known.items())
        if (name != placeKey(false) && name != placeKey(true) && !name.starts_with("position_"))
            (*resident)[name] = value;
}

void Players::forget() {
    if (!players_.empty()) forgotten_ = players_.front()["uuid"];
    players_.clear();
    preset = world = json::object();
    makeResidents();
}

void Players::recall() {
    if (!forgotten_.empty()) withUuid(std::exchange(forgotten_, {}));
}

json& Players::withUuid(const std::string& uuid) {
    if (json* known = with("uuid", uuid)) return *known;
    // With two players known the next is 1003, and 501003 in the realm. Counting gives no number
    // twice because forget removes the players all together, not singly.
    const int id = firstId + static_cast<int>(players_.size());
    json player = server::with(preset, numbered(id));
    player.update({{"uuid", uuid}, {"login", std::to_string(id)}});
    book_.fillIn(player);
    return players_.emplace_back(std::move(player));
}

json* Players::with(const std::string& name, const json& value) {
    for (auto* people : {&players_, &residents_})
        for (json& person : *people)
            if (const auto own = person.find(name); own != person.end() && *own == value) return &person;
    return nullptr;
}

void Players::save() const {
    // Text that isn't valid UTF-8 is replaced, where dump would otherwise throw and nothing would
    // be saved.
    Zelvan::writeAtomically(file_, json{{"players", players_}, {"residents", residents_}, {"world", world}}.dump(
                                       1, ' ', false, json::error_handler_t::replace));
}

}  // namespace server
