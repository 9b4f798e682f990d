#include "features/fate/stones/ZV_UIFateRolePage.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/fate/stones/ZV_UIFateContent.h"
#include "game/RolePictures.h"
#include "protocol/Module_Fate.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
constexpr int slotTouched = 1;
// From the left, clockwise.
constexpr Point slotCentres[] = {{42, 204},  {90, 318}, {202, 366}, {316, 318},
                                 {364, 204}, {316, 90}, {202, 42},  {90, 90}};
}  // namespace

ZV_UIFateRolePage::ZV_UIFateRolePage() : FateCellPanel(dragKind::fateRole, slotTouched) {}

void ZV_UIFateRolePage::config() {
    FateCellPanel::config();
    setConstants({{"role_y", 106}});
}

void ZV_UIFateRolePage::loadUIFace() {
    setBackground("ui_fatebag", "命格_人物栏背景.png");
    buildRoleCells();
}

void ZV_UIFateRolePage::buildRoleCells() {
    for (const Point& centre : slotCentres) addCell(centre);
}

void ZV_UIFateRolePage::setRole(int playerRoleId) {
    if (figure_ || playerRoleId == 0) return;
    const int roleId = worldNum(key::roleOfPlayerRole(playerRoleId).c_str());
    figure_ = place(roleFigure(playerRoleId, roleId), bottomCenter, getContentSize().width / 2,
                    getFloatConfig("role_y"), this, layer::background);
}

void ZV_UIFateRolePage::setFateList(Dictionary* list, int canWearNumber) {
    showStones(list, "position", canWearNumber);
}

void ZV_UIFateRolePage::ZVOnDbTouch(Object* data, int tag) {
    if (awaits(this, reply::fate::get_bag_list)) return;
    ZV_UIFateContent* content = windowContent();
    ZV_UIFateCell* slot = touchedCell(data);
    if (tag != slotTouched || !slot || !content || content->isMerging()) return;
    ZV_UIFateCell* free = content->any_empty_cell();
    if (!free) return showHint("命格背包格子已满");
    content->wear_off_fate(slot, free);
}

}  // namespace Zelvan
