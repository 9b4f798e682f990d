#include "login/account/ZV_UIChangeRoleScrollTemplate.h"

#include "UI/Build.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "login/account/ZV_UIChangeRole_ListRolePanel.h"
#include "login/account/ZV_UIChangeRole_ListServerPanel.h"

#include <ranges>

namespace Zelvan {

void ZV_UIChangeRoleScrollTemplate::setDialogInfo(ZV_DLG_INFO* info) {
    given_ = serversOf(arrayOf(info->getAppendData(), "servers"));
}

void ZV_UIChangeRoleScrollTemplate::loadUIFace() {
    setAnchorPoint(bottomLeft);
    setContentSize({920, 740});
    upper_ = place(autoreleased(new ZV_UIChangeRole_ListServerPanel), topCenter, 0, 0, this);
    roles_ = place(autoreleased(new ZV_UIChangeRole_ListRolePanel), topCenter, 0, 0, this);
    lower_ = place(autoreleased(new ZV_UIChangeRole_ListServerPanel), topCenter, 0, 0, this);
    if (given_.empty()) return;
    roles_->updateWithServerDetail(given_.front().get());
    update(given_);
}

void ZV_UIChangeRoleScrollTemplate::update(const Servers& servers) {
    if (servers.empty()) return;
    if (servers.size() == 1) return stack({roles_});
    lower_->updateWithServerList(servers);
    stack({roles_, lower_});
}

void ZV_UIChangeRoleScrollTemplate::onServerTouched(const std::string&) {
    stack({upper_, roles_, lower_});
}

void ZV_UIChangeRoleScrollTemplate::stack(const std::vector<ZVUIBase*>& fromTop) {
    float top = 0;
    for (ZVUIBase* list : fromTop | std::views::reverse) {
        top += list->getHeight();
        list->setPosition(getContentSize().width / 2, top);
    }
    setPosition(0, 0);
}

}  // namespace Zelvan
