#include "core/ForeignTexts.h"

#include "core/Names.h"
#include "core/Text.h"
#include "engine/files/Budgets.h"
#include "engine/text/Utf8.h"

#include <algorithm>
#include <unordered_map>

namespace Zelvan {

namespace {
constexpr std::string_view sign = "□";
constexpr std::size_t roomForSigns = 4 * sign.size();
constexpr char32_t badByte = 0xFFFD;
constexpr std::size_t longestSaid = 20 * budget::nameBytes;  // most of a long name may be unseen

// Names that aren't shown as they are, by how they are shown.
std::unordered_map<std::string, std::string> saidNames;

bool isBlank(char32_t c) {
    return c == ' ' || c == 0xA0 || (c >= 0x2000 && c <= 0x200A) || c == 0x202F || c == 0x205F || c == 0x3000;
}
}  // namespace

std::string shownName(std::string_view name) {
    std::string shown;
    for (std::size_t at = 0; at < name.size() && shown.size() <= budget::nameBytes;) {
        const std::size_t start = at;
        const char32_t c = nextCharacter(name, at);
        const bool isAtEdge = start == 0 || at == name.size();
        if (isUnseen(c) || c == badByte || (isAtEdge && isBlank(c)))
            shown += sign;
        else
            shown += name.substr(start, at - start);
    }
    if (shown.size() > budget::nameBytes) shown = cutText(shown, budget::nameBytes - roomForSigns).append(sign);
    if (shown.find(sign) == shown.npos || name.size() > longestSaid) return shown;
    // Of names that would look the same each has its own number of signs, as long as there is room.
    while (true) {
        auto said = saidNames.find(shown);
        if (said == saidNames.end() && saidNames.size() < budget::entries) said = saidNames.emplace(shown, name).first;
        const bool isFull = shown.size() + sign.size() > budget::nameBytes;
        if (isFull || said == saidNames.end() || said->second == name) return shown;
        shown += sign;
    }
}

std::string saidName(const std::string& shown) {
    const auto said = saidNames.find(shown);
    return said == saidNames.end() ? shown : said->second;
}

std::string chosenName(std::string_view typed) {
    std::string name;
    for (std::size_t at = 0; at < typed.size();)
        if (const char32_t c = nextCharacter(typed, at); !isUnseen(c) && !isBlank(c) && c != U'□')
            appendCharacter(name, c);
    return name;
}

std::string inOneLine(std::string_view words, std::size_t mostBytes) {
    std::string line = cutText(words, mostBytes);
    std::ranges::replace_if(
        line, [](unsigned char byte) { return byte < ' '; }, ' ');
    return line;
}

bool holdsName(std::string_view field) {
    for (const char* part : {"name", "Name", "nick", "master"})
        if (field.find(part) != field.npos) return true;
    return false;
}

}  // namespace Zelvan
