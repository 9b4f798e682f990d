// A window whose closing takes the game a step further. The step follows the close, however that came about; a window
// that goes with its scene takes none.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <functional>

namespace Zelvan {

class ClosingWindow : public ZVWindows {
public:
    IntervalAction* disappearAnimate(UIAnimateTag_ tag) override;

protected:
    void closeWindow();
    bool isClosed() const { return isClosed_; }
    // Asked as the window closes; runs in the next frame, when it is gone.
    virtual std::function<void()> stepAfterClosing() = 0;

private:
    bool isClosed_ = false;
};

}  // namespace Zelvan
