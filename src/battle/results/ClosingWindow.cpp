#include "battle/results/ClosingWindow.h"

#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/panels/ZVUIController.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"

namespace Zelvan {

IntervalAction* ClosingWindow::disappearAnimate(UIAnimateTag_) {
    return std::exchange(isClosed_, true) ? nullptr : callClosure(stepAfterClosing());
}

void ClosingWindow::closeWindow() {
    isMeantFor(0, NextTap::closing);  // the tap after this one may be for the window that follows
    if (!isClosed_ && openController()) openController()->doClose(this, false, 0);
}

}  // namespace Zelvan
