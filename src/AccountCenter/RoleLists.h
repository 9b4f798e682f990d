// Reads the account service's list of a person's servers and roles.
#pragma once

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

bool hasRoles(engine::Dictionary* list);  // on any server
bool hasRole(engine::Dictionary* list, const std::string& uuid);
std::string firstRoleOfFirstServer(engine::Dictionary* list);  // its uuid; "" without one

}  // namespace Zelvan
