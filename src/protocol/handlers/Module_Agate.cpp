#include "protocol/Module_Agate.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Agate::procAgate_list(Dictionary* reply) {
    showEntrance(currentHud(), treasureBowlCell, numOf(reply, "count"));
    return forwardReply(reply, {{panel::agate, reply::agate::agate_list}});
}
