// An impatient finger taps twice, and by then a reply may have changed what lies under it.
#pragma once

namespace engine {
class Node;
struct Point;
}  // namespace engine

namespace Zelvan {

class ZVButton;

// For a button that has just appeared in another's place, or now acts on something else.
void ignoreSecondTap(ZVButton* button, float seconds = 0.5f);
// For all that has just come, or moved, within the node: the buttons that now lie where the last tap was.
void ignoreSecondTapWithin(const engine::Node* node);

// For a panel that has just opened or closed: the second tap hits neither it nor what lay beneath.
void swallowSecondTap();

// Every button does. One that knows double taps wants the second too: the first may have closed a tip on its way.
void rememberTap(const engine::Point& place, bool wantsSecond = false);

}  // namespace Zelvan
