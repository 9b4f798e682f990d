// Sparks around whatever has something waiting for the player.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Point.h"

namespace Zelvan {

class ZVUIBase;

enum class Sparkle { ring, box, topAndBottom };  // the way that the sparks run

// Their way lies so far inside the widget. Saying the same twice changes nothing.
void setSparkle(ZVUIBase* widget, bool on, Sparkle kind, const Point& inset);

}  // namespace Zelvan
