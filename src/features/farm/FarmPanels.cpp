#include "features/farm/FarmPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/farm/dice/ZV_UIRollCake.h"
#include "features/farm/dragon_fish/ZV_UIFindImmortal.h"
#include "features/farm/dragon_fish/ZV_UIFindImmortalExchange.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "features/farm/garden/ZV_UIFarmlandPlantDialog.h"
#include "features/farm/garden/ZV_UIFarmlandPlantPage.h"
#include "features/farm/garden/ZV_UIFarmlandTypeDialog.h"
#include "features/farm/garden/ZV_UIFarmland_FairyTreeDialog.h"
#include "features/farm/peaches/ZV_UIPeach.h"

namespace Zelvan {

void registerFarmPanels() {
    registerPanel<ZV_UIRollCake>(panel::rollCake);
    registerPanel<ZV_UIPeach>(panel::peach);
    registerPanel<ZV_UIFindImmortal>(panel::findImmortal);
    registerPanel<ZV_UIFindImmortalExchange>(panel::findImmortalExchange);
    registerPanel<ZV_UIFarmland>(panel::farmland);
    registerPanel<ZV_UIFarmlandTypeDialog>(panel::farmlandTypeDialog);
    registerPanel<ZV_UIFarmlandPlantDialog>(panel::farmlandPlantDialog);
    registerPanel<ZV_UIFarmlandPlantPage>(panel::farmlandPlantPage);
    registerPanel<ZV_UIFarmland_FairyTreeDialog>(panel::farmlandFairyTreeDialog);
}

}  // namespace Zelvan
