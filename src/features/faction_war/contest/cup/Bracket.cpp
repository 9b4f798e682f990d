#include "features/faction_war/contest/cup/Bracket.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr std::size_t firstPlaces = 64;
constexpr const char* winnerLists[] = {"top_32", "top_16", "top_8", "top_4", "top_2"};

// A smaller field is spread over the places, so that it meets empty ones until its own stage comes.
void reverse_build_64(std::vector<int>& places) {
    while (!places.empty() && places.size() < firstPlaces) {
        std::vector<int> spread;
        for (const int id : places) spread.insert(spread.end(), {id, 0});
        places = std::move(spread);
    }
}

void build_top_list(std::vector<int>& next, const std::vector<int>& places, const std::vector<int>& winners) {
    if (places.size() % 2 != 0) return;
    next.clear();
    for (std::size_t i = 0; i < places.size(); i += 2)
        next.push_back(std::ranges::count(winners, places[i + 1]) > 0 ? places[i + 1] : places[i]);
}
}  // namespace

void Bracket::read(Dictionary* reply) {
    players_.clear();
    places_[0].clear();
    for (const Entry& pairing : entriesOf(dictOf(reply, "player_list")))
        for (const char* side : {"player_info1", "player_info2"}) {
            Dictionary* info = dictOf(pairing.value, side);
            const int id = numOf(info, "player_id");
            players_[id] = info;
            places_[0].push_back(id);
        }
    reverse_build_64(places_[0]);
    for (int stage = 0; stage + 1 < RaceSteps::stages; ++stage)
        build_top_list(places_[stage + 1], places_[stage], numbersOf(dictOf(reply, winnerLists[stage]), "player_id"));

    champion_ = numOf(reply, "top_player_id");
    stakes_ = numbersOf(dictOf(reply, "can_bet_coin_list"), "coin");
    std::ranges::sort(stakes_);
}

std::vector<Bracket::Pairing> Bracket::pairingsOf(int stage) const {
    const std::vector<int>& places = places_.at(stage);
    const auto knownAt = [&](int i) { return player(itemAt(places, i)) ? itemAt(places, i) : 0; };
    if (stage == RaceSteps::stages - 1 && !places.empty()) return {{knownAt(0), knownAt(1)}};

    std::vector<Pairing> pairings;
    const int count = int(places.size());
    for (int i = -(count % 2); i < count; i += 2)  // of an odd number the first one stands alone
        if (knownAt(i) != 0 || knownAt(i + 1) != 0) pairings.push_back({knownAt(i), knownAt(i + 1)});
    return pairings;
}

Dictionary* Bracket::player(int id) const {
    const auto found = players_.find(id);
    return id == 0 || found == players_.end() ? nullptr : found->second.get();
}

}  // namespace Zelvan
