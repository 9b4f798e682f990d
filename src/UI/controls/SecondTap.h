// An impatient finger taps twice, and by then a reply may have changed what lies under it.
#pragma once

namespace engine {
class Touch;
}

namespace Zelvan {

// For a panel that has just opened or closed: the second tap hits neither it nor what lay beneath.
void swallowSecondTap();

// Every button does, and keeps the number of the tap. One that knows double taps wants the second too: the first may
// have closed a tip on its way.
unsigned rememberTap(const engine::Touch* touch, bool wantsSecond);
// The present tap follows another one at the same place, which was not for the button whose last one had this number:
// it has come under the finger meanwhile, and nobody has read it. Some buttons come long after the tap, so it matters
// for how many microseconds they have been seen.
bool isStrayTap(unsigned lastOfButton, long long seenFor = 1'000'000);
void forgetTaps();  // for the player of a test or a play, who reads what he taps

}  // namespace Zelvan
