// The gilding window: one gold oil from the bag on one piece, which then grows faster with every upgrade.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

#include <array>
#include <vector>

namespace Zelvan {

class ZV_UIOilUse : public ZVWindows, public AsksServer {
public:
    void set_gold_oil(int goldOilId, int oilBagItemId);  // from the bag, which has just opened the window
    void select_goods(Dictionary* candidate);            // from the picker, which this closes

    void config() override;
    void loadUIFace() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addTable();
    void setRow(int row, const std::string& title, const std::string& now, const std::string& then);
    void refresh_info(Dictionary* candidate);
    void show_oil_use_effect();

    void fillPicker();
    void event_icon();
    void event_start();

    void async_handle_can_use_gold_info(Dictionary* reply);
    void async_handle_use_gold_oil(Dictionary* reply);
    void updateBag(Dictionary* changedGrids) const;

    int oilId_ = 0, oilLevel_ = 0, oilBagItemId_ = 0;
    int pieceId_ = 0, wearer_ = 0;  // of the chosen piece: its player item id, and who wears it
    bool gilded_ = false;
    std::vector<Ref<Dictionary>> candidates_;

    // Children.
    ZVButton *slot_ = nullptr, *start_ = nullptr;
    ZVUIBase* icon_ = nullptr;
    Label *cost_ = nullptr, *nothing_ = nullptr;
    std::array<std::array<Label*, 3>, 3> table_{};  // rows of title, now, after gilding
};

}  // namespace Zelvan
