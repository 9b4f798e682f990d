// The part of the screen in which a story plays. Scripts count in a space 650 high, y down, of which 1250 are in view;
// on tall screens the map shrinks and leaves room for the black bars.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Point.h"
#include "engine/geometry/Size.h"

namespace Zelvan {

struct StoryView {
    static StoryView calc_qnt_size(const Size& window, const Size& mainLayer);

    float scale() const;  // of the script's lengths
    Point convertDramaPosition(const Point& inScript) const;
    float cameraAt(float scriptX) const;  // the x of the map

    Size window, map;
};

}  // namespace Zelvan
