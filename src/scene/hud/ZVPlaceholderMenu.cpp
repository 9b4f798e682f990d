#include "scene/hud/ZVPlaceholderMenu.h"

#include "engine/actions/changes/Tween.h"

#include <string_view>

namespace Zelvan {

ZVPlaceholderMenu::ZVPlaceholderMenu(e_QNTMenuItemType type) {
    setTag(type);
}

void ZVPlaceholderMenu::showPicture() {
    stopAllActions();
    setFrame("ui_menu", getMenuResName(getTag(), false), getMenuResName(getTag(), true));
    setOpacity(255);
}

void ZVPlaceholderMenu::grow(float seconds) {
    const bool isVertical = standsInColumn(getTag());
    const char* side = isVertical ? "height" : "width";
    run(Tween::create(seconds, side, 0, isVertical ? getContentSize().height : getContentSize().width));
    updateTweenAction(0, side);
}

void ZVPlaceholderMenu::updateTweenAction(float value, const char* key) {
    const std::string_view side = key;
    if (side == "height") setHeight(value);
    if (side == "width") setWidth(value);
}

}  // namespace Zelvan
