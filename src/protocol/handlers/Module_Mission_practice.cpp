#include "protocol/Module_Mission_practice.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "protocol/Replies.h"

using namespace Zelvan;

// A sweep that has lost its window, as with the connection, would spend stamina unseen.
int Module_Mission_practice::procNotify(Dictionary* push) {
    if (!findPanel(panel::normalMissionPractice)) sendCancel_practice();
    return forwardReply(push, {{panel::normalMissionPractice, reply::mission_practice::notify}});
}
