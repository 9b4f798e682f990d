// The window of the supernatural powers: a page to put them in use, and one for each stage to learn them.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <array>

namespace Zelvan {

class ZV_UISuperNaturalEquipContent;
class ZV_UISuperNaturalNavBar;
class ZV_UISuperNaturalUpgradeContent;

class ZV_UISuperNatural : public ZVContentPlaneBase {
public:
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    template <class Page>
    Page* addPage(Page* page);
    void switchContent(int page);

    // Children.
    ZV_UISuperNaturalNavBar* navbar_ = nullptr;
    ZV_UISuperNaturalEquipContent* equipPage_ = nullptr;
    std::array<ZV_UISuperNaturalUpgradeContent*, 2> stagePages_{};
};

}  // namespace Zelvan
