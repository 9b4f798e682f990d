#include "protocol/Module_Rune.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Rune::procRune_list(Dictionary* reply) {
    constexpr int runeRow = 2;  // of the activity board
    const int count = numOf(reply, "count");
    showEntrance(townHud(), moneyRuneCell, count);
    forwardReply(record({{"type", box(runeRow)}, {"ingot_rune_chance", box(count)}}),
                 {{panel::activityBoard, reply::rune::rune_list_row}});
    return forwardReply(reply, {{panel::rune, reply::rune::rune_list}});
}
