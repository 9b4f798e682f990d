// An impatient finger taps twice, and by then a reply may have changed what lies under it.
#pragma once

namespace Zelvan {

class ZVButton;

// For a button that has just appeared in another's place, or now acts on something else.
void ignoreSecondTap(ZVButton* button, float seconds = 0.5f);

}  // namespace Zelvan
