#include "features/AllPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerAllPanels() {
    registerToolkitPanels();
}

}  // namespace Zelvan
