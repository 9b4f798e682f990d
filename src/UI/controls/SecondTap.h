// The rule for taps, which holds for all that can be touched:
//     A tap may always show, open or choose something. It pays, starts, stops, closes or leaves something only when the
//     player could read what he touches: that has stood there for a quarter of a second, or for a whole one if it came
//     where he just tapped. A button that now does something else, for another price or for somebody else, has just
//     come.
//
// Requests.h keeps deeds from being done too early. Whatever else may not happen yet, its button says by itself
// (ZVButton::setNeedsReading), and then takes no tap; so do those of a tip or a question, and any that has changed. A
// tap that did nothing doesn't put off the next one. Whoever closes one window after the other at one place is heard.
// And the second half of a double tap, within 0.3 seconds, goes to nobody when the first has opened or closed a panel,
// brought up a button or sent away a hint.
//
// So a second tap at one place, half a second later,
//     on 升级, which has just upgraded: upgrades once more, since it still does the same;
//     on 取消扫荡, which was 开始扫荡: doesn't stop what has just begun;
//     on the ✕ of the window that the first tap has opened, or beside that window: leaves it open;
//     on a ✕ beneath the first window's ✕: closes this window too;
//     on a price or a way out of the place beneath that ✕: does nothing, and half a second later it does;
//     on 确定 of the question that the first tap has opened: does nothing, and the question stays;
//     on 通过 where the next player has moved up: lets nobody in.
#pragma once

namespace Zelvan {

// What changes where it stands is noticed so much later, in microseconds, and what has stood there so long can be read.
constexpr long long glance = 250'000;

// A panel has opened or closed, or the map moves: at the place of the last tap lies something else now.
void noteNewSight();

// What a control expects to follow its tap: the second half of a double tap, whatever the first closes on its way; the
// ✕ of the next window; or a row of taps, each meant whatever comes between, as for what is bought by the dozen.
enum class NextTap { any, second, closing, more };
// Whether the present tap is meant for what has stood there since then, in microseconds. Whoever takes it asks this.
bool isMeantFor(long long since, NextTap next = NextTap::any);
bool isUnread();    // the present tap does no more than show, open or choose
bool isRepeated();  // it follows another one at its place: what has changed since then is unread
bool isForHint();   // it only sends a floating hint away, and what lies beneath isn't meant
void forgetTaps();  // for the player of a test or a play, who has read what he touches next

}  // namespace Zelvan
