// A list shown a few items a page, with dots under it. Pages are filled when they first come into view.
//
//     members_ = make<PagedList>(pages, dots, panel::memberPage, 8, [this](auto* page, int first, int count) { … });
//     members_->setCount(int(list.size()));
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

#include <functional>
#include <vector>

namespace Zelvan {

class ZVContentPlaneBase;
class ZVFlipPlane;
class ZV_UIIndicator;

class PagedList : public Object {
public:
    // The page shows items first to first + count - 1, in place of what it showed before.
    using Fill = std::function<void(ZVContentPlaneBase* page, int first, int count)>;

    // Kept by the panel that fills it. The dots may be null.
    PagedList(ZVFlipPlane* pages, ZV_UIIndicator* dots, int pageType, int perPage, Fill fill);
    ~PagedList() override;

    // The list has changed, or only its contents have: the page on show stays on show.
    void setCount(int items);
    void turn(int pages);  // +1 or -1, for arrows; the player is told at the ends

private:
    void pageChanged();
    void fillPage(int page);

    Ref<ZVFlipPlane> pages_;
    Ref<ZV_UIIndicator> dots_;
    int pageType_, perPage_, items_ = 0;
    Fill fill_;
    std::vector<bool> filled_;
};

}  // namespace Zelvan
