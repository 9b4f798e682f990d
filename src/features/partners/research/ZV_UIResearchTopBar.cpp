#include "features/partners/research/ZV_UIResearchTopBar.h"

#include "UI/Panels.h"

#include <string>

namespace Zelvan {

namespace {
constexpr int skillCell = -1;
}

void ZV_UIResearchTopBar::loadUIFace() {
    setLeftButton("ui_research_common", "奇术.png");
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addNavCell("ui_research_common", "阅历.png", "阅历", "", skillCell);
}

void ZV_UIResearchTopBar::showSkill(int skill) {
    setValueByTag(skillCell, std::to_string(skill), true);
}

void ZV_UIResearchTopBar::onTouchClose(void*) {
    closeAllPanels();
}

}  // namespace Zelvan
