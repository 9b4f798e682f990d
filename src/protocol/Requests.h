// Sends a request. The senders of all modules (protocol/Module_*.h) end here.
#pragma once

#include "core/Names.h"

#include <initializer_list>

namespace engine {
class Object;
}

namespace Zelvan {

struct Field {
    const char* name;
    Object* value;
};

// True when the frame went out. A request with a missing field is not sent: the server would misread it.
bool sendRequest(const char* module, const char* action, std::initializer_list<Field> fields);

// The player's own partners; the reply reaches every panel that shows them.
bool requestRoleList();

}  // namespace Zelvan
