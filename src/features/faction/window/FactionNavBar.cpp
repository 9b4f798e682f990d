#include "features/faction/window/FactionNavBar.h"

#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "UI/panels/ZVUIController.h"
#include "core/Values.h"
#include "features/faction/common/FactionFaces.h"

namespace Zelvan {

namespace {
constexpr int tabTouched = 10;
}  // namespace

void FactionNavBar::loadTabs(std::initializer_list<Tab> tabs) {
    ZV_UITopNavBarEx::loadUIFace();
    setLeftButton("ui_faction", "导航_帮派.png");
    setCloseButton("ui_common", "关闭.png");
    for (const Tab& tab : tabs) {
        tabs_.push_back(optionButton("ui_common", "切换.png", "切换按下.png", this, tabTouched, tab.type));
        tabs_.back()->setString(tab.caption, 21);
        addNavCell(tabs_.back());
    }
    if (tabs.size() > 0) event_button(tabs.begin()->type);
}

void FactionNavBar::ZVOnTouch(Object* data, int tag) {
    if (tag == tabTouched) return event_button(numOf(data));
    ZV_UITopNavBarEx::ZVOnTouch(data, tag);
}

void FactionNavBar::event_button(int type) {
    for (ZVButton* tab : tabs_)
        if (tab->getTag() == type) selectOnly(tabs_, tab);
    postToFactionWindow(record({{"type", box(type)}}), ZV_UIFaction::tabChosen);
}

void FactionNavBar::onTouchClose(void*) {
    if (ZVUIController* controller = openController()) controller->close(true, true);
}

}  // namespace Zelvan
