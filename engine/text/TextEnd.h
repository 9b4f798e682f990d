// How a block of text ends: the place of a cursor, and a last line of more than one letter. Any thread.
#pragma once

#include "engine/geometry/Point.h"

namespace engine {

class Image;
struct TextItem;

// Behind the last letter, at half the height of its line; from the lower left of the item's picture.
Point endOfText(const TextItem& item);

// As drawText, for what nobody goes on typing: a letter that would stand alone in a paragraph's last line gets company
// from the line before.
Image* drawWholeText(const TextItem& item, float width);

}  // namespace engine
