/*
 * Reaches the opener's data and the tip window on behalf of whatever stands in that window.
 */
#include "game/tips/TipTemplate.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/tips/ZVTipWindows.h"
#include "core/Values.h"

namespace Zelvan {

Dictionary* TipTemplate::templateData() const {
    return dictOf(get("template_data"));
}

ZVTipWindows* TipTemplate::window() const {
    auto* open = openPanel<ZVTipWindows>(panel::tipWindows);
    // A window counts only as this node's parent, so an old tip can't close the one that replaced
    // it.
    return open == getParent() ? open : nullptr;
}

void TipTemplate::closeWindow() {
    if (window()) closePanel(panel::tipWindows);
}

}  // namespace Zelvan
