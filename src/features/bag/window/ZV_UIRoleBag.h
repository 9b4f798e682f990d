// Roles and bag: one role at a time on the left, and on the right the bag, or in its place training or elixirs. The
// replies to all of them come here.
#pragma once

#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "game/bag/BagView.h"
#include "game/bag/RoleBag.h"

#include <map>
#include <set>

namespace Zelvan {

class RolePages;
class ZVButton;
class ZV_UIRoleBagLeftContentTemplate;

class ZV_UIRoleBag : public ZVContentPlaneBase, public RolePanel, public RoleBag, public AsksServer {
public:
    ZV_UIRoleBag();
    ~ZV_UIRoleBag() override;
    static ZV_UIRoleBag* current();  // also when it is hidden behind another tab; null when it is not open

    // The role on show.
    int getCurrentPlayerRoleId() const;
    int getCurrentPlayerRoleJobId() const;
    int getCurrentPlayerRoleLevel() const;
    std::string getCurrentPlayerRoleName() const;
    int shownRole() override { return getCurrentPlayerRoleId(); }
    void showRole(int playerRoleId) override;
    void onRoleFlipEvent();  // draws it again

    // For the windows that change a role ...
    void refreshRoleInfoByTraining(int playerRoleId, int strength, int agile, int intellect);  // by so much
    void reloadEquipment(int playerRoleId);
    void add_delay_refresh_eq(int playerRoleId);  // the same, when he next comes on show
    // ... or the bag.
    void applyChangedGrids(Object* list) { bag_->applyChangedGrids(list); }
    void backpack_grid_update(Object* list);  // and reloads the equipment on show

    void askElixirGain(int itemId, int playerRoleId);  // of one that was taken; the role's attribute then rises by it

    // For its pages.
    void wear(ItemCell* cell, ItemCell* slot) override;
    void wearOrUse(ItemCell* cell) override;
    void takeOff(int playerRoleId, ItemCell* slot, ItemCell* cell);  // null: the server chooses the cell
    // What a reel in the bag would make of this piece, if a role of that level could wear it; else null.
    Dictionary* getEQUpgradeInfoWithEQItemId(int itemId, int roleLevel) const;

    void onTouchLeft() override;

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void onExit() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    using RolePage = ZV_UIRoleBagLeftContentTemplate;

    void addRoleSide(float x);
    void addBagSide();
    void updateRolePlane();
    void showRolePage(RolePage* page, Dictionary* role);
    void refreshView();
    void showOnTheRight(const ZVContentPlaneBase* view);
    ZVContentPlaneBase* addInPlaceOfBag(ZVContentPlaneBase* view);
    Dictionary* currentRole() const;
    RolePage* pageOf(int playerRoleId) const;
    ItemCell* askedSlot() const;  // which the answered request is about

    void onTouchLeaveTeam();
    void onTouchTraining();
    void onTouchElixir();
    void onTouchProps();

    void async_handle_equipment(Dictionary* reply);
    void async_handle_reel_needs(Dictionary* reply);
    void async_handle_wear(Dictionary* reply);
    void async_handle_take_off(Dictionary* reply);
    void async_handle_leave(Dictionary* reply);
    void async_handle_elixir(Dictionary* reply);
    void async_handle_elixir_gain(Dictionary* reply);
    void doubleTouchRemoveEq(ItemCell* slot, Dictionary* changedGrids);

    Ref<RolePages> roles_;
    Ref<BagView> bag_;
    int firstRole_ = -1;                        // until the list has come
    std::map<int, Ref<Dictionary>> reelNeeds_;  // by the item that the reel needs
    std::set<int> staleEquipment_;              // roles whose pieces are to be asked for

    // Children.
    ZVFlipPlane* bagPages_ = nullptr;
    ZV_UIIndicator* dots_ = nullptr;
    ZVContentPlaneBase *training_ = nullptr, *elixirs_ = nullptr;  // once they were asked for
    ZVButton *leaveButton_ = nullptr, *flowerButton_ = nullptr, *trainingButton_ = nullptr, *elixirButton_ = nullptr;
    ZVButton *shopButton_ = nullptr, *tidyButton_ = nullptr;
};

}  // namespace Zelvan
