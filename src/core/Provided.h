// A service that a higher floor brings along: callers find null until its maker has provided it.
//     class ZV_UINotifyGlobal : public Provided<ZV_UINotifyGlobal> { … };
//     ZV_UINotifyGlobal::provide(new Banner);
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

template <class T>
class Provided {
public:
    static T* _instance() { return instance_; }
    static void provide(T* instance) { instance_ = instance; }

protected:
    ~Provided() = default;

private:
    static inline T* instance_ = nullptr;
};

}  // namespace Zelvan
