// What the fate bag and a role's ring of slots have in common: numbered cells whose stones show their tip on a touch
// and are dragged from one cell to another. What a drop does is decided by the window's content.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/fate/stones/ZV_UIFateCell.h"

#include <vector>

namespace Zelvan {

class ZV_UIFateContent;

class FateCellPanel : public ZVContentPlaneBase {
public:
    bool isTold() const;  // what lies in the cells
    ZV_UIFateCell* any_empty_cell() const;
    ZV_UIFateCell* cellShowing(int playerFateId) const;

    void ZVOnTouch(Object* data, int tag) override;

protected:
    FateCellPanel(e_DragDropType area, int cellTouched) : area_(area), cellTouched_(cellTouched) {}

    static ZV_UIFateContent* windowContent();  // null once the window is closed

    ZV_UIFateCell* addCell(const Point& at);
    ZV_UIFateCell* touchedCell(Object* data) const;
    // Each entry names its cell under `placeKey`. The other cells are emptied, those beyond `openCells` sealed.
    void showStones(Dictionary* entries, const char* placeKey, int openCells);

private:
    ZVDataObject* cell_allowDrag(Touch* touch, Node* node);
    void cell_dragStart(ZVDataObject* drag);
    void cell_dragDone(ZVDataObject* drag);
    void cell_dragEnd(ZVDataObject* drag);

    const e_DragDropType area_;
    const int cellTouched_;
    std::vector<ZV_UIFateCell*> cells_;  // children
};

}  // namespace Zelvan
