// The lists of a battle report, in their order. A missing list is an empty one.
#pragma once

#include "core/Names.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"

#include <map>
#include <string>
#include <vector>

namespace Zelvan {

using Records = std::vector<Ref<Dictionary>>;
using Healths = std::map<int, int>;  // by role id

Records recordsOf(Dictionary* owner, const char* list);
std::vector<int> idsOf(Dictionary* owner, const char* list, const char* field);  // of stunts or powers
std::vector<std::string> otherPowersOf(Dictionary* fightOrPearl);
Healths leftHealthsOf(Dictionary* fightOrPearl);

}  // namespace Zelvan
