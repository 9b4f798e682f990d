// Buttons on the main screen come before the figures and the ground, and after every panel.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

// Its priority is fixed, not that of the present panel level: the button may well be made while a panel is open.
template <class Button>
Button* hudButton(Button* button, ZVTouchSelector* target, int tag = 0, int priority = -2) {
    button->setTouchPriority(priority);
    button->setSwallowsTouches(true);
    button->bindOnTouchWithTarget(target, nullptr, tag);
    return button;
}

}  // namespace Zelvan
