// The arena's hero list: the best of the ladder, five a page.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class PagedList;

class ZV_UISuperSportTop : public ZVWindows {
public:
    ZV_UISuperSportTop();
    ~ZV_UISuperSportTop() override;

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addHeaders();
    void fillPage(ZVContentPlaneBase* page, int first, int count) const;

    Ref<PagedList> pages_;
};

}  // namespace Zelvan
