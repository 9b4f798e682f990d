// A town in which the tournament's panels get their replies, as they do in the plays.
#pragma once

#include "UI/Panels.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "network/ZVGameProtocolHandler.h"
#include "playground/play/Tournament.h"
#include "tests/support/ServerReply.h"
#include "tests/support/TestTown.h"

struct TournamentTown : TestTown {
    TournamentTown() { play::connectTournament(); }

    void reply(const std::string& message, GivenFields fields = {}) {
        const ServerReply given(message, recordOf(fields).get());
        engine::make<Zelvan::ZVGameProtocolHandler>(given.module, given.action, given.fields.get())->DoHandler();
        wait(0.1f);
    }
};

inline Given atStep(int step) {
    return GivenFields{{"step", step}};
}
