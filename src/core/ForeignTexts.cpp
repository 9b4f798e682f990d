#include "core/ForeignTexts.h"

#include "core/Names.h"
#include "core/Text.h"
#include "engine/files/Budgets.h"
#include "engine/text/Utf8.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char32_t sign = U'□';

bool isBlank(char32_t c) {
    return c == ' ' || c == 0xA0 || (c >= 0x2000 && c <= 0x200A) || c == 0x202F || c == 0x205F || c == 0x3000;
}
}  // namespace

std::string shownName(std::string_view name) {
    std::string shown;
    for (std::size_t at = 0; at < name.size() && shown.size() <= budget::nameBytes;) {
        const bool isFirst = at == 0;
        const char32_t c = nextCharacter(name, at);
        const bool isAtEdge = isFirst || at == name.size();
        appendCharacter(shown, isUnseen(c) || (isAtEdge && isBlank(c)) ? sign : c);
    }
    return cutText(shown, budget::nameBytes);
}

std::string chosenName(std::string_view typed) {
    std::string name;
    for (std::size_t at = 0; at < typed.size();)
        if (const char32_t c = nextCharacter(typed, at); !isUnseen(c) && !isBlank(c)) appendCharacter(name, c);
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
