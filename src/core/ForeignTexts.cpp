#include "core/ForeignTexts.h"

#include "core/Names.h"
#include "core/Text.h"
#include "engine/files/Budgets.h"
#include "engine/text/Font.h"
#include "engine/text/Utf8.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr std::string_view sign = "□";
}

// What nobody would see stands behind its sign, so that the name can be said again. Only line feeds and the like, which
// nobody can type, are left out.
std::string shownName(std::string_view name) {
    std::string shown;
    char32_t before = 0;
    for (std::size_t at = 0; at < name.size() && shown.size() <= budget::nameBytes;) {
        const std::size_t start = at;
        const char32_t c = nextCharacter(name, at);
        const bool isOpen = before == 0 || before == U'□' || at == name.size();
        const bool isHeart = c == 0xFE0F && before >= 0x2600 && before < 0x27C0;  // or the like, as phones write it
        const bool isTyped = c == ' ' || c == U'　';  // the other blanks look like these, or like nothing
        if (isTyped ? isOpen : isUnseen(c) && !isHeart) shown += sign;
        if (c >= ' ') shown.append(name, start, at - start);
        before = c;
    }
    return shown.size() > budget::nameBytes ? cutText(shown, budget::nameBytes - sign.size()).append(sign) : shown;
}

std::string saidName(std::string_view shown) {
    std::string name(shown);
    for (std::size_t at = name.find(sign); at != name.npos; at = name.find(sign, at)) {
        std::size_t next = at + sign.size();
        if (next < name.size() && isUnseen(nextCharacter(name, next)))
            name.erase(at, sign.size());
        else
            at += sign.size();
    }
    return name;
}

std::string chosenName(std::string_view typed) {
    std::string name;
    for (std::size_t at = 0; at < typed.size();)
        if (const char32_t c = nextCharacter(typed, at); !isUnseen(c) && c != U'□') appendCharacter(name, c);
    return name;
}

std::string inOneLine(std::string_view words, std::size_t mostBytes) {
    const std::string cut = cutText(words, mostBytes);
    std::string line;
    char32_t last = 0;
    for (std::size_t at = 0; at < cut.size();) {
        const char32_t c = std::max(nextCharacter(cut, at), U' ');
        if (isBlank(c) ? !isBlank(last) : !isUnseen(c)) appendCharacter(line, last = c);
    }
    return line;
}

bool holdsName(std::string_view field) {
    for (const char* part : {"name", "Name", "nick", "master"})
        if (field.find(part) != field.npos) return true;
    return false;
}

}  // namespace Zelvan
