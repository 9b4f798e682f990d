// The page of one role in the role bag: his figure, his attributes and the six pieces that he wears.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/bag/window/RoleLines.h"
#include "game/bag/Cells.h"

#include <array>
#include <map>

namespace Zelvan {

class ZVButton;
class ZVProgressBar;
class ZVRoleSprite;
class ZV_UILink;

class ZV_UIRoleBagLeftContentTemplate : public ZVContentPlaneBase {
public:
    ~ZV_UIRoleBagLeftContentTemplate() override;

    void showRole(Dictionary* role);
    void showRecord();  // it has changed
    // Likewise only the first list counts, unless it is forced.
    void setRoleEq(Dictionary* worn, bool force);
    bool knowsEquipment() const { return hasEquipment_; }

    void refreshUpgradeEquipStatus();  // the marks on pieces that a reel can improve

    ItemCell* getRoleEqGridWithPosition(int position) const;
    bool checkEqWearCondition(Dictionary* row, int position) const;
    void doRemovePlayerRoleEQ(int position);  // into any grid of the bag

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void ZVOnDbTouch(Object* data, int tag) override;

private:
    struct Slot {
        ItemCell* cell;
        ZVButton* upgradeMark;
    };

    void addSlot(int position, const Point& middle);
    void addExperienceBar();
    void addLines();
    void setRoleStyle();
    void showExperience();
    void showLine(LeftContentInfoTag_ line, const std::string& value);
    void showClothes(int itemId);
    Dictionary* upgradeOf(const ItemCell* cell) const;
    int roleId() const;  // the player's own, "player_role_id"
    bool isMainRole() const;

    void onTouchShowTip(ItemCell* cell);
    void onDBRemoveEqTouch(ItemCell* cell);
    void onEQUpgradeWithReel(const ItemCell* cell);
    void onTouchInherit();
    void event_stunt();
    void roleEQDragDropHandler(ZVDataObject* drag);
    void changeEQGride(ItemCell* cell);

    Ref<Dictionary> role_;  // the latest record
    bool hasEquipment_ = false;

    // Children.
    std::map<int, Slot> slots_;
    std::array<ZV_UILink*, roleLines> lines_{};
    ZVUIBase* weaponGround_ = nullptr;
    ZVProgressBar* experienceBar_ = nullptr;
    Label *level_ = nullptr, *experience_ = nullptr;
    ZVRoleSprite* figure_ = nullptr;
    ZVButton* inheritButton_ = nullptr;
};

}  // namespace Zelvan
