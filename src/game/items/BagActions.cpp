/*
 * Packs a button's request into a dictionary and hands it to the open controller, addressed to one
 * panel type.
 */
#include "game/items/BagActions.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "core/Values.h"

namespace Zelvan {

void tellBag(int panelType, int action, short gridOrSlot) {
    Dictionary* where = record({{action == bagAction::takeOff ? "eq_position" : "grid_id", box(gridOrSlot)}});
    if (ZVUIController* controller = openController()) controller->asyncProcessDispatch(panelType, where, action);
}

// The question keeps only the grid number, and the controller is looked up after the answer, so
// the shop may close in between.
void askToSell(short gridId) {
    if (!findPanel(panel::propShop)) return;
    askOk("确定要将物品出售吗?", [gridId] { tellBag(panel::propShop, bagAction::sell, gridId); });
}

}  // namespace Zelvan
