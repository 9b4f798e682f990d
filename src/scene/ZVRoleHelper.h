// Builds the figures of many players on the worker and shows them. Null until it exists.
#pragma once

#include "core/Provided.h"

namespace Zelvan {

class ZVRoleHelper : public Provided<ZVRoleHelper> {
public:
    virtual void async_handle_get_players(Dictionary* reply) {}
    virtual void async_handle_st_town_get_players(Dictionary* reply) {}
};

}  // namespace Zelvan
