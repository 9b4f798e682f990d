#include "features/shop/merchant/ZV_UILuckyShop.h"

#include "UI/panels/FullScreen.h"
#include "core/Values.h"
#include "features/shop/merchant/ZV_UILuckyShopContent.h"
#include "features/shop/merchant/ZV_UILuckyShopNavBar.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Player.h"
#include "protocol/PlayerFigures.h"

namespace Zelvan {

void ZV_UILuckyShop::loadUIFace() {
    content_ = autoreleased(new ZV_UILuckyShopContent);
    fillScreen(this, autoreleased(new ZV_UILuckyShopNavBar), content_);
}

void ZV_UILuckyShop::appearDidFinish() {
    for (const int id : {figure::coins, figure::ingots})
        Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(id));
    content_->requestGoods();
    Module_Item::_instance()->sendLucky_shop_record_list();
}

void ZV_UILuckyShop::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    content_->asyncProcessData(reply, tag);
}

}  // namespace Zelvan
