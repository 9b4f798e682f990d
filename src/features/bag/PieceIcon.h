// The picture and the colour of an item, by its row of the item table. Gilded pieces have their own.
#pragma once

#include "core/Names.h"
#include "engine/nodes/Node.h"

namespace Zelvan {

class ZVUIBase;

// In place of the picture that the widget showed, at the scale of all item icons or as a square of that size.
void showPieceIcon(ZVUIBase* icon, Object* row, bool gilded = false);
void fitPieceIcon(ZVUIBase* icon, Object* row, bool gilded, float size);

Color3 pieceColour(Object* row, int goldOilId);

}  // namespace Zelvan
