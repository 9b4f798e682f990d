// The melee's list of fights, in pages under each other.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/bosses/melee/MeleeFights.h"

namespace Zelvan {

class PagedList;

class ZV_UIChaosPKContent : public ZVContentPlaneBase {
public:
    ZV_UIChaosPKContent();
    ~ZV_UIChaosPKContent() override;

    void setFights(MeleeFights fights);
    void async_handle_start_war(Dictionary* push);

    void config() override;
    void loadUIFace() override;

private:
    void fillPage(ZVContentPlaneBase* page, int first, int count) const;

    MeleeFights fights_;
    Ref<PagedList> pages_;
};

}  // namespace Zelvan
