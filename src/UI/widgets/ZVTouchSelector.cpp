#include "UI/widgets/ZVTouchSelector.h"

namespace Zelvan {

WeakSelector::WeakSelector(ZVTouchSelector* selector) : selector_(selector), owner_(dynamic_cast<Object*>(selector)) {}

void WeakSelector::tell(Event event, Object* data, int tag) const {
    const Ref<Object> owner = owner_.lock(), held(data);
    ZVTouchSelector* selector = selector_;  // the control may be gone before the event returns
    const bool isGone = owner_.address() && !owner;
    if (selector && !isGone) (selector->*event)(data, tag);
}

}  // namespace Zelvan
