#include "features/shop/merchant/ZV_UILuckyShop_New.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UICDTime.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/changes/MoveTo.h"
#include "features/shop/merchant/ZV_UILuckyShop_New_Cell.h"
#include "protocol/Module_Lucky_store.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int buyTouched = 0;
constexpr int bought = 2;
constexpr int placesPerRow = 5;
constexpr float slideSeconds = 0.5f;
constexpr Color3 brown(139, 104, 72);
}  // namespace

void ZV_UILuckyShop_New::config() {
    ZVWindows::config();
    setConstants({{"shelf_y", 76}, {"offset_x", 147}, {"offset_y", 120}, {"diff_x", 161.75f}, {"diff_y", 228}});
    setConstants({{"refresh", 52}});
}

void ZV_UILuckyShop_New::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle("ui_luckyshop", "导航_神秘商人.png");
    const Size face = getContentSize();
    place(picture("ui_luckyshop_new", "item_shelf.png"), topCenter, face.width / 2,
          face.height - getFloatConfig("shelf_y"), this);

    Label* caption =
        place(label("距离下次刷新物品时间", 21, brown), {0.7f, 0.5f}, face.width / 2, getFloatConfig("refresh"), this);
    countdown_ = place(ZV_UICDTime::object(), centerLeft, caption->getX() + caption->getContentSize().width / 2,
                       caption->getY(), this);
    countdown_->setColor(brown);

    for (int place = 0; Cell * &cell : places_) cell = createNewCell(placeOnShelf(place++));
    spare_ = createNewCell({});
    spare_->setVisible(false);
    scalePanel(this);
}

// To the right along the upper row, and back along the lower one.
Point ZV_UILuckyShop_New::placeOnShelf(int place) const {
    const Point first(getFloatConfig("offset_x"), getContentSize().height - getFloatConfig("offset_y"));
    return gridPlace(place, placesPerRow, first, {getFloatConfig("diff_x"), -getFloatConfig("diff_y")},
                     GridOrder::Serpentine);
}

ZV_UILuckyShop_New_Cell* ZV_UILuckyShop_New::createNewCell(const Point& at) {
    return place(autoreleased(new Cell(this, buyTouched)), topCenter, at.x, at.y, this);
}

ZV_UILuckyShop_New_Cell* ZV_UILuckyShop_New::cellOfArrival(int arrival) const {
    for (Cell* cell : places_)
        if (cell->getGood().arrival == arrival) return cell;
    return nullptr;
}

// The server sends new goods only between these two.
void ZV_UILuckyShop_New::appearDidFinish() {
    Module_Lucky_store::_instance()->sendLucky_store_online();
    Module_Lucky_store::_instance()->sendGet_lucky_store_item_list();
}

void ZV_UILuckyShop_New::onExit() {
    ZVWindows::onExit();
    Module_Lucky_store::_instance()->sendClose_lucky_store_panel();
}

// What the player does

void ZV_UILuckyShop_New::ZVOnTouch(Object* data, int tag) {
    if (tag != buyTouched) return ZVWindows::ZVOnTouch(data, tag);
    if (const Cell* cell = cellOfArrival(numOf(data))) event_buy(cell);
}

void ZV_UILuckyShop_New::event_buy(const Cell* cell) {
    const ShelfGood& good = cell->getGood();
    if (good.price.currency == ShelfPrice::coins || good.price.amount < 1) return block_buy(good);

    const std::string name = escapeMarkup(good.name);
    const std::string question = good.price.currency == ShelfPrice::jadeTokens
                                     ? formatText("花费%lld玉牌购买<c:Y>%s</c>?", good.price.amount, name.c_str())
                                     : formatText("花费%lld元宝购买<c:Y>%s</c>?", good.price.amount, name.c_str());
    askSpend(question, "lucky_shop_new", ifAlive(this, [this, good] { block_buy(good); }));
}

void ZV_UILuckyShop_New::block_buy(const ShelfGood& good) {
    if (Module_Lucky_store::_instance()->sendBuy_lucky_store_item(box(numOf(get("town_npc_id"))), box(good.itemId),
                                                                  box(good.storeId)))
        noteWithRequest("arrival", box(good.arrival));  // its cell may have another good when the reply comes
}

// What the server says

void ZV_UILuckyShop_New::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::lucky_store::get_lucky_store_item_list) async_handle_luckyshop_item_list(reply, true);
    if (tag == reply::lucky_store::notify_auto_refresh_lucky_store) async_handle_luckyshop_item_list(reply, false);
    if (tag == reply::lucky_store::buy_lucky_store_item) async_handle_buy_luckyshop_item(reply);
}

// The first of the list arrives last, and so stands in front.
void ZV_UILuckyShop_New::async_handle_luckyshop_item_list(Dictionary* reply, bool immediate) {
    countdown_->setTime(numOf(reply, "refresh_seconds"));
    countdown_->start();
    if (immediate)
        for (Cell* cell : places_) cell->enableBuy(false);  // a shorter list would leave some of an earlier one
    const std::vector<Entry> goods = entriesOf(dictOf(reply, "item_list"));
    for (auto good = goods.rbegin(); good != goods.rend(); ++good)
        async_handle_luckyshop_update_item(dictOf(good->value), immediate);
}

// The new good pushes the others one place on, and the last drops off. A renewal pushes only as far as the first gap.
void ZV_UILuckyShop_New::async_handle_luckyshop_update_item(Dictionary* entry, bool immediate) {
    Cell* moving = spare_;
    moving->setItem(entry, ++arrivals_);
    moving->setVisible(true);
    moving->setPosition(placeOnShelf(0) - Point(getFloatConfig("diff_x"), 0));
    for (std::size_t place = 0; place < places_.size(); ++place) {
        moving->stopAllActions();
        if (immediate) {
            moving->setPosition(placeOnShelf(int(place)));
        } else {
            moving->run(MoveTo::create(slideSeconds, placeOnShelf(int(place))));
            moving->letBeRead();
        }
        std::swap(moving, places_[place]);
        if (!immediate && !moving->isOnSale()) break;
    }
    spare_ = moving;
    spare_->setVisible(false);
}

void ZV_UILuckyShop_New::async_handle_buy_luckyshop_item(Dictionary* reply) {
    const int result = showResult(reply, {{bought, "购买成功", successIcon},
                                          {3, "商人不存在"},
                                          {4, "商人物品不存在"},
                                          {5, "物品已经购买过一次"},
                                          {6, "没有格子容纳物品"},
                                          {7, "铜钱不足"},
                                          {8, "元宝不足"},
                                          {9, "玉牌不足"}});
    if (result != bought) return;
    if (Cell* cell = cellOfArrival(numOf(asked(), "arrival")))
        cell->enableBuy(false);
    else
        Module_Lucky_store::_instance()->sendGet_lucky_store_item_list();  // it has come anew meanwhile
}

}  // namespace Zelvan
