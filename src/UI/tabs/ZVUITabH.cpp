#include "UI/tabs/ZVUITabH.h"

#include "UI/controls/ZVButton.h"

namespace Zelvan {

ZVUITabH* ZVUITabH::object() {
    return autoreleased(new ZVUITabH);
}

void ZVUITabH::layout() {
    float x = 0;
    for (ZVButton* button : buttons_) {
        button->setAnchorPoint({0, 0.5f});
        button->setPosition(x, getContentSize().height / 2);
        x += button->getWidth() + space_;
    }
}

}  // namespace Zelvan
