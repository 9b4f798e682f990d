// What follows when the player is in no faction any more.
#pragma once

namespace Zelvan {

// The assembly hall is for members only. False: he isn't there, or no town is known to return to.
bool leaveFactionHall();
// Others have decided it: he was expelled, or the faction is no more.
void loseFaction();

}  // namespace Zelvan
