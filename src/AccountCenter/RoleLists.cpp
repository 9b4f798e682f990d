#include "AccountCenter/RoleLists.h"

#include "core/Values.h"
#include "engine/Array.h"

#include <algorithm>

namespace Zelvan {

namespace {
const Array* listOf(Object* record, const char* name) {
    Object* list = memberOf(record, name);
    return list ? list->arrayValue() : nullptr;
}
}  // namespace

bool hasRoles(Dictionary* list) {
    const Array* servers = listOf(list, "servers");
    return servers && std::any_of(servers->begin(), servers->end(), [](Object* server) {
        const Array* roles = listOf(server, "uuids");
        return roles && roles->count() > 0;
    });
}

std::string firstRoleOfFirstServer(Dictionary* list) {
    const Array* servers = listOf(list, "servers");
    const Array* roles = servers ? listOf(servers->first(), "uuids") : nullptr;
    return roles ? textOf(roles->first(), "uuid") : "";
}

}  // namespace Zelvan
