// The frame of a keyboard of emoticons: pages, and a dot for each. There are no emoticons yet, so nothing opens it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVFlipPlane;
class ZV_UIIndicator;

class ZV_UIKeyboardEip : public ZVContentPlaneBase {
public:
    ZV_UIKeyboardEip();

    void config() override;
    void initControls() override;

private:
    void event_flip();

    ZVFlipPlane* const pages_;    // child
    ZV_UIIndicator* const dots_;  // child
};

}  // namespace Zelvan
