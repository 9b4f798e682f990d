#include "features/bosses/melee/ZV_UIChaosPKNavBar.h"

#include "UI/panels/ZVUIController.h"
#include "core/Text.h"
#include "protocol/Module_Chaos_pk.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_chaos_pk";
enum Cell { streakCell, winsCell, lossesCell };
}  // namespace

void ZV_UIChaosPKNavBar::loadUIFace() {
    ZV_UITopNavBarEx::loadUIFace();
    setLeftButton(sheet, "导航_大乱斗.png");
    setCloseButton("ui_common", "关闭.png");
    addNavCell(sheet, "导航_大乱斗图标_最高连胜.png", "", "", streakCell);
    addNavCell(sheet, "导航_大乱斗图标_胜.png", "", "", winsCell);
    addNavCell(sheet, "导航_大乱斗图标_败.png", "", "", lossesCell);
}

void ZV_UIChaosPKNavBar::onTouchClose(void*) {
    Module_Chaos_pk::_instance()->sendClose_chaos_pk();
    ZVUIController::_instance()->closeInSceneEmpty();
}

void ZV_UIChaosPKNavBar::async_handle_custom_navbar(const MeleeScore& score) {
    score_ = {std::max(score_.bestStreak, score.bestStreak), std::max(score_.wins, score.wins),
              std::max(score_.losses, score.losses)};
    setDescByTag(streakCell, formatText("最高连胜 %d场", score_.bestStreak));
    setDescByTag(winsCell, formatText("当前胜 %d场", score_.wins));
    setDescByTag(lossesCell, formatText("当前输 %d场", score_.losses));
}

void ZV_UIChaosPKNavBar::async_handle_custom_navclear() {
    score_ = {};
    async_handle_custom_navbar(score_);
}

}  // namespace Zelvan
