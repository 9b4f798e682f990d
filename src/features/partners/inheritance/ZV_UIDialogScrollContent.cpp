#include "features/partners/inheritance/ZV_UIDialogScrollContent.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/partners/inheritance/ZV_UIInherit.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr int rowTouched = 10;
constexpr float rowHeight = 52;
}  // namespace

void ZV_UIDialogScrollContent::showRoles(Dictionary* roles, int giver) {
    if (std::exchange(filled_, true)) return;
    for (int row = 0; const Entry& role : entriesOf(roles))
        if (numOf(role.value, "player_role_id") != giver)
            updateCellInfoPanelName(role.value, top - rowHeight * float(row++));
}

void ZV_UIDialogScrollContent::updateCellInfoPanelName(Object* role, float y) {
    ZVButton* row = place(blankButton({width, rowHeight}, this, rowTouched, role), topLeft, 0, y, this);
    place(picture("ui_changeattackitem_common", "弹出框线.png"), bottomLeft, 0, 0, row);
    const std::string job = textOf(roleRow(numOf(role, "role_id")), "job_name");
    for (int column = 0; const std::string& text : {textOf(role, "role_name"), textOf(role, "level"), job})
        place(label(text), center, columnWidth * (float(column++) + 0.5f), rowHeight / 2, row);
}

void ZV_UIDialogScrollContent::ZVOnTouch(Object* role, int tag) {
    auto* inheritance = openPanel<ZV_UIInherit>(panel::inherit);
    if (tag == rowTouched && inheritance) inheritance->chooseReceiver(numOf(role, "player_role_id"));
}

}  // namespace Zelvan
