#include "game/JobChange.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

void handle_notify_player_change_library_job(Dictionary* push) {
    const int player = numOf(push, "player_id"), roleId = numOf(push, "new_role_id");
    if (ZVRoleSprite* figure = roleById(player)) {
        figure->changeRoleID(roleId);
        figure->showNewLook();
    }
    if (player != worldNum(key::main_player_id)) return;

    keepOwnLook("rold_id", box(roleId));
    world()->set(box(roleId), key::player_main_role_id);
    if (auto* library = openPanel<LibraryPanel>(panel::library)) {
        library->set_skill_all();
        library->refresh_skill_cur();
        library->set_main_role(roleId);
    }
}

}  // namespace Zelvan
