// An impatient finger taps twice, and by then a reply may have changed what lies under it.
#pragma once

#include <string>

namespace engine {
class Touch;
}

namespace Zelvan {

// For a panel that has just opened or closed: the second tap hits neither it nor what lay beneath. What is seen now may
// take some seconds to read: until then the taps at the place of the one that led there do no deed.
void swallowSecondTap(float unreadFor = 0);

// What a button knows of the next tap at the same place. One for double taps wants the second too: the first may have
// closed a tip on its way. One that is tapped many times in a row wants more.
enum class NextTap { any, second, more };
// Every button does, and keeps the number of the tap.
unsigned rememberTap(const engine::Touch* touch, NextTap next = NextTap::any);
// Whether a touch of a floating hint only sends it away: what lies beneath isn't meant, nor is it by a second tap.
bool isForHint(const engine::Touch* touch);
// The present tap follows another one at the same place, which was not for the button whose last one had this number:
// it has come under the finger meanwhile, and nobody has read it. Some buttons come long after the tap, so it matters
// for how many microseconds they have been seen.
bool isStrayTap(unsigned lastOfButton, long long seenFor = 1'000'000);
// Wherever the last one was: the finger was on its way before the button came. It may lead somewhere, but does no deed.
bool isBlindTap();
// Whether the present tap asks what the last one asked. Who has just touched this place for something else may not have
// read what it now pays for.
bool asksAgain(const std::string& question);
void forgetTaps();  // for the player of a test or a play, who reads what he taps

}  // namespace Zelvan
