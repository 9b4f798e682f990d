// Which class makes the panels of a type. Each subsystem has one function that registers its panels, called at the
// start of the game; the toolkit's is registerToolkitPanels().
#pragma once

#include "UI/PanelType.h"
#include "core/Names.h"

#include <typeinfo>

namespace Zelvan {

class ZVContentPlaneBase;

using PanelMaker = ZVContentPlaneBase* (*)();
void registerPanel(e_ZVUIContentType type, PanelMaker make, const std::type_info* made = nullptr);

// registerPanel<ZV_UIAgate>(panel::agate);
template <class T>
void registerPanel(e_ZVUIContentType type) {
    registerPanel(
        type, []() -> ZVContentPlaneBase* { return new T; }, &typeid(T));
}

// The type under which a class was registered; panel::none when it was not.
e_ZVUIContentType panelTypeOf(const std::type_info& made);
bool isPanelRegistered(e_ZVUIContentType type);

void registerToolkitPanels();

}  // namespace Zelvan
