#include "AccountCenter/RoleLists.h"

#include "core/Values.h"
#include "engine/objects/Array.h"

#include <algorithm>

namespace Zelvan {

namespace {
template <class Wanted>
bool anyOf(const Array* array, Wanted wanted) {
    return array && std::any_of(array->begin(), array->end(), wanted);
}
}  // namespace

bool hasRoles(Dictionary* list) {
    return anyOf(arrayOf(list, "servers"),
                 [](Object* server) { return anyOf(arrayOf(server, "uuids"), [](Object*) { return true; }); });
}

bool hasRole(Dictionary* list, const std::string& uuid) {
    return anyOf(arrayOf(list, "servers"), [&](Object* server) {
        return anyOf(arrayOf(server, "uuids"), [&](Object* role) { return textOf(role, "uuid") == uuid; });
    });
}

std::string firstRoleOfFirstServer(Dictionary* list) {
    const Array* servers = arrayOf(list, "servers");
    const Array* roles = servers ? arrayOf(servers->first(), "uuids") : nullptr;
    return roles ? textOf(roles->first(), "uuid") : "";
}

}  // namespace Zelvan
