// The fate window: the bar of the role panels over the roles' slots and the bag of fate stones.
#pragma once

#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "features/fate/stones/FateTables.h"

#include <set>

namespace Zelvan {

class ZV_UIFateCell;
class ZV_UIFateContent;
class ZV_UIFateNavBar;

class ZV_UIFateBag : public ZVContentPlaneBase, public RolePanel, public AsksServer {
public:
    static constexpr char returnsToInn[] = "return_to_shop";  // a property: closing leads back there

    ZV_UIFateBag();

    ZV_UIFateContent* getContent() const { return content_; }
    int shownRole() override;
    void showRole(int playerRoleId) override;

    // Asks what the heaven stones among these have activated.
    void get_tian_fate_info(const std::vector<ZV_UIFateCell*>& cells);

    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void asyncProcessData(Dictionary* reply, int tag) override;
    void onExit() override;

private:
    void async_handle_get_tian_fate_info(Dictionary* reply);

    FateTables tables_;
    ZV_UIFateNavBar* const bar_;  // children
    ZV_UIFateContent* const content_;
    std::set<int> heavenStonesAsked_;
};

}  // namespace Zelvan
