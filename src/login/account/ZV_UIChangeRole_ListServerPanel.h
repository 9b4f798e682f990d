// Servers in a grid, each with the number of the account's roles there. They take no touches.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "login/servers/ServerChoice.h"

namespace Zelvan {

class ZV_UIChangeRole_ListServerPanel : public ZVContentPlaneBase {
public:
    ZV_UIChangeRole_ListServerPanel();

    void updateWithServerList(const Servers& servers);  // sets the height
};

// A server's plate with these words on it.
ZVUIBase* serverPlate(const std::string& text);

}  // namespace Zelvan
