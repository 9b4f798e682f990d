#include "features/bosses/melee/ZV_UIChaosPKContent.h"

#include "UI/Build.h"
#include "UI/lists/PagedList.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "features/bosses/BossesPanels.h"
#include "features/bosses/melee/ZV_UIChaosPKPage.h"

namespace Zelvan {

ZV_UIChaosPKContent::ZV_UIChaosPKContent() {
    config();
}

ZV_UIChaosPKContent::~ZV_UIChaosPKContent() = default;

void ZV_UIChaosPKContent::config() {
    setConstants({{"flip_w", 921}, {"flip_h", 498}, {"flip_y", 20}});
}

void ZV_UIChaosPKContent::loadUIFace() {
    setBackground("ui_chaos_pk_bg", "面板_大乱斗_背景.png");
    auto* plane = place(ZVFlipPlane::object(), bottomCenter, getWidth() / 2, getFloatConfig("flip_y"), this);
    plane->setFlipV(true);
    plane->setFlipMargin(0);
    plane->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    pages_ = make<PagedList>(plane, nullptr, panel::chaosPKPage, ZV_UIChaosPKPage::places,
                             [this](ZVContentPlaneBase* page, int first, int count) { fillPage(page, first, count); });
}

void ZV_UIChaosPKContent::setFights(MeleeFights fights) {
    fights_ = std::move(fights);
    pages_->setCount(int(fights_.size()));
}

void ZV_UIChaosPKContent::async_handle_start_war(Dictionary* push) {
    if (takeMeleeNews(fights_, dictOf(push, "war_result"))) pages_->setCount(int(fights_.size()));
}

void ZV_UIChaosPKContent::fillPage(ZVContentPlaneBase* page, int first, int count) const {
    static_cast<ZV_UIChaosPKPage*>(page)->async_handle_chaos_pk_list(
        std::span(fights_).subspan(std::size_t(first), std::size_t(count)));
}

}  // namespace Zelvan
