#include "features/farm/FarmPanels.h"

#include "UI/Registry.h"
#include "features/farm/dice/ZV_UIRollCake.h"
#include "features/farm/peaches/ZV_UIPeach.h"

namespace Zelvan {

void registerFarmPanels() {
    registerPanel<ZV_UIRollCake>(panel::rollCake);
    registerPanel<ZV_UIPeach>(panel::peach);
}

}  // namespace Zelvan
