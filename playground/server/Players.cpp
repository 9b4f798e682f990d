#include "playground/server/Players.h"

#include "core/Files.h"

#include <algorithm>
#include <fstream>

using json = nlohmann::json;

namespace {
constexpr int firstId = 1001, realmIds = 500000;

json readJson(const std::string& path) {
    std::ifstream file(path);
    return file ? json::parse(file, nullptr, true, true) : json::object();
}
}  // namespace

Players::Players(const std::string& people, const std::string& file) : file_(file) {
    const json known = readJson(people);
    newcomer_ = known.at("newcomer");
    for (const json& resident : known.at("residents")) {
        residents_.push_back(newcomer_);
        for (const char* town : {"town_id", "realm_town_id"}) residents_.back().erase(town);
        residents_.back().update(resident);
    }
    players_ = readJson(file).value("players", std::vector<json>());
}

json& Players::withUuid(const std::string& uuid) {
    if (json* known = with("uuid", uuid)) return *known;
    json player = newcomer_;
    const int id = firstId + static_cast<int>(players_.size());
    player.update({{"uuid", uuid}, {"id", id}, {"login", std::to_string(id)}, {"realm_id", realmIds + id}});
    players_.push_back(player);
    save();
    return players_.back();
}

json* Players::with(const std::string& name, const json& value) {
    const auto found = std::find_if(players_.begin(), players_.end(), [&](const json& player) {
        const auto own = player.find(name);
        return own != player.end() && *own == value;
    });
    return found == players_.end() ? nullptr : &*found;
}

void Players::save() const {
    Zelvan::writeAtomically(file_, json{{"players", players_}}.dump(2));
}
