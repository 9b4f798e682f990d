#include "UI/tabs/ZVUITabV.h"

#include "UI/controls/ZVButton.h"

namespace Zelvan {

ZVUITabV* ZVUITabV::object() {
    return autoreleased(new ZVUITabV);
}

// The last one stands on the bottom.
void ZVUITabV::layout() {
    float y = 0;
    for (auto button = buttons_.rbegin(); button != buttons_.rend(); ++button) {
        y += (*button)->getHeight();
        (*button)->setAnchorPoint({0.5f, 1});
        (*button)->setPosition(getContentSize().width / 2, y);
        y += space_;
    }
}

}  // namespace Zelvan
