#include "features/partners/powers/ZV_UISuperNatural.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "battle/rules/ZV_FightConfig.h"
#include "core/Values.h"
#include "features/partners/powers/ZV_UISuperNaturalEquipContent.h"
#include "features/partners/powers/ZV_UISuperNaturalNavBar.h"
#include "features/partners/powers/ZV_UISuperNaturalUpgradeContent.h"
#include "protocol/Module_Nine_regions.h"
#include "protocol/Module_Supernatural.h"

namespace Zelvan {

using NavBar = ZV_UISuperNaturalNavBar;

// Pages hang under the bar.
template <class Page>
Page* ZV_UISuperNatural::addPage(Page* page) {
    autoreleased(page)->loadUIFace();
    shrinkToScreen(page);
    return place(page, topCenter, getContentSize().width / 2, getContentSize().height - navbar_->getHeight(), this);
}

void ZV_UISuperNatural::loadUIFace() {
    setContentSize(getVirtualContentSize());
    setAnchorPoint(bottomLeft);
    navbar_ = autoreleased(new NavBar([this](int page) { switchContent(page); }));
    navbar_->loadUIFace();
    addChild(navbar_);

    Dictionary* powers = ZV_FightConfig::mapRoleSuperNatural();
    equipPage_ =
        addPage(new ZV_UISuperNaturalEquipContent(powers, [this] { navbar_->changePage(NavBar::firstStagePage); }));
    for (const int stage : {0, 1}) stagePages_[stage] = addPage(new ZV_UISuperNaturalUpgradeContent(powers, stage));
    switchContent(NavBar::equipPage);
    scalePanel(this);
}

void ZV_UISuperNatural::appearDidFinish() {
    equipPage_->requestInfo();
    for (auto* stagePage : stagePages_)
        if (stagePage->isVisible()) stagePage->requestInfo();
    Module_Nine_regions::_instance()->sendOpen_panel();
}

void ZV_UISuperNatural::switchContent(int page) {
    ZV_UISuperNaturalUpgradeContent* chosen = itemAt(stagePages_, page - NavBar::firstStagePage);
    equipPage_->setVisible(page == NavBar::equipPage);
    for (auto* stagePage : stagePages_) stagePage->setVisible(stagePage == chosen);
    if (chosen) chosen->requestInfo();
}

// The page that asked for a step gets its reply also when the player has turned to another.
void ZV_UISuperNatural::asyncProcessData(Dictionary* reply, int tag) {
    for (auto* stagePage : stagePages_)
        if (stagePage->isVisible() || tag == reply::supernatural::up_supernatural_level)
            stagePage->asyncProcessData(reply, tag);
    equipPage_->asyncProcessData(reply, tag);
}

}  // namespace Zelvan
