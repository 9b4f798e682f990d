// The roles made on this phone that no account is known to have yet: the player has none, or the account service could
// not be told. Whatever comes next at this phone, they stay here until an account has them. Main thread.
#pragma once

#include <string>

namespace engine {
class Array;
class Dictionary;
}  // namespace engine

namespace Zelvan {

// Each is named as in the account service's lists ("uuid", "character_name", "server_id" …) and has the "user_id" for
// whom it waits. "": a guest's, and so the next user's who logs in.
engine::Array* rolesToBind();
engine::Dictionary* findRoleToBind(const std::string& uuid);  // null: it doesn't wait

// What is known of the role already stays, above all whose it is. The role kept last was played last.
void keepRoleToBind(engine::Dictionary* role, const std::string& userId);
void dropRoleToBind(const std::string& uuid);

// What was played here without an account belongs to who logs in. Answers the role played last; "" when there is none.
std::string giveGuestsRolesTo(const std::string& userId);

// Puts the person's roles into the service's list of servers. Whether there are any.
bool addRolesToBind(engine::Dictionary* list, const std::string& userId);

}  // namespace Zelvan
