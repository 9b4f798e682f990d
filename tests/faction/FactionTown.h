// A town in which the faction window has opened. The player is number 1.
#pragma once

#include "features/faction/window/ZV_UIFaction.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

struct FactionTown : testing::Test, TestTown {
    FactionTown() : TestTown({{"main_player_id", 1}, {"town_id", 1}}) {}

    // The player's own job follows from the master's number: with master 1 the job is 1, with
    // another master it is 0.
    void tellFaction(int masterId, int level = 3) {
        reply("faction.my_faction_info", {{"faction_list",
                                           {{{"my_faction_info",
                                              {{"faction_id", 7},
                                               {"faction_master_id", masterId},
                                               {"faction_level", level},
                                               {"job_id", masterId == 1 ? 1 : 0}}}}}}});
    }
    // Ends by emptying the list of requests, so a test sees what it caused itself and not what the
    // opening asked for.
    void openAsMember(int masterId) {
        open<Zelvan::ZV_UIFaction>();
        for (int asked = 0; asked < 2; ++asked) tellFaction(masterId);  // by the window, then by its page
        sent();
    }
    // An answer without a faction list is how the server says that the player belongs to none.
    void openWithoutFaction() {
        open<Zelvan::ZV_UIFaction>();
        reply("faction.my_faction_info");
        sent();
    }
};
