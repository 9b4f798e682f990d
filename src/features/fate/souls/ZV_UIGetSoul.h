// The souls that the merchant of this town trades for jade tokens. His dialogue names him in the property
// "town_npc_id".
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIGetSoul : public ZVWindows {
public:
    int getTownNpcId() const;  // 0 until it is told

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addCells();
    void async_handle_get_soul(Dictionary* reply);
    void async_handle_get_the_item_num(Dictionary* reply);

    ZV_UITextSprite* tokens_ = nullptr;  // child
};

}  // namespace Zelvan
