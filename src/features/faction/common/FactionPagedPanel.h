// A list that the server gives whole, shown on pages under each other.
#pragma once

#include "UI/lists/PagedList.h"
#include "core/Values.h"
#include "features/faction/common/FactionRowPage.h"

namespace Zelvan {

// The pages of a panel, by its constants flip_w, flip_h and flip_y.
ZVFlipPlane* addFactionPages(ZVUIBase* panel);

class FactionPagedPanel : public ZVContentPlaneBase {
protected:
    void addPages(int pageType, int perPage);
    virtual void preparePage(FactionRowPage* page) {}  // before it is filled

    void setEntries(const std::vector<Entry>& entries);                 // in place of the old ones; the page stays
    void removeEntry(const std::function<bool(Dictionary*)>& matches);  // the first one; the page stays

private:
    void refresh_current_page();

    Records entries_;
    ZVFlipPlane* pages_ = nullptr;  // child
    Ref<PagedList> list_;
};

}  // namespace Zelvan
