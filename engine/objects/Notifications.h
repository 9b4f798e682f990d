// Calls everybody who observes a name.
#pragma once

#include "engine/objects/Call.h"

#include <string>

namespace engine {

class Notifications {
public:
    static void post(const std::string& name, Object* object = nullptr);
    // Does not hold the observer; it leaves by dying.
    static void observe(Object* observer, Call1 member, const std::string& name);
    static void forget(Object* observer, const std::string& name);
};

}  // namespace engine
