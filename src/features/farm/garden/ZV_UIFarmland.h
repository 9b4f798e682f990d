// The herb garden's window: the bar with the dew above the land. Plots and dialogs reach both through it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIFarmlandContent;
class ZV_UIFarmlandNavBar;

class ZV_UIFarmland : public ZVContentPlaneBase {
public:
    ZV_UIFarmland();
    ~ZV_UIFarmland() override;

    ZV_UIFarmlandNavBar* getNavBar() const { return navBar_.get(); }
    ZV_UIFarmlandContent* getContent() const { return content_.get(); }

    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessDispatch(int type, Dictionary* reply, AsyncDataTag_ tag) override;

private:
    Ref<ZV_UIFarmlandNavBar> navBar_;
    Ref<ZV_UIFarmlandContent> content_;
};

// Of the open garden. Without one: null, false or 0.
ZV_UIFarmland* garden();
ZV_UIFarmlandContent* gardenLand();
bool isFairyGarden();
int gardenDew();
Dictionary* herbTable();
Dictionary* herbRow(int id);

}  // namespace Zelvan
