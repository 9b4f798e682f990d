#include "features/activities/ActivitiesPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerActivitiesPanels() {}

}  // namespace Zelvan
