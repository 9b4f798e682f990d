// The tournament's wide sheet of paper with a list on it, and one line on a band above the list.
#pragma once

#include "game/contest/ContestWindow.h"

namespace Zelvan {

class ZV_UITextSprite;

class ListDialog : public ContestWindow {
public:
    void config() override;  // the list's width, "display_w", is left to the window

protected:
    void buildFace(const char* title);
    ZVUIBase* emptyRow() const;

    // Children.
    ZVScroll* list_ = nullptr;
    ZV_UITextSprite* headline_ = nullptr;
};

}  // namespace Zelvan
