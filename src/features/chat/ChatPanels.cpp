#include "features/chat/ChatPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerChatPanels() {}

}  // namespace Zelvan
