#include "UI/controls/SecondTap.h"

#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"

namespace Zelvan {

void ignoreSecondTap(ZVButton* button, float seconds) {
    constexpr int timer = 1;
    button->setEnableTouch(false);
    after(
        button, seconds, [button] { button->setEnableTouch(true); }, timer);
}

}  // namespace Zelvan
