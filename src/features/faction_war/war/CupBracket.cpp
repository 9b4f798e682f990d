#include "features/faction_war/war/CupBracket.h"

#include "core/Text.h"
#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int groups = 8;

const char* round_name(int round) {
    constexpr const char* names[] = {"8强赛", "4强赛", "半决赛", "决赛"};
    return round >= firstRound && round <= finalRound ? names[round - firstRound] : "";
}

bool joinsTheHalves(const CupMatch& match) {
    return match.a.id != 0 && match.b.id != 0 && match.a.seat.left != match.b.seat.left;
}

// With few factions the final comes early. It is drawn in its usual place, to which both get by walk-overs.
void pre_parse_cup_list(Cup& cup) {
    if (cup.round == finalRound) return;
    const auto early =
        cup.matches.size() == 1 ? cup.matches.begin() : std::ranges::find_if(cup.matches, joinsTheHalves);
    if (early == cup.matches.end()) return;
    cup.round = early->round = finalRound;
    const CupMatch final = *early;
    for (int round = final.playedRound; round < finalRound; ++round)
        for (const CupFaction& faction : {final.a, final.b})
            if (faction.id != 0) cup.matches.push_back({faction, {}, round, round, faction.id});
}

void orient(CupMatch& match) {
    const CupSeat a = match.a.seat, b = match.b.seat;
    match.isSwapped = a.left == b.left ? a.slot > b.slot : b.left;
    if (match.isSwapped) std::swap(match.a, match.b);
}
}  // namespace

bool Cup::isFinalist(int faction) const {
    const auto final = std::ranges::find(matches, finalRound, &CupMatch::round);
    return round == finalRound && final != matches.end() && (final->a.id == faction || final->b.id == faction);
}

std::string Cup::roundLine() const {
    if (status == running) return formatText("正在进行%s", round_name(round));
    if (status == preparing || status == waiting) return formatText("准备进行%s", round_name(round));
    return status == over ? formatText("%s已结束", round_name(round)) : "";
}

Cup CupBracket::read(Dictionary* cupList) {
    Dictionary* matches = dictOf(cupList, "opponent_list");
    pre_parse_round_8(matches);

    Cup cup{numOf(cupList, "round"), numOf(cupList, "status"), {}};
    for (const auto& [key, match] : entriesOf(matches)) {
        const int round = numOf(match, "round");
        if (round < firstRound || round > finalRound) continue;
        cup.matches.push_back({factionOf(numOf(match, "faction_a_id"), textOf(match, "faction_a_name")),
                               factionOf(numOf(match, "faction_b_id"), textOf(match, "faction_b_name")), round, round,
                               numOf(match, "winner")});
    }
    pre_parse_cup_list(cup);
    std::ranges::stable_sort(cup.matches, {}, &CupMatch::round);
    std::ranges::for_each(cup.matches, orient);
    return cup;
}

// Odd groups fill the left half from the top, even ones the right half.
void CupBracket::pre_parse_round_8(Dictionary* matches) {
    for (const auto& [key, match] : entriesOf(matches)) {
        const int group = numOf(match, "group");
        if (numOf(match, "round") != firstRound || group < 1 || group > groups) continue;
        CupSeat seat{group % 2 == 1, (group - 1) / 2 * 2};
        for (const char* place : {"faction_a_id", "faction_b_id"}) {
            if (const int id = numOf(match, place)) seats_[id] = seat;
            ++seat.slot;
        }
    }
}

CupFaction CupBracket::factionOf(int id, std::string name) const {
    const auto seat = seats_.find(id);
    return {id, std::move(name), seat == seats_.end() ? CupSeat() : seat->second};
}

}  // namespace Zelvan
