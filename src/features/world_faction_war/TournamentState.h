// How the tournament stands: its steps, factions and games. The tournament panel keeps them; its windows see this much.
#pragma once

#include "core/Names.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

namespace Zelvan {

// Steps between the servers that have rules of their own. The semi-final is the one stage with two pairings, "teams".
namespace tournamentStep {
inline constexpr int preparing = 6, semiFinal = 18, thirdPlace = 20, final = 22, over = 23;
}

struct TournamentFaction {
    int applyId = 0;  // its entry in the tournament
    std::string name;
    int number = 0;   // its place in the draw
    int betCoin = 0;  // staked on it so far
    int strength = 0;
};

// One of the up to three games of a pairing.
struct CupGame {
    int step = 0, round = 0;
    int applyId1 = 0, applyId2 = 0;
    int result = 0;

    bool isDecided() const { return result == 1 || result == 2; }
    int winner() const { return result == 1 ? applyId1 : applyId2; }  // of a decided one
};

struct CupScore {
    int applyId = 0, score = 0;
};

class TournamentState {
public:
    // A server's own selection counts its steps differently from the tournament between the servers.
    static std::string name_by_race_step(int step, bool crossServer);  // "" for no stage
    static bool war_done_by_race_step(int step, bool crossServer);     // the step closes its stage
    static int warStepOf(int step);                                    // whose games are shown at that step

    Dictionary* getRaceStep() const { return raceStep_.get(); }  // the last such reply, or null
    const std::vector<TournamentFaction>& getCupFactionInfo() const { return factions_; }
    const std::vector<CupGame>& getCurWarResult() const { return games_; }
    const std::vector<int>& getNowFightFaction() const { return fighting_; }
    int getTop1() const { return champion_; }

    const TournamentFaction* factionOf(int applyId) const;  // or null
    std::string nameOf(int applyId) const;                  // or ""
    int teamOf(const CupGame& game) const;
    int current_war_round(int step, int team) const;                    // how many games that pairing has had
    std::vector<CupScore> current_war_score(int step, int team) const;  // the leader first; none before a decision

protected:
    ~TournamentState() = default;

    Ref<Dictionary> raceStep_;
    std::vector<TournamentFaction> factions_;  // in the order in which they became known
    std::vector<CupGame> games_;
    std::vector<int> fighting_;  // apply ids: left, right
    int champion_ = 0;           // 0 before the end

private:
    std::vector<CupGame> gamesOf(int step, int team) const;
};

}  // namespace Zelvan
