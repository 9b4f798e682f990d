// The rule for taps, which holds for all that can be touched:
//     A tap may lead anywhere. It does a deed (protocol/Requests.h) only when the player could read what he touches:
//     that has stood there for a quarter of a second, or for a whole one if it came where he just tapped. A button
//     that now does something else, or for somebody else, has just come.
//
// A tap that did nothing doesn't put off the next one. A button in a tip or a question takes no tap at all before it
// could be read, since that would close it; nor does one that throws away something paid for. And the second half of a
// double tap, within 0.3 seconds, goes to nobody when the first has opened or closed a panel or brought up a button.
//
// So a second tap at one place, half a second later,
//     on 升级, which has just upgraded: upgrades once more, since it still does the same;
//     on a ✕ beneath the first window's ✕: closes this window too;
//     on a price beneath that ✕: pays nothing, and half a second later it does;
//     on 确定 of the question that the first tap has opened: does nothing, and the question stays;
//     on 通过 where the next player has moved up: lets nobody in.
#pragma once

namespace Zelvan {

// A panel has opened or closed, or the map moves: at the place of the last tap lies something else now.
void noteNewSight();

// What a control expects to follow its tap: the second half of a double tap, whatever the first closes on its way, or a
// row of taps, each meant whatever comes between, as for what is bought by the dozen.
enum class NextTap { any, second, more };
// Whether the present tap is meant for what has stood there since then, in microseconds. Whoever takes it asks this.
bool isMeantFor(long long since, NextTap next = NextTap::any);
bool isUnread();    // the present tap does no deed
bool isForHint();   // it only sends a floating hint away, and what lies beneath isn't meant
void forgetTaps();  // for the player of a test or a play, who has read what he touches next

}  // namespace Zelvan
