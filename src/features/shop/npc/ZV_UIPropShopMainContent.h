// The merchant's half of his shop: a tab with his goods, and one with what the player sold and may buy back.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <vector>

namespace Zelvan {

class PagedList;
class ZVButton;
class ZVScroll;

class ZV_UIPropShopMainContent : public ZVContentPlaneBase {
public:
    ZV_UIPropShopMainContent();
    ~ZV_UIPropShopMainContent() override;

    void onTouchBuyItem();
    void onTouchBuyBack();
    // Both take the "updated_recycle_item_list" of a reply.
    void addSoldItems(Dictionary* list);
    void updatedRecycleItemList(Dictionary* list);  // its first item has been bought back

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct Tab {
        ZVUIBase* background = nullptr;  // these three are children
        ZVButton* button = nullptr;
        ZVScroll* scroll = nullptr;
        Ref<PagedList> pages;
        std::vector<Ref<Dictionary>> offers;

        void show(bool isChosen) const;
        void append(Dictionary* list, const char* entryName);
    };

    void addTab(Tab& tab, int touchTag, const char* caption, const char* background);
    void showTab(const Tab& chosen);
    void updatePlaceholder();
    void async_handle_npc_item_list(Dictionary* list);
    void async_handle_prices(Dictionary* list);

    Tab goods_, buyBack_;
    std::vector<int> ids_;          // of the goods
    Label* placeholder_ = nullptr;  // child
    bool hasNoGoods_ = false;       // until the server says so
};

}  // namespace Zelvan
