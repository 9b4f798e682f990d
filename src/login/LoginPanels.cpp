#include "login/LoginPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerLoginPanels() {}

}  // namespace Zelvan
