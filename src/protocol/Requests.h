// Sends a request. The senders of all modules (protocol/Module_*.h) end here.
#pragma once

#include "core/Names.h"

#include <initializer_list>
#include <string>

namespace engine {
class Dictionary;
class Object;
}  // namespace engine

namespace Zelvan {

struct Field {
    const char* name;
    Object* value;
};

// True when the frame went out. A request with a missing field is not sent: the server would misread it.
bool sendRequest(const char* module, const char* action, std::initializer_list<Field> fields);

// Where they go instead of to the gateway, in tests. Null: to the gateway.
using RequestRoute = bool (*)(const std::string& module, const std::string& action, Dictionary& fields);
void setRequestRoute(RequestRoute route);

// The player's own partners; the reply reaches every panel that shows them.
bool requestRoleList();

}  // namespace Zelvan
