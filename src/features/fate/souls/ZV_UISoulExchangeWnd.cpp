#include "features/fate/souls/ZV_UISoulExchangeWnd.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "protocol/Module_Seal_soul.h"

namespace Zelvan {

namespace {
constexpr int bought = 1;
}

void ZV_UISoulExchangeWnd::config() {
    ZVWindows::config();
    setConstants({{"flip_w", 722}, {"flip_h", 456}, {"flip_y", 30}});
}

void ZV_UISoulExchangeWnd::loadUIFace() {
    setBackground("ui_windows_787_564", "windows_787_564.png");
    setTitle("ui_soulcommon", "灵件兑换文字.png");
    auto* pages =
        place(ZVFlipPlane::object(), bottomCenter, getContentSize().width / 2, getFloatConfig("flip_y"), this);
    pages->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    pages->addContentTemplate(panel::soulExchangeTemplate);
    scalePanel(this);
}

void ZV_UISoulExchangeWnd::appearDidFinish() {
    Module_Seal_soul::_instance()->sendGet_stone_count();  // for the bar beneath
}

void ZV_UISoulExchangeWnd::asyncProcessData(Dictionary* reply, int tag) {
    if (tag != reply::seal_soul::swap_seal_soul) return;
    if (numOf(reply, "state") == bought) Module_Seal_soul::_instance()->sendGet_stone_count();
    showResult(
        reply,
        {{0, "兑换失败"}, {bought, "兑换成功", successIcon}, {2, "灵石不足"}, {3, "道途不够"}, {4, "灵件背包已满"}},
        "state");
}

}  // namespace Zelvan
