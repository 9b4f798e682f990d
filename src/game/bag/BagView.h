// The player's bag as the role bag and the shop show it: five pages with their dots, and all that moves items within
// it. The panel places both widgets, keeps this, and passes the replies on.
//
//     bag_ = make<BagView>(pages, dots, BagView::inShop);
//     if (tag == reply::item::get_player_pack_item_list_propShop) bag_->setItems(reply);
#pragma once

#include "game/bag/Cells.h"

#include <map>

namespace Zelvan {

class ZVFlipPlane;
class ZV_UIIndicator;
class ZV_UIRoleBagRightContentTemplate;

class BagView : public Object {
public:
    enum Host { inRoleBag, inShop };

    BagView(ZVFlipPlane* pages, ZV_UIIndicator* dots, Host host);
    ~BagView() override;

    // The whole bag, for the pages that have not been on show yet.
    void setItems(Dictionary* infos);
    void applyChangedGrids(Object* list);  // turns to the page of the last
    // Asks for the bag anew, for all pages: a reply that was lost may have changed it.
    void reload();

    // Turns to its page. Null when there is no such grid.
    ItemCell* getRoleBagGridWithGridId(int grid);
    // For a tip's button (game/items/BagActions.h). Null when the item that the tip showed lies there no more.
    ItemCell* cellOfTip(Dictionary* where);

    void onDropItem(ItemCell* cell);
    void tidy();

    void async_handle_drop(Dictionary* reply);
    void async_handle_move(Dictionary* reply);
    void async_handle_tidy(Dictionary* reply);

private:
    ZV_UIRoleBagRightContentTemplate* page(int number) const;
    void addPages();
    void onBagFlipEvent();
    void remember(const std::vector<engine::Dictionary*>& changed);
    void move(ItemCell* from, ItemCell* to);

    const Ref<ZVFlipPlane> pages_;
    const Ref<ZV_UIIndicator> dots_;
    const Host host_;
    std::map<int, Ref<Dictionary>> items_;  // by grid, as the server told last
    bool awaitsTidying_ = false;
};

}  // namespace Zelvan
