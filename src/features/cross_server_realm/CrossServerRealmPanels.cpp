#include "features/cross_server_realm/CrossServerRealmPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerCrossServerRealmPanels() {}

}  // namespace Zelvan
