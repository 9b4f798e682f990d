#include "features/shop/ShopPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerShopPanels() {}

}  // namespace Zelvan
