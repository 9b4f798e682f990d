// A page of the arena's hero list. It fills the list's view; the list gives it its rows.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIScrollTemplate : public ZVContentPlaneBase {};

}  // namespace Zelvan
