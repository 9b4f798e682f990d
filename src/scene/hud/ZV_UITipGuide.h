// The functions of the game that have just opened and wait to be shown, one after the other.
#pragma once

#include "core/Provided.h"

namespace Zelvan {

class ZV_UITipGuide : public Provided<ZV_UITipGuide> {
public:
    virtual void show_tip() {}
};

}  // namespace Zelvan
