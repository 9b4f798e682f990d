// The seal-soul panel: the pack of souls, a page for each role's weapon, and the box in which souls are sold.
#pragma once

#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "features/fate/souls/SoulCell.h"
#include "features/fate/souls/SoulRules.h"

namespace Zelvan {

class RolePages;
class ZV_UISoulEquipmentTemplate;

class ZV_UISoulPlane : public ZVContentPlaneBase, public RolePanel, public AsksServer {
public:
    static constexpr int soulRefreshed = 188;  // under this tag the reroll windows get a soul's new record

    ZV_UISoulPlane();
    ~ZV_UISoulPlane() override;
    static ZV_UISoulPlane* current();  // null when it isn't open

    int shownRole() override;
    void showRole(int playerRoleId) override;

    // The lines of this soul have changed: it is fetched again.
    void resetSoulSuccess(int playerSoulId);

    // For the weapons' pages.
    SoulCell* cellForRemoved() const;  // the first empty one of the pack, else the last
    void moveSoul(SoulCell* source, SoulCell* target, int weapon);

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void ZVOnDbTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    using Page = ZV_UISoulEquipmentTemplate;

    void addPages();
    void addPack();
    void addSellBox();
    SoulCell* packCell(int number) const;  // null outside 1 to 16
    SoulCell* cellShowing(int playerSoulId) const;
    Page* pageOf(int playerRoleId) const;
    Page* shownPage() const;

    void reloadPack();
    void reloadWeapon(int playerRoleId);
    void onEquipmentFlipEvent(Page* page, Dictionary* role);

    void dragDropHandler(ZVDataObject* drag);
    void dragOverHandler(ZVDataObject* drag);
    void dragLeaveHandler(ZVDataObject* drag);
    void swapOBJDataHandler(ZV_UIEasyDragDrop* cell);
    void lightSellBox(bool isLit);
    void onDBTouchSoul(SoulCell* cell);
    void doWearSoul(SoulCell* source, SoulCell* target);
    void doSellSoul(SoulCell* cell);
    void blockDoSellSoul(SoulCell* cell, int soulId);
    void async_handle_move(Dictionary* reply);
    void async_handle_sale(Dictionary* reply);
    void moveFromTip(Dictionary* wish);

    void async_handle_pack(Dictionary* souls);
    void async_handle_role_list(Dictionary* roles);
    void async_handle_weapon(Dictionary* reply);
    void refreshSoulInfoByReset(Dictionary* souls);

    std::array<SoulCell*, soulPackCells> pack_{};  // children
    ZV_UIEasyDragDrop* sellBox_ = nullptr;
    Ref<RolePages> roles_;
    int firstRole_ = 0;

    bool awaitsRoles_ = true;
};

}  // namespace Zelvan
