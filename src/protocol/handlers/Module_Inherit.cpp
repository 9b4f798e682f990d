/*
 * Offers the role list to the inherit dialog and the inherit window under one tag.
 */
#include "protocol/Module_Inherit.h"

#include "UI/ContentTypes.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Inherit::procRole_list(Dictionary* reply) {
    constexpr int tag = reply::inherit::role_list;
    return forwardToOpen(reply, {panel::inheritDialog, tag}, {panel::inherit, tag});
}
