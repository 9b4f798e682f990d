#include "login/servers/ServerRolePanel.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/lists/ZVScroll.h"
#include "login/servers/ServerRoleScrollTemplate.h"

namespace Zelvan {

ServerRolePanel::ServerRolePanel(const Size& size) {
    setContentSize(size);
    ZVScroll* scroll = place(ZVScroll::object(), topCenter, size.width / 2, size.height, this);
    scroll->setFlipV(true);
    scroll->setFlipMargin(0);
    scroll->setContentSize(size);
    page_ = dynamic_cast<ServerRoleScrollTemplate*>(scroll->addContentTemplate(panel::serverRoleScrollTemplate));
}

void ServerRolePanel::update(const Servers& servers) {
    if (page_) page_->update(servers);
}

}  // namespace Zelvan
