/*
 * Passes flower information on to the flower window and its record window.
 */
#include "protocol/Module_Send_flower.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Send_flower::procPlayer_send_flower_info(Dictionary* reply) {
    constexpr int lastKnown = 2;
    // Results up to 2 go on; a 3 ends here, and neither window hears of it.
    if (numOf(reply, "result") > lastKnown) return 1;
    constexpr int tag = reply::send_flower::player_send_flower_info;
    return forwardReply(reply, {{panel::flower, tag}, {panel::flowerRecord, tag}});
}
