#include "protocol/Module_Send_flower.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Send_flower::procPlayer_send_flower_info(Dictionary* reply) {
    const int result = showResult(reply, {{1, "对方功能未开启"}});
    if (result != 0 && result != 2) return 1;
    constexpr int tag = reply::send_flower::player_send_flower_info;
    return forwardReply(reply, {{panel::flower, tag}, {panel::flowerRecord, tag}});
}
