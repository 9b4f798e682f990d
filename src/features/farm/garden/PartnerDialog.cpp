#include "features/farm/garden/PartnerDialog.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Dictionary.h"
#include "features/farm/FarmPanels.h"
#include "features/farm/garden/ZV_UIFarmlandPlantPage.h"
#include "protocol/Module_Farm.h"

namespace Zelvan {

namespace {
constexpr int previousTouched = 4, nextTouched = 5;

int levelOf(Object* partner) {
    return numOf(partner, "player_role_level");
}

bool isAtInn(Object* partner) {
    return numOf(partner, "state") == ZV_UIFarmlandPlantPage::innState;
}
}  // namespace

PartnerDialog::PartnerDialog() = default;
PartnerDialog::~PartnerDialog() = default;

bool PartnerDialog::innLastThenWeakest(Object* a, Object* b) {
    return isAtInn(a) != isAtInn(b) ? isAtInn(b) : levelOf(a) < levelOf(b);
}

bool PartnerDialog::strongestFirst(Object* a, Object* b) {
    return levelOf(a) > levelOf(b);
}

void PartnerDialog::addCards(float y) {
    cards_ = ZVFlipPlane::object();
    cards_->loadUIFace();
    cards_->setContentSize({getFloatConfig("role_flip_w"), getFloatConfig("role_flip_h")});
    place(cards_, center, getContentSize().width / 2, y, this);
    const auto fill = [this](ZVContentPlaneBase* card, int index, int) {
        card->asyncProcessData(itemAt(partners_, index).get(), ZV_UIFarmlandPlantPage::partnerGiven);
    };
    pages_ = autoreleased(new PagedList(cards_, nullptr, panel::farmlandPlantPage, 1, fill));
    cards_->bindFlipEvent(weakCall(this, &PartnerDialog::event_flip));
}

void PartnerDialog::addArrows(const Point& previous, const Point& next) {
    constexpr char sheet[] = "ui_upgradeplane_common";
    place(pictureButton(sheet, "左边箭头.png", "左边箭头按下.png", this, previousTouched), center, previous.x,
          previous.y, this);
    place(pictureButton(sheet, "右边箭头.png", "右边箭头按下.png", this, nextTouched), center, next.x, next.y, this);
}

void PartnerDialog::showPartners(Dictionary* reply, Order order, int playerRoleId) {
    partners_.clear();
    int page = 0;
    for (const Entry& entry : sortedEntries(dictOf(reply, "get_player_roleinfo_list"), order)) {
        if (numOf(entry.value, "player_role_id") == playerRoleId) page = int(partners_.size());
        partners_.emplace_back(dictOf(entry.value));
    }
    pages_->setCount(int(partners_.size()));
    if (page == cards_->getCurFlipNum()) return event_flip();
    cards_->playFlip(page);
}

Dictionary* PartnerDialog::shownPartner() const {
    return itemAt(partners_, cards_->getCurFlipNum()).get();
}

ZV_UIFarmlandPlantPage* PartnerDialog::shownCard() const {
    return dynamic_cast<ZV_UIFarmlandPlantPage*>(cards_->getCurContent());
}

void PartnerDialog::ZVOnTouch(Object* data, int tag) {
    if (tag != previousTouched && tag != nextTouched) return ZVWindows::ZVOnTouch(data, tag);
    if (!awaits(this, reply::farm::get_player_roleinfo_list)) pages_->turn(tag == nextTouched ? +1 : -1);
}

void PartnerDialog::event_flip() {
    Dictionary* partner = shownPartner();
    if (!partner) return;
    cards_->asyncProcessDispatch(panel::farmlandPlantPage, partner, ZV_UIFarmlandPlantPage::partnerGiven);
    partnerShown(numOf(partner, "player_role_id"));
}

}  // namespace Zelvan
