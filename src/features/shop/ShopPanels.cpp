#include "features/shop/ShopPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/Registry.h"
#include "UI/lists/RowList.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "features/shop/chest/ZV_UILoginSign.h"
#include "features/shop/copper/ZV_UIAgate.h"
#include "features/shop/copper/ZV_UIRune.h"
#include "features/shop/merchant/ZV_UILuckyShop.h"
#include "features/shop/merchant/ZV_UILuckyShop_New.h"
#include "features/shop/npc/ZV_UIPropShop.h"
#include "features/shop/npc/ZV_UIPropShopTemplate.h"
#include "features/shop/service/ZV_UIGM.h"
#include "features/shop/service/ZV_UIGiftCard.h"
#include "features/shop/vip/ZV_UIJPLaw.h"
#include "features/shop/vip/ZV_UIRechargePlane.h"
#include "features/shop/vip/ZV_UIVIPLevel.h"
#include "protocol/Module_Agate.h"
#include "scene/hud/ActivityStrip.h"

namespace Zelvan {

namespace {
void askForBowl(ActivityStrip&) {
    if (isFunctionOpen(function::autoRune)) Module_Agate::_instance()->sendAgate_list();
}
}  // namespace

void registerShopPanels() {
    registerPanel<ZV_UIPropShop>(panel::propShop);
    registerPanel<ZV_UIPropShopTemplate>(panel::propShopTemplate);
    registerPanel<ZV_UILuckyShop>(panel::luckyShop);
    registerRowPage(panel::luckyShopDisplayTemplate);
    registerPanel<ZV_UILuckyShop_New>(panel::luckyShopNew);
    registerPanel<ZV_UILoginSign>(panel::loginSign);
    registerPanel<ZV_UIGM>(panel::gm);
    registerRowPage(panel::gmReplyContent);
    registerPanel<ZV_UIGiftCard>(panel::giftCard);
    registerPanel<ZV_UIAgate>(panel::agate);
    registerEntrance({treasureBowlCell, 140, {"agate"}, [] { pushPanel(panel::agate); }, askForBowl});
    registerPanel<ZV_UIRune>(panel::rune);
    registerPanel<ZV_UIVIPLevel>(panel::vipLevel);
    registerPanel<ZV_UIRechargePlane>(panel::rechargePlane);
    registerPanel<ZV_UIJPLaw>(panel::jpLaw);
}

}  // namespace Zelvan
