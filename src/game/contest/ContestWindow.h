// The pieces from which the windows of the server contest and of the tournament between servers are built. They read
// the layout constants of the window that derives from this one.
#pragma once

#include "UI/Build.h"
#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;

// A picture of a sheet.
struct SheetPicture {
    const char *sheet, *frame;
};

class ContestWindow : public ZVWindows {
public:
    void ZVOnTouch(Object* data, int tag) override;

protected:
    static constexpr Color3 headingColour{208, 169, 114};
    static constexpr float smallPrint = 18.48f;
    static constexpr SheetPicture plainInset{"ui_bg_405_415", "背景_405_415.png"};
    static constexpr SheetPicture insetWithFoot{"ui_serverwar_bet_bg", "澜星赛_我的下注底.png"};

    // The inset stands at "bg_y".
    void buildNarrowFrame(const char* title, const SheetPicture& inset);
    void buildWideFrame(const SheetPicture& title, const SheetPicture& inset);
    float middle() const { return getContentSize().width / 2; }

    void addHeading(const std::string& text, const Point& anchor, const char* xName, const char* yName);
    // "display_h" high, its anchor at "display_y"; "display_w" wide, or else as wide as the window.
    ZVScroll* addList(const Point& anchor);
    ZVUIBase* ruledRow() const;  // empty but for its line, "cell_h" high
    void addOkButton();          // at "button_y"; it closes the window

private:
    static constexpr int okTouched = closeTouched + 1;

    void addInset(const SheetPicture& inset);
};

}  // namespace Zelvan
