// What the game rightly keeps of a role from one login to the next. When the servers forget the role, the phone must
// forget these too, or the same play would meet learned lessons, ticked boxes and old news. All else stays as the lost
// connection has left it.
#pragma once

#include "engine/files/UserDefaults.h"

namespace play {

class PhoneMemory {
public:
    void noteOnce();  // in the first session
    void putBack();   // between two sessions

private:
    engine::UserDefaults::Texts settings_;
};

}  // namespace play
