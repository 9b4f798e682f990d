// A button of the menu bar. It can grow from nothing, to make room for itself among the others.
#pragma once

#include "UI/controls/ZVButton.h"
#include "engine/actions/changes/TweenTarget.h"
#include "scene/hud/MenuItems.h"

namespace Zelvan {

class ZVPlaceholderMenu : public ZVButton, public TweenTarget {
public:
    explicit ZVPlaceholderMenu(e_QNTMenuItemType type);  // blank, without a size; the type is its tag

    void showPicture();  // at once and whole
    void grow(float seconds);

    void updateTweenAction(float value, const char* key) override;
};

}  // namespace Zelvan
