// The bench and the nine places of the formation. A drop is shown at once; when the server refuses it, everything is
// fetched again.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <vector>

namespace Zelvan {

class FormationCell;
class ZVDataObject;

class ZV_UIDeployContent : public ZVContentPlaneBase {
public:
    ZV_UIDeployContent();

    void requestList();

    void config() override;
    void loadUIFace() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    FormationCell* addCell(int place, float size, float headSize);
    FormationCell* emptyRoleCell() const;
    void reorder_role_list();

    ZVDataObject* cell_allowDrag(Touch* touch, Node* cell);
    void cell_dragStart(ZVDataObject* drag);
    void cell_dragDone(ZVDataObject* drag);
    void cell_dragEnd(ZVDataObject* drag);
    void event_move(FormationCell* from, FormationCell* to);

    void async_handle_list(Dictionary* reply);
    void showBench(Dictionary* roles);
    void showPlaces(Dictionary* places);
    void async_handle_move(int result);

    std::vector<FormationCell*> bench_, places_;  // children; the bench in the order shown
    int dragged_ = 0;                             // player-role id
};

}  // namespace Zelvan
