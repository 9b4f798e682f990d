#include "features/activities/achievements/ZV_UIAchievementNavBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/Text.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_achievement";
enum Cell { pointsCell, completedCell };
}  // namespace

ZV_UIAchievementNavBar::ZV_UIAchievementNavBar() {
    ZV_UIAchievementNavBar::config();
}

void ZV_UIAchievementNavBar::config() {
    ZV_UITopNavBarEx::config();
    setConstants({{"icon_ttf_s", 14}});
}

void ZV_UIAchievementNavBar::loadUIFace() {
    ZV_UITopNavBar::loadUIFace();
    setLeftButton(sheet, "成就返回.png");
    setCloseButton("ui_common", "关闭.png");
    addNavCell("", "", "当前成就点", "", pointsCell);
    addNavCell("", "", "已完成", "", completedCell);
    addGameCenter();
}

// This phone has none, so the button only leads back.
void ZV_UIAchievementNavBar::addGameCenter() {
    ZVButton* button =
        pictureButton("ui_common", "成就gamecenter按钮.png", "成就gamecenter按钮sel.png", this, leftTouched);
    const auto [width, height] = button->getContentSize();
    ZVUIBase* icon = place(picture(sheet, "gamecenter.png"), centerLeft, 0, height / 2, button, 1);
    Label* caption = place(label("game center"), centerLeft, 0, height / 2, button, 1);
    const float gap = getFloatConfig("icon_ttf_s");
    rowOf({icon, caption}, (width - icon->getWidth() - gap - caption->boundingBox().size.width) / 2, gap);
    addNavCell(button);
}

void ZV_UIAchievementNavBar::showProgress(const std::vector<Achievement>& achievements) {
    long long points = 0;
    int completed = 0;
    for (const Achievement& achievement : achievements) {
        if (!achievement.completed) continue;
        points += achievement.points;
        ++completed;
    }
    setValueByTag(pointsCell, std::to_string(points), true);
    setValueByTag(completedCell, achievements.empty() ? "0" : formatText("%d/%zu", completed, achievements.size()),
                  false);
}

void ZV_UIAchievementNavBar::onTouchLeft(void*) {
    openWithBackdrop(panel::systemPlane);
}

void ZV_UIAchievementNavBar::onTouchClose(void*) {
    ZVUIController::_instance()->close(true, 1);
}

}  // namespace Zelvan
