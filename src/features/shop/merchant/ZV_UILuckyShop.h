// The mysterious merchant's counter: six goods for copper, and who bought what. The merchants in the towns open their
// shelf instead (ZV_UILuckyShop_New). Who opens this one sets the property "town_npc_id".
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UILuckyShopContent;

class ZV_UILuckyShop : public ZVContentPlaneBase {
public:
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    ZV_UILuckyShopContent* content_ = nullptr;  // child
};

}  // namespace Zelvan
