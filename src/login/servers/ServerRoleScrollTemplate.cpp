#include "login/servers/ServerRoleScrollTemplate.h"

#include "UI/Build.h"
#include "UI/lists/ZVScroll.h"
#include "login/servers/RoleListPanel.h"
#include "login/servers/ServerListPanel.h"

namespace Zelvan {

namespace {
ZVScroll* scrollAround(Node* node) {
    while (node && !dynamic_cast<ZVScroll*>(node)) node = node->getParent();
    return static_cast<ZVScroll*>(node);
}
}  // namespace

void ServerRoleScrollTemplate::loadUIFace() {
    serverList_ = place(autoreleased(new ServerListPanel), bottomCenter, 0, 0, this);
    serverList_->bindServerTouched([this](const std::string& serverId) { onServerTouched(serverId); });
    roleList_ = place(autoreleased(new RoleListPanel), bottomCenter, 0, 0, this);
}

void ServerRoleScrollTemplate::update(const Servers& servers) {
    if (servers.empty()) return;
    choice_ = ServerChoice(servers);
    layOut();
}

void ServerRoleScrollTemplate::layOut() {
    roleList_->updateWithServerDetail(choice_.recent().front().get());
    const float width = getContentSize().width;
    const float height = serverList_->updateOtherServerList(choice_, roleList_->getHeight());
    serverList_->setPosition(width / 2, 0);
    roleList_->setPosition(width / 2, serverList_->getHeight());

    if (ZVScroll* scroll = scrollAround(this)) {
        scroll->refreshCurrentContentTemplateSize({width, height});
        scroll->gotoVTop(0);
    }
}

void ServerRoleScrollTemplate::onServerTouched(const std::string& serverId) {
    if (choice_.leadsToCreation(serverId)) return roleList_->createRoleAtServer(serverId);
    choice_.select(serverId);
    layOut();
}

}  // namespace Zelvan
