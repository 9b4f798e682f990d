// All pairings of the tournament with their scores, as its panel knows them when this window opens.
#pragma once

#include "features/world_faction_war/standings/ListDialog.h"

namespace Zelvan {

class TournamentState;
struct CupPairing;

class ZV_UIWorldFactionWarWorldStandings : public ListDialog {
public:
    void config() override;
    void loadUIFace() override;

private:
    void handle_current_war_result(const TournamentState& tournament);
    ZVUIBase* pairingRow(const CupPairing& pairing, const TournamentState& tournament) const;
};

}  // namespace Zelvan
