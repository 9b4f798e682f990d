#include "protocol/Module_Agate.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "protocol/MainScreen.h"
#include "protocol/Module_Player.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Agate::procAgate_list(Dictionary* reply) {
    showEntrance(currentHud(), treasureBowlCell, numOf(reply, "count"));
    return forwardReply(reply, {{panel::agate, reply::agate::agate_list}});
}

int Module_Agate::procAgate_use(Dictionary* reply) {
    forwardReply(reply, {{panel::agate, reply::agate::agate_use}});
    if (numOf(reply, "result") != 0) return 1;
    // The strip and the assistant show what is left, also when the window was closed meanwhile.
    sendAgate_list();
    Module_Player::_instance()->sendGet_game_assistant_info();
    return 1;
}
