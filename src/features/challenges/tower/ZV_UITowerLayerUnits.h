// The tower's ladder: a realm's floors and the turn above them as a zigzag of stairs, and the figure that climbs it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;
class ZVRoleSprite;

class ZV_UITowerLayerUnits : public ZVContentPlaneBase {
public:
    void moveRoleTo(int floor, bool instant);  // nothing for a floor that there isn't
    bool isRoleWalking() const;
    int getFloor() const { return floor_; }  // where the figure is or goes to; 0 until the next realm is known

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void asyncThreadCallBack(Object* data) override;  // turns to the next realm

private:
    void addUnit(int floor, bool isRight, float y);
    void addRole();

    void onTouchUnit();

    void lockFloors();
    void resetScrolling();
    void checkNextRoll(const ZVButton* unit, bool instant);
    void roleMovedCallBack(ZVButton* unit);

    std::vector<ZVButton*> units_;  // children, the first floor first
    ZVRoleSprite* role_ = nullptr;  // child, if the player's look is known

    int floor_ = 0, nextScrollFloor_ = 0;
    float scrollBaseY_ = 0;  // what the last step has brought to the window's bottom
};

}  // namespace Zelvan
