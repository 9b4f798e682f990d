/*
 * Shows how many rune uses are left and keeps that figure fresh. Single and batch uses share one
 * path: the rune window gets the reply, and after a success the list is requested again. The reply
 * to that updates the town's entrance, the activity board and the window.
 */
#include "protocol/Module_Rune.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

namespace {
// The strip and the assistant show what is left, also when the window was closed meanwhile.
int takeUse(Dictionary* reply, int tag) {
    forwardReply(reply, {{panel::rune, tag}});
    if (numOf(reply, "result") == 0) Module_Rune::_instance()->sendRune_list();
    return 1;
}
}  // namespace

int Module_Rune::procRune_list(Dictionary* reply) {
    constexpr int runeRow = 2;  // of the activity board
    const int count = numOf(reply, "count");
    showEntrance(townHud(), moneyRuneCell, count);
    // The board gets a record with field names of its own instead of the reply: a count of 5
    // arrives as ingot_rune_chance 5.
    forwardReply(record({{"type", box(runeRow)}, {"ingot_rune_chance", box(count)}}),
                 {{panel::activityBoard, reply::rune::rune_list_row}});
    return forwardReply(reply, {{panel::rune, reply::rune::rune_list}});
}

int Module_Rune::procRune_use(Dictionary* reply) {
    return takeUse(reply, reply::rune::rune_use);
}

int Module_Rune::procBatch_rune_use(Dictionary* reply) {
    return takeUse(reply, reply::rune::batch_rune_use);
}
