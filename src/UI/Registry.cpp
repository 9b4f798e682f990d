#include "UI/Registry.h"

#include "UI/panels/ZVUIController.h"
#include "engine/platform/Log.h"

#include <algorithm>
#include <iterator>

namespace Zelvan {

namespace {
struct Registered {
    PanelMaker make;
    const std::type_info* made;
} panels[panel::last + 1];
}  // namespace

void registerPanel(e_ZVUIContentType type, PanelMaker make, const std::type_info* made) {
    if (type <= panel::controller || type > panel::last) return log("no panel can have the type %d", type);
    panels[type] = {make, made};
}

e_ZVUIContentType panelTypeOf(const std::type_info& made) {
    const auto* found = std::find_if(std::begin(panels), std::end(panels),
                                     [&](const Registered& one) { return one.made && *one.made == made; });
    return found == std::end(panels) ? panel::none : int(found - panels);
}

bool isPanelRegistered(e_ZVUIContentType type) {
    return type >= 0 && type <= panel::last && panels[type].make;
}

ZVContentPlaneBase* ZVUIController::getUIPlane(int type) {
    ZVContentPlaneBase* panel = isPanelRegistered(type) ? panels[type].make() : nullptr;
    if (panel) panel->setUIType(type);
    return panel;
}

}  // namespace Zelvan
