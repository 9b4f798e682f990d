// The page of servers and roles in a view that scrolls.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "login/servers/ServerChoice.h"

namespace Zelvan {

class ServerRoleScrollTemplate;

class ServerRolePanel : public ZVContentPlaneBase {
public:
    explicit ServerRolePanel(const Size& size);

    void update(const Servers& servers);
    ServerRoleScrollTemplate* getPage() const { return page_; }

private:
    ServerRoleScrollTemplate* page_;
};

}  // namespace Zelvan
