#include "features/fate/FatePanels.h"

#include "UI/Registry.h"
#include "features/fate/souls/SoulPanels.h"
#include "features/fate/stones/StonePanels.h"

namespace Zelvan {

void registerFatePanels() {
    registerStonePanels();
    registerSoulPanels();
}

}  // namespace Zelvan
