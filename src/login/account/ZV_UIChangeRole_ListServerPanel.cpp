#include "login/account/ZV_UIChangeRole_ListServerPanel.h"

#include "UI/Build.h"
#include "core/Text.h"
#include "core/Values.h"
#include "login/servers/ServerPieces.h"

namespace Zelvan {

ZVUIBase* serverPlate(const std::string& text) {
    ZVUIBase* plate = picture("ui_syssetting_common", "服务器选择底.png");
    place(label(text), center, plate->getWidth() / 2, plate->getHeight() / 2, plate);
    return plate;
}

ZV_UIChangeRole_ListServerPanel::ZV_UIChangeRole_ListServerPanel() {
    setContentSize({serverGrid::width, 160});
}

void ZV_UIChangeRole_ListServerPanel::updateWithServerList(const Servers& servers) {
    using namespace serverGrid;
    removeAllChildren();
    setHeight(float(rowsFor(int(servers.size()))) * rowHeight + 20);
    for (int i = 0; const auto& server : servers) {
        const std::string text =
            formatText("%s%d", textOf(server.get(), "server_name").c_str(), roleCount(server.get()));
        const Point at = gridPlace(i++, columns, {columnMiddle(0), getHeight()}, {columnWidth, -rowHeight});
        place(serverPlate(text), center, at.x, at.y, this);
    }
}

}  // namespace Zelvan
