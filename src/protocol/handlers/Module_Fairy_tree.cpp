/*
 * Passes the answer about the fairy tree to the farmland window or, without that window, asks for
 * the tree's info when "open" is 0.
 */
#include "protocol/Module_Fairy_tree.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Fairy_tree::procIs_fairy_tree_open(Dictionary* reply) {
    if (findPanel(panel::farmland))
        return forwardReply(reply, {{panel::farmland, reply::fairy_tree::is_fairy_tree_open}});
    if (numOf(reply, "open") == 0) sendGet_fairy_tree_info();
    return 1;
}
