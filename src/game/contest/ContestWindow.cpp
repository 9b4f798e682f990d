#include "game/contest/ContestWindow.h"

#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"

namespace Zelvan {

void ContestWindow::buildNarrowFrame(const char* title, const SheetPicture& inset) {
    setBackground("ui_windows_464_588", "windows_464_588.png");
    setTitle("ui_serverwar", title);
    addInset(inset);
}

void ContestWindow::buildWideFrame(const SheetPicture& title, const SheetPicture& inset) {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(title.sheet, title.frame);
    addInset(inset);
}

void ContestWindow::addInset(const SheetPicture& inset) {
    place(picture(inset.sheet, inset.frame), bottomCenter, middle(), getFloatConfig("bg_y"), this);
}

void ContestWindow::addHeading(const std::string& text, const Point& anchor, const char* xName, const char* yName) {
    place(label(text, 21, headingColour), anchor, getFloatConfig(xName), getFloatConfig(yName), this);
}

ZVScroll* ContestWindow::addList(const Point& anchor) {
    const float width = get("display_w") ? getFloatConfig("display_w") : getContentSize().width;
    return place(rowScroll({width, getFloatConfig("display_h")}), anchor, middle(), getFloatConfig("display_y"), this);
}

ZVUIBase* ContestWindow::ruledRow() const {
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize({getContentSize().width, getFloatConfig("cell_h")});
    place(picture("ui_faction_manage", "帮派管理_帮派转让线.png"), bottomCenter, middle(), 0, row);
    return row;
}

void ContestWindow::addOkButton() {
    place(bigButton("确定", this, okTouched), center, middle(), getFloatConfig("button_y"), this);
}

void ContestWindow::ZVOnTouch(Object* data, int tag) {
    if (tag == okTouched) return closePanel();
    ZVWindows::ZVOnTouch(data, tag);
}

}  // namespace Zelvan
