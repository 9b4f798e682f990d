/*
 * Builds the window's tabs and reports a change of page through changed_. Each tab's tag is its
 * page number, so a touch and a call from outside take the same way through changePage.
 */
#include "features/partners/powers/ZV_UISuperNaturalNavBar.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"

namespace Zelvan {

void ZV_UISuperNaturalNavBar::loadUIFace() {
    setLeftButton("ui_super_natural", "神通_标题.png");
    setCloseButton("ui_common", "关闭.png");
    for (const char* caption : {"装备神通", "修炼一阶", "修炼二阶"})
        tabs_.push_back(addTab(caption, equipPage + int(tabs_.size())));
    selectOnly(tabs_, tabs_.front());
}

void ZV_UISuperNaturalNavBar::ZVOnTouch(Object*, int tag) {
    if (tag == closeTouched) return closeAllPanels();
    changePage(tag);
}

void ZV_UISuperNaturalNavBar::changePage(int page) {
    ZVButton* tab = itemAt(tabs_, page - equipPage);
    // Checks the tab first, so an unknown page never reaches page_. The page already shown is not
    // reported again.
    if (!tab || std::exchange(page_, page) == page) return;
    selectOnly(tabs_, tab);
    changed_(page);
}

}  // namespace Zelvan
