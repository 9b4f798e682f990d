#include "UI/lists/ZV_UIIndicator.h"

#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

ZV_UIIndicator::ZV_UIIndicator() {
    ZV_UIIndicator::config();
}

ZV_UIIndicator* ZV_UIIndicator::object() {
    return autoreleased(new ZV_UIIndicator);
}

void ZV_UIIndicator::config() {
    ZVContentPlaneBase::config();
    setConstants({{"spacing", 8}});
}

void ZV_UIIndicator::setCount(int count) {
    for (ZVButton* dot : dots_) dot->removeFromParent();
    dots_.clear();
    current_ = 0;

    Size row;
    for (int i = std::min(count, ZVFlipPlane::mostPages); i > 0; --i) {
        ZVButton* dot = ZVButton::object();
        dot->setEnableTouch(false);
        dot->setFrame("ui_common", "指示栏_正常.png", "指示栏_高亮.png");
        dot->setAnchorPoint({});
        if (!dots_.empty()) row.width += getFloatConfig("spacing");
        dot->setPosition(row.width, 0);
        row.width += dot->getContentSize().width;
        row.height = std::max(row.height, dot->getContentSize().height);
        addChild(dot);
        dots_.push_back(dot);
    }
    if (!dots_.empty()) dots_.front()->switchState();
    setContentSize(row);
}

void ZV_UIIndicator::setCurIndicator(int index) {
    ZVButton* dot = itemAt(dots_, index);
    if (!dot || index == current_) return;
    dots_[std::size_t(current_)]->switchState();
    dot->switchState();
    current_ = index;
}

}  // namespace Zelvan
