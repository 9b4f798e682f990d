#include "game/chat/PlayerMenu.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Callbacks.h"
#include "engine/nodes/Director.h"
#include "game/floating/ZV_UITipFaction.h"

#include <algorithm>

namespace Zelvan {

void playerMenu(const Point& corner, const std::vector<PlayerMenuEntry>& entries, std::function<void()> closed) {
    auto* menu = pushPanel<ZV_UITipFaction>(panel::tipFaction);
    if (!menu) {
        if (closed) closed();
        return;
    }
    if (closed) menu->set_block(callClosure(std::move(closed)));
    for (const PlayerMenuEntry& entry : entries) menu->add_menu(entry.caption, callClosure(entry.act));
    menu->layout();
    const Size screen = Director::getWindowSize();
    menu->hangFrom({std::min(corner.x, screen.width - menu->getWidth()), std::min(corner.y, screen.height)});
}

}  // namespace Zelvan
