// How a soul is shown outside a cell, and the stars that tell how many lines it has.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVUIBase;

inline constexpr float soulNameSize = 20;

ZVUIBase* soulPicture(Dictionary* kind);  // empty without a kind
ZVUIBase* soulFrame();                    // the square around it, in lists
ZVUIBase* soulSeparator();                // the line between their rows

void addStarIcon(ZVUIBase* cell);                // three, hidden, at its top right corner
void setStar(ZVUIBase* cell, Dictionary* soul);  // none for null

}  // namespace Zelvan
