#include "AccountCenter/RoleLists.h"

#include "core/Values.h"
#include "engine/objects/Array.h"

#include <algorithm>

namespace Zelvan {

bool hasRoles(Dictionary* list) {
    const Array* servers = arrayOf(list, "servers");
    return servers && std::any_of(servers->begin(), servers->end(), [](Object* server) {
               const Array* roles = arrayOf(server, "uuids");
               return roles && roles->count() > 0;
           });
}

std::string firstRoleOfFirstServer(Dictionary* list) {
    const Array* servers = arrayOf(list, "servers");
    const Array* roles = servers ? arrayOf(servers->first(), "uuids") : nullptr;
    return roles ? textOf(roles->first(), "uuid") : "";
}

}  // namespace Zelvan
