/*
 * Keeps role records in step with the pages of a flip plane, so that record i belongs to page i.
 * When the plane reports a turn, pageChanged hands the current page and its record to fill_. Ids
 * become positions through indexOf at the moment of use, with -1 for an id that isn't in the list.
 */
#include "UI/lists/RolePages.h"

#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Array.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
int idOf(const Ref<Dictionary>& role) {
    return numOf(role.get(), "player_role_id");
}

std::vector<Ref<Dictionary>> recordsOf(Object* list) {
    std::vector<Ref<Dictionary>> records;
    const auto add = [&](Object* record) {
        // Entries that aren't dictionaries are skipped, so page numbers count the kept records.
        if (Dictionary* role = dictOf(record)) records.emplace_back(role);
    };
    if (const Array* array = arrayOf(list))
        for (Object* record : *array) add(record);
    else
        for (const Entry& entry : entriesOf(list)) add(entry.value);
    return records;
}
}  // namespace

RolePages::RolePages(ZVFlipPlane* pages, int pageType, Fill fill)
    : pages_(pages), pageType_(pageType), fill_(std::move(fill)) {
    pages->bindFlipEvent(weakCall(this, &RolePages::pageChanged));
}

RolePages::~RolePages() = default;

void RolePages::setRoles(Object* list) {
    // Read before roles_ is replaced, as the plane's number still refers to the old list.
    const int before = shownRole();
    const std::vector<Ref<Dictionary>> old = std::exchange(roles_, recordsOf(list));
    const bool isSame = std::equal(old.begin(), old.end(), roles_.begin(), roles_.end(),
                                   [](const auto& a, const auto& b) { return idOf(a) == idOf(b); });
    if (!isSame) {
        pages_->removeAllContentTemplate();
        pages_->setContentTemplate(pageType_, int(roles_.size()));
    }
    // A role asked for through show() goes first, and the wish is dropped even if this list lacks
    // it. With 8 on show and a new list 9, 7, 8, the rebuilt plane stands at 0 and flips to 2.
    const int wanted = indexOf(std::exchange(wanted_, 0));
    const int index = std::max(wanted >= 0 ? wanted : indexOf(before), 0);
    // playFlip reports nothing for the page that is already current, so new data for it is filled
    // in directly.
    if (index != pages_->getCurFlipNum())
        pages_->playFlip(index);
    else
        pageChanged();
}

void RolePages::remove(int playerRoleId) {
    const int index = indexOf(playerRoleId);
    if (index < 0) return;
    // Erased first, because removing the current page leads to pageChanged, which looks up the
    // successor by position.
    roles_.erase(roles_.begin() + index);
    pages_->removeContentTemplate(index);
}

void RolePages::show(int playerRoleId) {
    const int index = indexOf(playerRoleId);
    if (index >= 0)
        pages_->playFlip(index);
    else
        wanted_ = playerRoleId;
}

int RolePages::shownRole() const {
    return idOf(itemAt(roles_, pages_->getCurFlipNum()));
}

std::vector<int> RolePages::roleIds() const {
    std::vector<int> ids;
    for (const Ref<Dictionary>& role : roles_) ids.push_back(idOf(role));
    return ids;
}

Dictionary* RolePages::roleOf(int playerRoleId) const {
    return itemAt(roles_, indexOf(playerRoleId)).get();
}

ZVContentPlaneBase* RolePages::pageOf(int playerRoleId) const {
    return pages_->getTemplateByFlipNumber(indexOf(playerRoleId));
}

int RolePages::indexOf(int playerRoleId) const {
    const auto found =
        std::find_if(roles_.begin(), roles_.end(), [=](const auto& role) { return idOf(role) == playerRoleId; });
    return found == roles_.end() ? -1 : int(found - roles_.begin());
}

void RolePages::pageChanged() {
    // fill_ may lead to a new list or drop the owner; both references last until it returns.
    const Ref<RolePages> self(this);
    const Ref<Dictionary> role = itemAt(roles_, pages_->getCurFlipNum());
    if (role && pages_->getCurContent()) fill_(pages_->getCurContent(), role.get());
}

}  // namespace Zelvan
