#include "login/account/ZV_UIChangeRole_ListRolePanel.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "core/Text.h"
#include "core/Values.h"
#include "login/account/ZV_UIChangeRole_ListServerPanel.h"
#include "login/servers/RoleCell.h"
#include "login/servers/ServerPieces.h"

namespace Zelvan {

namespace {
constexpr int columns = 4;
constexpr float rowHeight = 110, headerHeight = 44, margin = 20;
}  // namespace

ZV_UIChangeRole_ListRolePanel::ZV_UIChangeRole_ListRolePanel() {
    setContentSize({serverGrid::width, 160});
}

void ZV_UIChangeRole_ListRolePanel::updateWithServerDetail(Object* server) {
    removeAllChildren();
    const int roles = roleCount(server);
    setHeight(float(roles / columns + 1) * rowHeight + headerHeight + 2 * margin);
    place(createServerLabel(textOf(server, "server_name"), roles), topLeft, margin, getHeight(), this);

    const Point first(margin, getHeight() - headerHeight - rowHeight), step(serverGrid::width / columns, -rowHeight);
    place(RoleCell::newRoleButton("ui_rolebag_common", "添加新角色", 30), bottomLeft, first.x, first.y, this);
    for (int i = 0; i < roles; ++i) {
        const Point at = gridPlace(i + 1, columns, first, step);
        place(createRolePanel(arrayOf(server, "uuids")->at(i)), bottomLeft, at.x, at.y, this);
    }
}

ZVUIBase* ZV_UIChangeRole_ListRolePanel::createServerLabel(const std::string& name, int roles) {
    ZVUIBase* plate = serverPlate(formatText("%s(%d)", name.c_str(), roles));
    place(picture("ui_syssetting_common", "服务器选择线.png"), centerLeft, plate->getWidth() + margin,
          plate->getHeight() / 2, plate);
    plate->setHeight(headerHeight);
    return plate;
}

ZVUIBase* ZV_UIChangeRole_ListRolePanel::createRolePanel(Object* role) {
    return RoleCell::create(textOf(role, "character_name"), textOf(role, "uuid"),
                            std::to_string(numOf(role, "character_level")), numOf(role, "character_face_id"), nullptr,
                            0);
}

}  // namespace Zelvan
