#include "protocol/Module_Inherit.h"

#include "UI/ContentTypes.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Inherit::procRole_list(Dictionary* reply) {
    return forwardToOpen(reply, {panel::inheritDialog, 374}, {panel::inherit, 374});
}
