#include "protocol/Module_Send_flower.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Send_flower::procPlayer_send_flower_info(Dictionary* reply) {
    constexpr int closed = 1;
    const int result = showResult(reply, {{closed, "对方功能未开启"}});
    if (result == closed)
        for (const int window : {panel::flower, panel::flowerRecord}) closePanel(window);  // it has nothing to show
    if (result != 0 && result != 2) return 1;
    constexpr int tag = reply::send_flower::player_send_flower_info;
    return forwardReply(reply, {{panel::flower, tag}, {panel::flowerRecord, tag}});
}
