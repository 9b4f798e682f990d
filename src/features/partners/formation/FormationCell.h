// A cell of the formation panel with the head of the role in it: a seat on the bench, or one of the nine places.
#pragma once

#include "UI/drag/ZV_UIDragDropObject.h"
#include "features/partners/formation/FormationRules.h"

namespace Zelvan {

class FormationCell : public ZV_UIDragDropObject {
public:
    static constexpr int onBench = 0;

    // Places count from 1, as "grid_type_id" does, and are sealed until a role, or nobody, is shown in them.
    FormationCell(int place, float size, float headSize);

    int getPlace() const { return place_; }
    int getPlayerRoleId() const { return spot_.playerRoleId; }
    int getRoleId() const { return roleId_; }  // 0: nobody, or one whom no role list has named
    const FormationSpot& getSpot() const { return spot_; }

    void showRole(int playerRoleId);  // 0: nobody
    void showSeal();
    void setLifted(bool lifted);      // the head is under the finger
    ZVUIBase* makeDragImage() const;  // null without a head

private:
    const int place_;
    const float headSize_;
    FormationSpot spot_;
    int roleId_ = 0;
    ZVUIBase *frame_, *holder_, *head_ = nullptr;  // children; the head stands in the holder
};

}  // namespace Zelvan
