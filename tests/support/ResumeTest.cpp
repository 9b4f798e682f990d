// When a lost connection is back, each open panel asks the server again for what it shows. Every feature's test program
// goes through its own panels.
#include "UI/ContentTypes.h"
#include "UI/panels/AsksServer.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;

TEST(Resume, EveryPanelAsksAgainForWhatItAskedWhenItOpened) {
    constexpr int mostFunctions = 100;
    const auto functions = engine::make<engine::Array>();
    for (int id = 0; id < mostFunctions; ++id) functions->append(box(id));

    int askingPanels = 0;
    { const TestTown registersPanels; }
    for (int type = panel::controller + 1; type < 1000; ++type) {
        if (!isPanelRegistered(type)) continue;
        TestTown town(
            {{key::mod_player_function_list, functions.get()}, {key::player_level, 90}, {key::player_ingot, 500}},
            TestTown::lived);
        town.open(type, {{"player_role_id", 1}});
        const TestTown::Texts asked = town.sent();
        askingPanels += !asked.empty();
        askServerAgain();
        town.wait(0.2f);
        const TestTown::Texts again = town.sent();
        for (const std::string& question : asked)
            EXPECT_TRUE(std::ranges::count(again, question)) << "panel " << type << ": " << question;
    }
    EXPECT_GT(askingPanels, 0);
}
