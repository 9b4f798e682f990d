// The files that describe towns and dungeons, and what else they say of where things are.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace engine {
class Dictionary;
class Object;
}  // namespace engine

namespace Zelvan {

std::string sceneFileStem(const std::string& className, const std::string& suffix);  // its name without ".plist"
// Autoreleased. Null, and the log names it, when it is missing, damaged or empty.
Dictionary* sceneFile(const std::string& className, const std::string& suffix);

std::vector<Object*> listOf(Object* array);  // empty for anything but an array

int townOfNpc(int npcId);           // 0: not known
std::string plistOfNpc(int npcId);  // his role file, wherever he stands; "" when he is nowhere

}  // namespace Zelvan
