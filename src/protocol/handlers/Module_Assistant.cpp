#include "protocol/Module_Assistant.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "game/DailyAwards.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Assistant::procInfo(Dictionary* reply) {
    if (auto* awards = DailyAwards::_instance())
        awards->check_can_receive_award(numOf(reply, "complete_number"), reply);
    return forwardReply(reply, {{panel::activityBoard, reply::assistant::info}});
}

int Module_Assistant::procComplete_number(Dictionary* push) {
    if (auto* awards = DailyAwards::_instance())
        awards->check_can_receive_award(numOf(push, "complete_number"), nullptr);
    return forwardReply(push, {{panel::activityBoard, reply::assistant::complete_number}});
}
