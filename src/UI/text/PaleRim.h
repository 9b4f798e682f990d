// Pure blue and dark red stand in one text with white and yellow, so no ground suits them all: they get a pale rim.
#pragma once

#include "core/Names.h"

namespace engine {
class Image;
}

namespace Zelvan {

// The picture of a text itself when it has no such colour; else an autoreleased one of the same size. The rim is one
// unit wide.
Image* withPaleRim(Image* text, float pixelsPerUnit = 1);

}  // namespace Zelvan
