// What the faction's town shows besides: the feast.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVFactionLayer {
public:
    virtual ~ZVFactionLayer() = default;
    virtual void handle_call_eat_detailed_info(Dictionary* reply) {}
    virtual void handle_join_eat(Dictionary* reply) {}
};

}  // namespace Zelvan
