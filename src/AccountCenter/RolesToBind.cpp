/*
 * Keeps the waiting roles as JSON text in the user defaults. Each public function reads the list
 * anew, so what rolesToBind() returns is a copy, and a change to it lasts only once save() has
 * written it. Order carries meaning: the role kept last stands at the end.
 */
#include "AccountCenter/RolesToBind.h"

#include "AccountCenter/RoleLists.h"
#include "core/Files.h"
#include "core/Values.h"
#include "engine/files/JsonValue.h"
#include "engine/files/UserDefaults.h"
#include "engine/objects/Array.h"

#include <algorithm>

namespace Zelvan {

namespace {
// The second names the guest's role that was played last, and was all that older versions kept.
constexpr char allRoles[] = "roles_to_bind", lastRole[] = "role_uuid_to_bind";

Dictionary* findBy(const char* name, const std::string& value, const Array* records) {
    const auto found = std::ranges::find(*records, value, [name](Object* one) { return textOf(one, name); });
    return found == records->end() ? nullptr : dictOf(*found);
}

void save(const Array* roles) {
    JsonValue list(JsonValue::array);
    std::string last;
    for (Object* role : *roles) {
        JsonValue one(JsonValue::object);
        std::string name;
        // Every value is written as text, even times, so readers must go through textOf() or
        // numOf().
        for (auto member = dictOf(role)->begin(); Object* value = member.next(&name);) one.set(name, textOf(value));
        list.append(one);
        // Later roles overwrite earlier ones: with guest's A, user 42's B and guest's C, the
        // result is C. Without a guest's role it stays "", which clears the second key.
        if (textOf(role, "user_id").empty()) last = textOf(role, "uuid");
    }
    UserDefaults::setText(allRoles, list.write());
    UserDefaults::setText(lastRole, last);
    UserDefaults::flush();
}

// The member list of that name, made when it is missing.
Array* listIn(Dictionary* record, const char* name) {
    if (!arrayOf(record, name)) record->set(Array::create(), name);
    return arrayOf(record, name);
}

Dictionary* serverOf(Object* role, Dictionary* list) {
    Array* servers = listIn(list, "servers");
    const std::string id = textOf(role, "server_id");
    // A server already in the list is reused; otherwise one is added with the id and name the role
    // carries.
    if (Dictionary* known = findBy("server_id", id, servers)) return known;
    servers->append(record({{"server_id", box(id)}, {"server_name", memberOf(role, "server_name")}}));
    return dictOf(servers->last());
}
}  // namespace

Array* rolesToBind() {
    Array* roles = arrayOf(jsonToObject(UserDefaults::getText(allRoles)));
    if (!roles) roles = Array::create();
    const std::string last = UserDefaults::getText(lastRole);
    // A uuid known only from the second key joins the list without a "user_id", and so counts as a
    // guest's.
    if (!last.empty() && !findBy("uuid", last, roles)) roles->append(record({{"uuid", box(last)}}));
    return roles;
}

Dictionary* findRoleToBind(const std::string& uuid) {
    return findBy("uuid", uuid, rolesToBind());
}

void keepRoleToBind(Dictionary* role, const std::string& userId) {
    if (textOf(role, "uuid").empty()) return;
    Array* roles = rolesToBind();
    // The reference keeps the record alive between its removal and its return at the end of the
    // list.
    Ref<Dictionary> kept(findBy("uuid", textOf(role, "uuid"), roles));
    if (!kept) kept = record({{"user_id", box(userId)}});
    std::string name;
    // New members replace old ones, but userId above is used only for a new record. A known role
    // keeps its user as long as the given one brings no "user_id".
    for (auto member = role->begin(); Object* value = member.next(&name);) kept->set(value, name);
    roles->remove(kept.get());
    roles->append(kept.get());
    save(roles);
}

void dropRoleToBind(const std::string& uuid) {
    Array* roles = rolesToBind();
    Dictionary* role = findBy("uuid", uuid, roles);
    if (!role) return;
    roles->remove(role);
    save(roles);
}

std::string giveGuestsRolesTo(const std::string& userId) {
    std::string last;
    Array* roles = rolesToBind();
    for (Object* role : *roles) {
        if (!textOf(role, "user_id").empty()) continue;
        dictOf(role)->set(box(userId), "user_id");
        last = textOf(role, "uuid");
    }
    // Written only if something changed. The roles now have a user, so save() also empties the
    // second key.
    if (!last.empty()) save(roles);
    return last;
}

bool addRolesToBind(Dictionary* list, const std::string& userId) {
    bool hasAny = false;
    for (Object* role : *rolesToBind()) {
        if (textOf(role, "user_id") != userId) continue;
        // Set before the filters below: even a role that isn't shown makes the answer true, and
        // get_servers_and_roles() then treats a user the service doesn't know as known.
        hasAny = true;
        // An identity alone can't be shown, and the service may know the role by now.
        if (!hasName(role) || hasName(findRole(list, textOf(role, "uuid")))) continue;
        Dictionary* server = serverOf(role, list);
        listIn(server, "uuids")->append(role);
        // The server keeps the latest time: with 100 there and 250 in the role it becomes 250,
        // while 300 would stay.
        if (numOf<long long>(server, "last_play_time") < numOf<long long>(role, "last_play_time"))
            server->set(memberOf(role, "last_play_time"), "last_play_time");
    }
    return hasAny;
}

}  // namespace Zelvan
