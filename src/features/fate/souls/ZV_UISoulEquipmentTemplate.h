// A page of the soul panel: one role's weapon with its six sockets. Its picture grows as they are filled.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/fate/souls/SoulRules.h"

namespace Zelvan {

class SoulCell;
class ZVDataObject;
class ZV_UIEasyDragDrop;
class ZV_UITextSprite;

class ZV_UISoulEquipmentTemplate : public ZVContentPlaneBase {
public:
    void showRole(Dictionary* role);
    void showWeapon(Dictionary* reply);
    void forgetWeapon();

    bool isTold() const { return isTold_; }          // whether the weapon is known
    int getPlayerItemId() const { return weapon_; }  // 0: the role wears none
    SoulCell* socket(int number) const;              // null outside 1 to 6

    void onDBTouchSoul(SoulCell* socket);  // its soul goes to the pack

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void ZVOnDbTouch(Object* data, int tag) override;

private:
    bool hasPicture(int position) const;
    void refreshPictures(bool animate);
    void setItemResourceByPosition(int position, bool animate);
    void removeItemResourceByPosition(int position);

    void dragDropHandler(ZVDataObject* drag);
    void swapOBJDataHandler(ZV_UIEasyDragDrop* cell);
    void doRemoveSoul(SoulCell* socket, SoulCell* packCell);

    ZV_UITextSprite* title_ = nullptr;  // children
    ZVUIBase* pictures_ = nullptr;      // its children are tagged by position
    std::array<SoulCell*, weaponSockets> sockets_{};
    int job_ = 0, weapon_ = 0;
    bool isTold_ = false;
};

}  // namespace Zelvan
