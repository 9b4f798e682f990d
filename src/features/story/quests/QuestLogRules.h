// What the quest log makes of the entries of the server's list: their order, and what a quest still needs.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

bool isAccepted(Dictionary* entry);
// Main quests, then what can be handed in, then all but the untraced ones, then the newest.
bool isListedBefore(Dictionary* a, Dictionary* b);

// "前往[后山]击败[小妖(1/3)]": the table's text and the first need that is not met, else the last.
std::string needText(Dictionary* entry, Dictionary* row);
// Such a text in pieces; every second one stood in brackets.
std::vector<std::string> bracketPieces(const std::string& text);

}  // namespace Zelvan
