// The tip of an item in the bag that is no equipment, with the buttons that act on it (game/items/BagActions.h). Its
// data: "item_info" (the stack), "item_info_db" (its row), "grid_id", "in_role_bag". Also the base of other small tips.
#pragma once

#include "game/tips/TipBody.h"

namespace Zelvan {

class ZVButton;

class ZV_NormalTipWndTemplate : public TipBody {
public:
    // The server's "获得[金币,Y]" as a text sprite takes it: "获得<c:Y>金币</c>".
    static std::string parse_info(const std::string& text);
    // The item's name and description, not drawn yet.
    static ZV_UITextSprite* describe(Dictionary* row);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    ZVButton* firstButton();  // null for what can only be dropped
    void onItemUse(short gridId);
    void onItemDrop(short gridId);
    void onItemSell(short gridId);
};

}  // namespace Zelvan
