// What other players have chosen or written, as it may be shown. The names in messages pass through here when these are
// unpacked.
#pragma once

#include <string>
#include <string_view>

namespace Zelvan {

// A name: short, in one line, and with a sign for each character that nobody would see: by these a name could pose as
// another one, or as two.
std::string shownName(std::string_view name);
// The name as the server said it, for requests: these pass through here when they are packed.
std::string saidName(std::string_view shown);
// The player's own choice, as typed, without blanks, what else nobody would see, and the sign for it.
std::string chosenName(std::string_view typed);
// Other words, cut; a line feed becomes a blank, and a run of blanks one, or one line could pose as two.
std::string inOneLine(std::string_view words, std::size_t mostBytes);
// Whether this field of a message holds a name.
bool holdsName(std::string_view field);

}  // namespace Zelvan
