#include "protocol/Requests.h"

#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/platform/Log.h"
#include "network/ZVNetwork.h"
#include "protocol/Module_Role.h"

namespace Zelvan {

namespace {
RequestRoute otherRoute = nullptr;
}

void setRequestRoute(RequestRoute route) {
    otherRoute = route;
}

bool sendRequest(const char* module, const char* action, std::initializer_list<Field> fields) {
    Dictionary body;
    for (const Field& field : fields) {
        if (!field.value) {
            log("request %s.%s not sent: no %s", module, action, field.name);
            return false;
        }
        body.set(field.value, field.name);
    }
    return otherRoute ? otherRoute(module, action, body) : ZVNetwork::_instance()->sendPacket(module, action, body);
}

bool requestRoleList() {
    return Module_Role::_instance()->sendGet_role_list(box(worldNum(key::main_player_id)));
}

}  // namespace Zelvan
