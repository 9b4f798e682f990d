// The panels of fate stones: the window, the exchange and the hunters' inn.
#pragma once

#include "core/Names.h"

namespace Zelvan {

void registerStonePanels();

}  // namespace Zelvan
