/*
 * Spreads a list over the pages of a flip plane and has the callback fill a page when a flip or
 * peek event calls for it. setCount() adds or removes pages, forgets which were filled and fills
 * the current one again. The flags in filled_, one for each page, keep a page from being filled
 * twice between two such calls.
 */
#include "UI/lists/PagedList.h"

#include "UI/Hints.h"
#include "UI/lists/ZVScroll.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "engine/actions/CallAction.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

PagedList::PagedList(ZVFlipPlane* pages, ZV_UIIndicator* dots, int pageType, int perPage, Fill fill)
    : pages_(pages), dots_(dots), pageType_(pageType), perPage_(std::max(perPage, 1)), fill_(std::move(fill)) {
    pages->bindFlipEvent(weakCall(this, &PagedList::pageChanged));
    // The plane is held by this list, so its callback holds the list weakly to avoid a cycle.
    pages->bindPeekEvent([list = Weak<PagedList>(this)](int page) {
        if (const Ref<PagedList> held = list.lock()) held->fillPage(page);
    });
}

PagedList::~PagedList() = default;

void PagedList::setCount(int items) {
    items_ = std::max(items, 0);
    const std::vector<bool> wasFilled = std::exchange(filled_, {});  // nothing is filled while pages come and go
    // Rounds up: 17 items at 8 a page need 3 pages, no items need none.
    const int wanted = items_ / perPage_ + (items_ % perPage_ ? 1 : 0);
    while (pages_->getTotalFlipNum() > wanted) pages_->removeContentTemplate(pages_->getTotalFlipNum() - 1);
    pages_->setContentTemplate(pageType_, wanted - pages_->getTotalFlipNum());
    filled_.resize(std::size_t(pages_->getTotalFlipNum()));
    if (dots_) dots_->setCount(pages_->getTotalFlipNum());
    pageChanged();

    // A scroll may rest between two pages.
    if (!dynamic_cast<ZVScroll*>(pages_.get())) return;
    // A page of -1 turns into a huge unsigned number and fails the size check.
    for (const int beside : {pages_->getCurFlipNum() - 1, pages_->getCurFlipNum() + 1})
        if (std::size_t(beside) < wasFilled.size() && wasFilled[std::size_t(beside)]) fillPage(beside);
}

void PagedList::turn(int pages) {
    const int page = pages_->getCurFlipNum() + pages;
    if (page < 0) return showHint("已经是第一页", successIcon);
    if (page >= pages_->getTotalFlipNum()) return showHint("已经是最后一页", successIcon);
    pages_->playFlip(page);
}

void PagedList::pageChanged() {
    if (dots_) dots_->setCurIndicator(pages_->getCurFlipNum());
    fillPage(pages_->getCurFlipNum());
}

void PagedList::fillPage(int page) {
    if (std::size_t(page) >= filled_.size() || filled_[std::size_t(page)]) return;
    // Set before the callback runs, so a call back into fillPage() for this page ends at once.
    filled_[std::size_t(page)] = true;
    const int first = page * perPage_;
    // Keeps the list alive should the callback drop the last other reference.
    const Ref<PagedList> self(this);
    // The last page may be short: of 17 items at 8 a page, page 2 starts at 16 and shows 1.
    fill_(pages_->getTemplateByFlipNumber(page), first, std::min(perPage_, items_ - first));
}

}  // namespace Zelvan
