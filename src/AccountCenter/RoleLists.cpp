/*
 * Searches the tree of servers, each with its roles under "uuids". A missing array counts as
 * empty, and only dropNamelessRoles() changes the list it is given.
 */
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

bool hasName(Object* role) {
    return !textOf(role, "character_name").empty();
}

void dropNamelessRoles(Dictionary* list) {
    const Array* servers = arrayOf(list, "servers");
    if (!servers) return;
    for (Object* server : *servers) {
        Array* roles = arrayOf(server, "uuids");
        // Runs backwards, so that a removal doesn't shift the roles still to be looked at.
        for (int i = roles ? roles->count() : 0; i-- > 0;)
            if (!hasName(roles->at(i))) roles->removeAt(i);
    }
}

bool hasRoles(Dictionary* list) {
    return anyOf(arrayOf(list, "servers"), [](Object* server) { return anyOf(arrayOf(server, "uuids"), hasName); });
}

Dictionary* findRole(Dictionary* list, const std::string& uuid) {
    Dictionary* found = nullptr;
    // The test also stores its match, and the search stops there. The result still belongs to the
    // list.
    const auto isIt = [&](Object* role) { return textOf(role, "uuid") == uuid && (found = dictOf(role)); };
    anyOf(arrayOf(list, "servers"), [&](Object* server) { return anyOf(arrayOf(server, "uuids"), isIt); });
    return found;
}

std::string firstRoleOfFirstServer(Dictionary* list) {
    const Array* servers = arrayOf(list, "servers");
    const Array* roles = servers ? arrayOf(servers->first(), "uuids") : nullptr;
    if (!roles) return "";
    // The first role with a name wins; when none has one, the first identity is taken.
    const auto made = std::ranges::find_if(*roles, hasName);
    return textOf(made == roles->end() ? roles->first() : *made, "uuid");
}

}  // namespace Zelvan
