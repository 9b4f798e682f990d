// A button that can't be used is grey and takes no touches.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

inline void setUsable(ZVButton* button, bool isUsable) {
    button->setEnableTouch(isUsable);
    button->setGrayscale(!isUsable);
}

}  // namespace Zelvan
