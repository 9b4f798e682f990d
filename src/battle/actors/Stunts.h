// The table of stunts, and the small words of the nodes on which a fighter's effects play.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
class Sprite;
}  // namespace engine

namespace Zelvan {

Dictionary* stuntRow(int stunt);           // "name", "origin_name", "plist"; null for an unknown one
std::string shownNameOf(Dictionary* row);  // of a stunt or a power, whatever its grade

void stopEffect(Sprite* node);  // and shows nothing

}  // namespace Zelvan
