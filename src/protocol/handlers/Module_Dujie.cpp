#include "protocol/Module_Dujie.h"

#include "UI/ContentTypes.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Dujie::procGo_dujie(Dictionary* reply) {
    return forwardToOpen(reply, {panel::duJie, reply::dujie::go_dujie_duJie},
                         {panel::roleList, reply::dujie::go_dujie_roleList});
}
