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

void rememberTap(const engine::Point& place);  // every button does

}  // namespace Zelvan
