#include "features/faction/common/FactionPageHost.h"

#include "UI/panels/ZVUIController.h"

namespace Zelvan {

bool FactionPageHost::replace(Ref<ZVContentPlaneBase>& slot, int type) {
    if (slot && slot->getUIType() == type) return false;
    if (slot) {
        // It may be in the middle of a touch or a reply, so it lives to the end of the frame.
        slot->retain();
        autoreleased(slot.get())->removeFromParent();
    }
    slot = Ref<ZVContentPlaneBase>::adopt(ZVUIController::getUIPlane(type));
    slot->loadUIFace();  // may ask its host what is shown
    return true;
}

void FactionPageHost::forwardToContent(Dictionary* reply, AsyncDataTag_ tag) {
    if (const Ref<ZVContentPlaneBase> content = content_) content->asyncProcessData(reply, tag);
}

}  // namespace Zelvan
