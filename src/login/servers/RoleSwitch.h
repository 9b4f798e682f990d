// Leaving the role in play: all panels close, and the login begins again with the new choice.
#pragma once

#include <string>

namespace Zelvan {

void switchToRole(const std::string& uuid);
void beginRoleAtServer(const std::string& serverId);

// Has the account service hide the role for good; false when it did not. The role in play is left with it.
bool hideRole(const std::string& uuid);

}  // namespace Zelvan
