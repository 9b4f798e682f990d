#include "features/world_faction_war/TournamentState.h"

#include <algorithm>
#include <span>

namespace Zelvan {

namespace {
struct Stage {
    int firstStep, lastStep;
    const char* name;
    bool closes = true;  // with its last step
};

constexpr Stage betweenServers[] = {{6, 6, "准备", false}, {7, 8, "报名", false}, {9, 11, "淘汰赛"},
                                    {12, 13, "16强赛"},    {14, 15, "8强赛"},     {16, 17, "4强赛"},
                                    {18, 19, "半决赛"},    {20, 21, "季军赛"},    {22, 23, "决赛"}};
constexpr Stage withinServer[] = {{11, 11, "准备", false}, {12, 13, "报名", false}, {14, 16, "淘汰赛"},
                                  {19, 20, "16强赛"},      {21, 22, "8强赛"},       {23, 24, "4强赛"},
                                  {25, 26, "半决赛"},      {27, 28, "决赛"}};
constexpr int placesOfFirstSemiFinal = 2;

const Stage* stageOf(int step, bool crossServer) {
    for (const Stage& stage : crossServer ? std::span<const Stage>(betweenServers) : withinServer)
        if (step >= stage.firstStep && step <= stage.lastStep) return &stage;
    return nullptr;
}

CupScore& scoreOf(int applyId, std::vector<CupScore>& scores) {
    const auto found = std::ranges::find(scores, applyId, &CupScore::applyId);
    return found != scores.end() ? *found : scores.emplace_back(CupScore{applyId});
}
}  // namespace

std::string TournamentState::name_by_race_step(int step, bool crossServer) {
    const Stage* stage = stageOf(step, crossServer);
    return stage ? stage->name : "";
}

bool TournamentState::war_done_by_race_step(int step, bool crossServer) {
    const Stage* stage = stageOf(step, crossServer);
    return stage && stage->closes && step == stage->lastStep;
}

int TournamentState::warStepOf(int step) {
    return war_done_by_race_step(step, true) ? step - 1 : step;
}

const TournamentFaction* TournamentState::factionOf(int applyId) const {
    const std::vector<TournamentFaction>& factions = getCupFactionInfo();
    const auto found = std::ranges::find(factions, applyId, &TournamentFaction::applyId);
    return found == factions.end() ? nullptr : &*found;
}

std::string TournamentState::nameOf(int applyId) const {
    const TournamentFaction* faction = factionOf(applyId);
    return faction ? faction->name : "";
}

int TournamentState::teamOf(const CupGame& game) const {
    const TournamentFaction* first = factionOf(game.applyId1);
    return game.step == tournamentStep::semiFinal && first && first->number > placesOfFirstSemiFinal ? 2 : 1;
}

std::vector<CupGame> TournamentState::gamesOf(int step, int team) const {
    std::vector<CupGame> games = getCurWarResult();
    std::erase_if(games, [&](const CupGame& game) { return game.step != warStepOf(step) || teamOf(game) != team; });
    return games;
}

int TournamentState::current_war_round(int step, int team) const {
    return int(gamesOf(step, team).size());
}

std::vector<CupScore> TournamentState::current_war_score(int step, int team) const {
    std::vector<CupScore> scores;
    for (const CupGame& game : gamesOf(step, team)) {
        if (!game.isDecided()) continue;
        for (const int applyId : {game.applyId1, game.applyId2}) scoreOf(applyId, scores);
        ++scoreOf(game.winner(), scores).score;
    }
    std::ranges::stable_sort(scores, std::greater(), &CupScore::score);
    return scores;
}

}  // namespace Zelvan
