#include "features/partners/PartnersPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerPartnersPanels() {}

}  // namespace Zelvan
