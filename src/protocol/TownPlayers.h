// Players in the towns of the game and of the realm, as pushes tell of them.
#pragma once

#include "core/Values.h"
#include "engine/geometry/Point.h"

#include <string>

namespace Zelvan {

bool hidesOtherPlayers();  // the player's own choice

Point placeOf(Dictionary* player);  // in the scene
// The player stands where the server put him, and the scene comes out of the dark.
void placeOwnRole(Dictionary* player, float fadeSeconds);

void walkOther(Dictionary* push);
// Where the server moved the player himself, it wants to hear of it from him.
template <class Module>
int takeMove(Module* module, Dictionary* push, int ownId) {
    const short x = numOf<short>(push, "to_x"), y = numOf<short>(push, "to_y");
    const bool isMoved = x != numOf<short>(push, "from_x") || y != numOf<short>(push, "from_y");
    if (numOf(push, "player_id") != ownId)
        walkOther(push);
    else if (isMoved)
        module->sendMove_to(box(x), box(y), box(x), box(y));
    return 1;
}

// What a scene shows goes with it: this is told in the next town.
void tellOnArrival(const std::string& text);

bool isInRealmTown();  // or on the road to the west, which has no town of its own
// To the last town outside, where the reason is told.
void leaveRealm(const std::string& reason = "");

}  // namespace Zelvan
