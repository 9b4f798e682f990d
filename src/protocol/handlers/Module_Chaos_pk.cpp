#include "protocol/Module_Chaos_pk.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Chaos_pk::procGet_chaos_pk_open_time(Dictionary* reply) {
    constexpr int open = 1;
    world()->set(box(numOf(reply, "status") == open), key::activity_flag_chaos_pk);
    if (ActivityStrip* strip = activityStrip()) strip->determine_dailyActivity();
    return forwardReply(reply, {{panel::activityBoard, reply::chaos_pk::get_chaos_pk_open_time}});
}
