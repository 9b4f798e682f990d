// When the board's activities take place, and how their rows tell it. Times are the server's seconds.
#pragma once

#include <string>
#include <vector>

namespace Zelvan {

struct MeleeSlot {
    long long start = 0, end = 0;
};
using MeleeSlots = std::vector<MeleeSlot>;  // the earliest first

// The running or next one, else the day's last; all zero without any.
MeleeSlot slotToShow(const MeleeSlots& slots, long long now);
// Why the player can't join now; empty when he can.
std::string meleeRefusal(const MeleeSlots& slots, long long now);
std::string meleeText(const MeleeSlot& slot);  // in the phone's time zone

bool hasFestivalBegun(long long now);

}  // namespace Zelvan
