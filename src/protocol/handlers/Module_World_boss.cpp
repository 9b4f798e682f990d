/*
 * Turns the server's boss list into world flags for two bosses and one for either of them, then
 * refreshes the activity strip and the activity board.
 */
#include "protocol/Module_World_boss.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_World_boss::procGet_world_boss_list(Dictionary* reply) {
    enum { running = 1, aboutToStart = 4 };
    enum { qingtianmu = 1, chiyanshou = 2 };
    // Indexed by boss id, so index 0 stays unused. The id check below keeps writes in range, as an
    // id of 3 would lie past the end. A boss missing from the list counts as closed.
    bool isOpen[3] = {};
    for (const Entry& boss : entriesOf(dictOf(reply, "boss_list"))) {
        const int status = numOf(boss.value, "status"), id = numOf(boss.value, "world_boss_id");
        if ((status == running || status == aboutToStart) && (id == qingtianmu || id == chiyanshou)) isOpen[id] = true;
    }
    world()->set(box(isOpen[chiyanshou]), key::activity_flag_world_boss_chiyanshou);
    world()->set(box(isOpen[qingtianmu]), key::activity_flag_world_boss_qingtianmu);
    world()->set(box(isOpen[chiyanshou] || isOpen[qingtianmu]), key::activity_flag_world_boss);
    // Comes after the flags, so they are up to date when the strip works out the day's activities.
    if (activityStrip()) activityStrip()->determine_dailyActivity();
    return forwardReply(reply, {{panel::activityBoard, reply::world_boss::get_world_boss_list}});
}
