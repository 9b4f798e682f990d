#include "features/chat/flowers/OpenFlowers.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "features/chat/flowers/ZV_UIFlower.h"

namespace Zelvan {

bool checkFlowersOpen() {
    if (isFunctionOpen(function::flowers)) return true;
    showHint("鲜花功能尚未开放");
    return false;
}

void openFlowers(int playerId) {
    auto* window = checkFlowersOpen() ? pushPanel<ZV_UIFlower>(panel::flower) : nullptr;
    if (!window) return;
    window->set_player_id(playerId);
    window->askServer();
}

}  // namespace Zelvan
