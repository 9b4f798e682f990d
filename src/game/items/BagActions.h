// What the buttons of an item's tip ask of the panel that shows the bag: the role bag or the prop shop.
#pragma once

namespace Zelvan {

// They come like replies under these tags, with the short "grid_id"; takeOff with "eq_position".
namespace bagAction {
inline constexpr int takeOff = 36, wear = 37, drop = 38, use = 39, sell = 42;
}

// The prop shop, as those see it who sell there: openPanel<ItemBuyer>(panel::propShop).
struct ItemBuyer {
    virtual void playerSellItem(short gridId) = 0;

protected:
    ~ItemBuyer() = default;
};

// Nothing happens when that panel is not open.
void tellBag(int panelType, int action, short gridOrSlot);
void askToSell(short gridId);  // only in the shop

}  // namespace Zelvan
