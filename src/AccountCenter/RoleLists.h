// Reads the account service's list of a person's servers and roles.
#pragma once

#include <string>

namespace engine {
class Dictionary;
class Object;
}  // namespace engine

namespace Zelvan {

// Identities whose role was never made are in the lists too, without a name: there is nothing to choose.
bool hasName(engine::Object* role);
void dropNamelessRoles(engine::Dictionary* list);
bool hasRoles(engine::Dictionary* list);                                          // on any server
engine::Dictionary* findRole(engine::Dictionary* list, const std::string& uuid);  // null: it isn't there
std::string firstRoleOfFirstServer(engine::Dictionary* list);                     // its uuid; "" without one

}  // namespace Zelvan
