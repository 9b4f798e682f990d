// Who meets a dead line can still leave. Every feature's test program goes through its own panels.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/WorldKeys.h"
#include "protocol/Requests.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <optional>
#include <vector>

using namespace Zelvan;

namespace {
std::vector<ZVButton*> buttonsIn(engine::Node* node) {
    std::vector<ZVButton*> found;
    if (!node->isVisible()) return found;
    if (auto* button = dynamic_cast<ZVButton*>(node)) found.push_back(button);
    for (engine::Node* child : node->getChildren())
        for (ZVButton* button : buttonsIn(child)) found.push_back(button);
    return found;
}

// Whether a touch of that button closes the panel; nothing when it has no such button, or asks nothing.
std::optional<bool> closes(int type, std::size_t number, bool isPatient) {
    TestTown town({{key::player_level, 90}, {key::town_id, realmTown}, {key::st_main_player_id, 1}}, TestTown::lived);
    town.open(type, {{"player_role_id", 1}});
    ZVContentPlaneBase* panel = findPanel(type);  // some close at once
    if (!panel || !isUnsure(panel)) return {};
    const std::vector<ZVButton*> buttons = buttonsIn(panel);
    if (number >= buttons.size()) return {};
    if (isPatient) awaitNoQuestion();
    const engine::Size size = buttons[number]->getContentSize();
    town.tapAt(buttons[number]->toWorld({size.width / 2, size.height / 2}));
    town.wait(1);
    return !findPanel(type);
}
}  // namespace

TEST(WaysOut, LeadOutOfAPanelBeforeItsFirstAnswersToo) {
    { const TestTown registersPanels; }
    for (int type = panel::controller + 1; type < 1000; ++type) {
        if (!isPanelRegistered(type)) continue;
        for (std::size_t number = 0; const std::optional<bool> isWayOut = closes(type, number, true); ++number) {
            if (!*isWayOut) continue;
            EXPECT_TRUE(*closes(type, number, false)) << "panel " << type << ", button " << number;
            break;
        }
    }
}
