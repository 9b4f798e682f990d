#include "UI/Registry.h"

#include "UI/panels/ZVUIController.h"
#include "engine/platform/Log.h"

#include <map>

namespace Zelvan {

namespace {
struct Registered {
    PanelMaker make;
    const std::type_info* made;
};

std::map<int, Registered>& panels() {
    static std::map<int, Registered> all;
    return all;
}
}  // namespace

void registerPanel(e_ZVUIContentType type, PanelMaker make, const std::type_info* made) {
    if (type <= panel::controller) return log("no panel can have the type %d", type);
    const auto [found, isNew] = panels().try_emplace(type, Registered{make, made});
    if (!isNew && made && found->second.made && *found->second.made != *made)
        log("panel %d was %s and is now %s", type, found->second.made->name(), made->name());
    found->second = {make, made};
}

e_ZVUIContentType panelTypeOf(const std::type_info& made) {
    for (const auto& [type, one] : panels())
        if (one.made && *one.made == made) return type;
    return panel::none;
}

bool isPanelRegistered(e_ZVUIContentType type) {
    return panels().contains(type);
}

ZVContentPlaneBase* ZVUIController::getUIPlane(int type) {
    ZVContentPlaneBase* panel = isPanelRegistered(type) ? panels()[type].make() : nullptr;
    if (!panel) return nullptr;
    panel->setUIType(type);
    panel->config();
    if (panel->get("width") && panel->get("height"))
        panel->setContentSize({panel->getFloatConfig("width"), panel->getFloatConfig("height")});
    return panel;
}

}  // namespace Zelvan
