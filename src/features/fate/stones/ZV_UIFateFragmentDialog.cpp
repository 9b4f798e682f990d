#include "features/fate/stones/ZV_UIFateFragmentDialog.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/lists/PagedList.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/fate/FatePanels.h"
#include "features/fate/stones/ZV_UIFateFragmentPage.h"
#include "protocol/Module_Fate.h"

namespace Zelvan {

namespace {
constexpr int success = 0;
}

ZV_UIFateFragmentDialog::ZV_UIFateFragmentDialog() : offers_(FateOffer::catalogue(worldNum(key::player_level))) {}

ZV_UIFateFragmentDialog::~ZV_UIFateFragmentDialog() = default;

void ZV_UIFateFragmentDialog::config() {
    ZVWindows::config();
    setConstants({{"role_flip_w", 722}, {"role_flip_h", 456}, {"role_flip_y", 30}, {"indi_y", 42}});
}

void ZV_UIFateFragmentDialog::loadUIFace() {
    setBackground("ui_windows_787_564", "windows_787_564.png");
    setTitle("ui_fateshop", "命格兑换_标题.png");
    const float middle = getContentSize().width / 2;
    auto* pages = place(ZVFlipPlane::object(), bottomCenter, middle, getFloatConfig("role_flip_y"), this);
    pages->setContentSize({getFloatConfig("role_flip_w"), getFloatConfig("role_flip_h")});
    auto* dots = place(ZV_UIIndicator::object(), bottomCenter, middle, getFloatConfig("indi_y"), this);
    list_ = make<PagedList>(pages, dots, panel::fateFragmentPage, ZV_UIFateFragmentPage::capacity,
                            [this](auto* page, int first, int count) { fillPage(page, first, count); });
    list_->setCount(int(offers_.size()));
    scalePanel(this);
}

void ZV_UIFateFragmentDialog::fillPage(ZVContentPlaneBase* page, int first, int count) const {
    for (int i = first; i < first + count; ++i) static_cast<ZV_UIFateFragmentPage*>(page)->addCell(itemAt(offers_, i));
}

// The module itself tells what came of the other two exchanges.
void ZV_UIFateFragmentDialog::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::fate::exchange_scrap) async_handle_scrap(reply);
}

void ZV_UIFateFragmentDialog::async_handle_scrap(Dictionary* reply) {
    const int level = numOf(FateTables::kind(FateOffer::lateStone), "require_level");
    const int result = showResult(reply, {{success, "兑换成功", successIcon},
                                          {28, "兑换失败"},
                                          {30, "铜钱不足"},
                                          {31, formatText("需要玩家等级%d", level)}});
    if (result == success) Module_Fate::_instance()->sendGet_bag_list();
}

}  // namespace Zelvan
