// The player's roles, five a page, to choose one from. Who opens the list says under which bar it stands and to which
// panel it leads (game/bag/RoleList.h).
#pragma once

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "game/bag/RoleList.h"

namespace Zelvan {

class PagedList;
class ZVFlipPlane;
class ZV_UIRoleListContentTemplate;

class ZV_UIRoleList : public ZVContentPlaneBase, public RoleList, public AsksServer {
public:
    ZV_UIRoleList();
    ~ZV_UIRoleList() override;

    Array* getRoleListData() const override { return roles_.get(); }
    bool getShowDujie() const { return showsStates_; }
    void onTouchRole(Dictionary* role);

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addTopBarContent();
    void addFlipContent();
    void fillPage(ZVContentPlaneBase* page, int first, int count);
    ZV_UIRoleListContentTemplate* pageAt(int number) const;
    ZVContentPlaneBase* pageFor(int playerRoleId) const;
    void showPlayersPoints(Dictionary* state);
    void async_handle_roles(Dictionary* roles);

    Ref<Array> roles_;
    Ref<PagedList> list_;
    int barType_ = panel::none, rolePanel_ = panel::roleBag;
    bool showsStates_ = false;

    // Children.
    ZVContentPlaneBase* topBar_ = nullptr;
    ZVFlipPlane* pages_ = nullptr;
};

}  // namespace Zelvan
