// The rule for taps, which holds for all that can be touched:
//     A tap may open or show something at any time. It does more, as paying, stopping, ticking, closing or leaving,
//     only when the player could read what he touches: that has stood there for a quarter of a second, or for a whole
//     second if it came where he just tapped. A button with a new caption, at a new price or for somebody else has just
//     come, as has another item in a cell; a box with a new tick hasn't. Who taps on calmly, 0.85 seconds apart, on
//     one button or in one list looks before each tap, and needs only the quarter.
//
// Deeds (protocol/Requests.h) wait for that by themselves. A button that does more than show something, without a deed,
// says so (ZVButton::setNeedsReading), and takes no tap until then; nor does any in a tip or a question. A tap that did
// nothing counts as no look. A ✕ beneath a ✕ needn't be read. And the second half of a double tap, within 0.3 seconds,
// goes to nobody when the first has opened or closed a panel, brought up a button or sent away a hint.
//
// So a second tap at one place, half a second later,
//     on 升级, which has just upgraded: upgrades once more, since it still does the same;
//     on 取消扫荡, which was 开始扫荡: doesn't stop what has just begun;
//     on the ✕ of the window that the first tap has opened, or beside that window: leaves it open;
//     on a ✕ beneath the first window's ✕: closes this one too, also where that leads back to the town;
//     on a price, or on 返回 or 离开, beneath that ✕: does nothing, and half a second later it does;
//     on what a hint hid, which the first tap has sent away: acts, if it stood there before;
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
// By its tag, if it has one, a button is known as the one tapped last, or as the next of its list.
bool isMeantFor(long long since, NextTap next = NextTap::any, int tag = 0);
bool mayAct(NextTap next = NextTap::any);  // the same for what is no button, and takes no tap before it can be read
bool isUnread();                           // the present tap may only open or show something
bool isRepeated();                         // it follows another one there in a hurry: what has changed since is unread
bool isForHint();                          // it only sends a floating hint away, and what lies beneath isn't meant
void forgetTaps();                         // for the player of a test or a play, who has read what he touches next

}  // namespace Zelvan
