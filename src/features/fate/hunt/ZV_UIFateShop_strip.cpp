// The stones that the hunters found: picked up when the server agrees, sold at once.
#include "features/fate/hunt/ZV_UIFateShop.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/text/Label.h"
#include "features/fate/stones/ZV_UIFateCell.h"
#include "game/bag/Cells.h"
#include "protocol/Module_Fate.h"
#include "protocol/Requests.h"
#include "scene/guide/ZVGuide.h"

#include <algorithm>
#include <iterator>

namespace Zelvan {

namespace {
constexpr int stonesPerRow = 10;
constexpr int firstKindToKeep = 10;
constexpr unsigned char belowPurple = 26;  // what the server merges
constexpr float flightSeconds = 0.6f, flightGap = 0.05f;
constexpr float priceFadeInSeconds = 0.02f, priceSeconds = 1.3f, priceRise = 10;

bool isWorthKeeping(const ZV_UIFateCell* cell) {
    return cell->stone().kind >= firstKindToKeep;
}

bool isForSale(const ZV_UIFateCell* cell) {
    return !isWorthKeeping(cell);
}

std::vector<Entry> newestFirst(Dictionary* list, const char* idKey) {
    return sortedEntries(list, [=](Object* a, Object* b) { return numOf(a, idKey) > numOf(b, idKey); });
}

ZVDataX<Dictionary*>* idsOf(const std::vector<ZV_UIFateCell*>& cells) {
    std::vector<int> ids;
    for (const ZV_UIFateCell* cell : cells) ids.push_back(cell->get_temp_fate_id());
    return boxedList(ids);
}

IntervalAction* removalOf(Node* node) {
    return callClosure([node] { node->removeFromParent(); });
}
}  // namespace

void ZV_UIFateShop::askForFinds() {
    if (Module_Fate::_instance()->sendGet_temp_fate()) noteAnew();
}

// Each stone that is still there keeps its place: a finger may be on its way to it.
void ZV_UIFateShop::async_handle_get_temp_fate(Dictionary* reply) {
    if (isOutdated()) return askForFinds();
    const std::vector<Entry> finds = newestFirst(dictOf(reply, "fate_list"), "id");
    for (ZV_UIFateCell* cell : Cells(tempFateCells_)) {
        const auto isIt = [=](const Entry& find) { return numOf(find.value, "id") == cell->get_temp_fate_id(); };
        if (std::ranges::any_of(finds, isIt)) continue;
        std::erase(tempFateCells_, cell);
        cell->removeFromParent();
    }
    for (const Entry& find : finds) addTempFate(numOf(find.value, "id"), numOf(find.value, "fate_id"));
    reorderTempFate();
}

void ZV_UIFateShop::addTempFate(int tempId, int kind) {
    if (tempFate(tempId)) return;
    ZV_UIFateCell* cell = place(ZV_UIFateCell::object(), center, 0, 0, this);
    cell->set_class_player_fate(FateStone::sampleRecord(kind, 0));
    cell->set_temp_fate_id(tempId);
    cell->getBg()->bindOnTouchWithTarget(this, box(tempId), stoneTouched);
    // No further than its own place in the strip, or one touch would sell two stones.
    cell->getBg()->setTouchScale(getFloatConfig("fate_y_inc") / cell->getHeight(),
                                 getContentSize().width / stonesPerRow / cell->getWidth());
    cell->getBg()->setSwallowsTouches(true);
    tempFateCells_.push_back(cell);
    reorderTempFate();
}

ZV_UIFateCell* ZV_UIFateShop::tempFate(int tempId) const {
    const auto found = std::ranges::find(tempFateCells_, tempId, &ZV_UIFateCell::get_temp_fate_id);
    return found == tempFateCells_.end() ? nullptr : *found;
}

ZV_UIFateShop::Cells ZV_UIFateShop::tempFatesWhere(bool (*test)(const ZV_UIFateCell*)) const {
    Cells cells;
    std::ranges::copy_if(tempFateCells_, std::back_inserter(cells), test);
    return cells;
}

void ZV_UIFateShop::reorderTempFate() {
    const Point step(getContentSize().width / stonesPerRow, -getFloatConfig("fate_y_inc"));
    const Point first(step.x / 2, getFloatConfig("fate_y"));
    int index = 0;
    for (ZV_UIFateCell* cell : tempFateCells_) cell->setPosition(gridPlace(index++, stonesPerRow, first, step));
}

// Touches

void ZV_UIFateShop::event_fate(ZV_UIFateCell* cell) {
    if (isHuntingOn() || !cell || cell->stone().kind == 0 || cell->get_temp_fate_id() == 0) return;
    if (isForSale(cell)) return sell({cell});
    pickUp({cell});
}

void ZV_UIFateShop::event_onekey_pickup() {
    if (isHuntingOn()) return;
    pickUp(tempFatesWhere(isWorthKeeping));
    if (autoMixOn_) Module_Fate::_instance()->sendMerge_all_normal_in_bag(box(belowPurple));
}

void ZV_UIFateShop::event_onekey_sale() {
    if (!isHuntingOn()) sell(tempFatesWhere(isForSale));
}

// Picking up

void ZV_UIFateShop::pickUp(Cells cells) {
    std::erase_if(cells, [](const ZV_UIFateCell* cell) { return isOutWith(cell); });
    if (cells.empty() || !Module_Fate::_instance()->sendPickup_fate(idsOf(cells))) return;
    for (ZV_UIFateCell* cell : cells) noteWithRequest(std::to_string(cell->get_temp_fate_id()).c_str(), cell);
}

void ZV_UIFateShop::async_handle_pickup_fate(Dictionary* reply) {
    showResult(reply, {{1, "背包满"}, {2, "无效格子"}, {3, "命格无法拾取"}});
    float delay = 0;
    for (const Entry& picked : newestFirst(dictOf(reply, "pick_list"), "temp_fate_id")) {
        ZV_UIFateCell* cell = tempFate(numOf(picked.value, "temp_fate_id"));
        if (!cell) continue;
        ZVGuide::_instance()->pickupFate();
        std::erase(tempFateCells_, cell);
        showPickupAnimate(cell, delay);
        delay += flightGap;
    }
    reorderTempFate();
}

void ZV_UIFateShop::showPickupAnimate(ZV_UIFateCell* cell, float delay) {
    const Point bag = openBagButton_->getPosition() + Point(0, openBagButton_->getHeight() / 2);
    cell->getBg()->removeData();
    cell->run(Sequence::create({Delay::create(delay), MoveTo::create(flightSeconds, bag), removalOf(cell)}));
}

// Selling

void ZV_UIFateShop::sell(const Cells& cells) {
    if (cells.empty() || !Module_Fate::_instance()->sendSale_temp_fate(idsOf(cells))) return;
    countMove();
    for (ZV_UIFateCell* cell : cells) {
        showSaleAnimate(cell);
        std::erase(tempFateCells_, cell);
        cell->removeFromParent();
    }
    reorderTempFate();
}

void ZV_UIFateShop::showSaleAnimate(const ZV_UIFateCell* cell) {
    Label* price =
        place(label(formatText("%d铜钱", cell->stone().money), 21, green), center, cell->getX(), cell->getY(), this);
    price->setOpacity(0);
    price->run(Sequence::create({FadeTo::create(priceFadeInSeconds, 255),
                                 MoveBy::create(priceSeconds, {0, priceRise * uiScale()}),
                                 FadeTo::create(priceSeconds, 0), removalOf(price)}));
}

}  // namespace Zelvan
