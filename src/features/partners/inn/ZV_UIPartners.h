// The inn: the partners who may be recruited, three to a page.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"

#include <vector>

namespace Zelvan {

class PagedList;
class ZV_UIIndicator;
class ZV_UIPartnerPanel;
class ZV_UIPartnersTopBar;

class ZV_UIPartners : public ZVContentPlaneBase, public AsksServer {
public:
    static constexpr char joinedMark[] = "has_joined";  // in the entry of one who has been invited here

    ZV_UIPartners();
    ~ZV_UIPartners() override;

    // The highest fame level first, equals as the server lists them.
    static std::vector<Ref<Object>> sortRoleByFameLevel(Dictionary* partners);
    void invite(ZV_UIPartnerPanel* card);

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void onExit() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void updatePartersInfo(ZVContentPlaneBase* page, int first, int count);
    void async_handle_partners_list(Dictionary* reply);
    void async_handle_partners_invite(Dictionary* reply);

    ZV_UIPartnersTopBar* bar_ = nullptr;  // children
    ZV_UIIndicator* dots_ = nullptr;
    Ref<PagedList> pages_;
    std::vector<Ref<Object>> partners_;
    int roles_ = 0, mostRoles_ = 0;
};

}  // namespace Zelvan
