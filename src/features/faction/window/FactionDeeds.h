// How what a member does in his faction has gone. He hears it whichever page is open by then, or none.
#pragma once

#include "UI/panels/ZVAsyncProcessDelegate.h"
#include "core/Names.h"

namespace Zelvan {

void tellFactionDeed(Dictionary* reply, AsyncDataTag_ tag);

}  // namespace Zelvan
