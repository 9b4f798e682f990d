// When a lost connection is back, each open panel asks the server again for what it shows. Every feature's test program
// goes through its own panels.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "core/WorldKeys.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

TEST(Resume, EveryPanelAsksAgainForWhatItAskedWhenItOpened) {
    for (int type = panel::controller + 1; type <= panel::last; ++type) {
        TestTown town({{"player_level", 90}}, TestTown::lived);
        if (!isPanelRegistered(type)) continue;
        town.open(type);
        const Texts asked = town.sent();
        if (asked.empty()) continue;
        askServerAgain();
        town.wait(0.2f);
        const Texts again = town.sent();
        for (const std::string& question : asked)
            EXPECT_TRUE(std::ranges::count(again, question)) << "panel " << type << ": " << question;
    }
}
