#include "protocol/Module_Super_sport.h"

#include "UI/ContentTypes.h"
#include "features/chat/ZV_UINotifyGlobal.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Super_sport::procNotify_global(Dictionary* push) {
    forwardReply(push, {{panel::superSport, 216}});
    if (auto* banner = ZV_UINotifyGlobal::_instance()) banner->handle_super_sport_notify_global(push);
    return 1;
}
