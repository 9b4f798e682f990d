/*
 * Looks texts up in a table read from a plist. A lookup tries the text as it stands, then with its
 * line breaks spelled "#n", then without the blanks around it; the first hit wins.
 */
#include "core/ZVLocale.h"

#include "core/Values.h"
#include "core/database/_ZVFMResultSet.h"
#include "engine/files/Files.h"

namespace Zelvan {

namespace {
std::string replaced(std::string text, std::string_view part, std::string_view by) {
    // Goes on behind what was put in, so a replacement that contains the part is not replaced
    // again. An empty part would never let the loop end.
    for (std::size_t at = 0; (at = text.find(part, at)) != std::string::npos; at += by.size())
        text.replace(at, part.size(), by);
    return text;
}

std::string trimmed(const std::string& text) {
    const char* blanks = " \t\r\n\f\v";
    const std::size_t first = text.find_first_not_of(blanks);
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}
}  // namespace

ZVLocale* ZVLocale::_instance() {
    static ZVLocale locale;
    return &locale;
}

ZVLocale::ZVLocale() {
    reloadLanguageDatabase();
}

void ZVLocale::reloadLanguageDatabase() {
    texts_ = Files::plist("localizable_str.plist");
}

std::string ZVLocale::stringFromDefault(const std::string& text, const std::string&) const {
    const auto shown = [](Object* found) { return replaced(textOf(found), "\\n", "\n"); };
    if (Object* found = memberOf(texts_.get(), text)) return shown(found);
    if (Object* found = memberOf(texts_.get(), replaced(text, "\n", "#n"))) return shown(found);
    const std::string inner = trimmed(text);
    // For "  Bag " the table is asked for "Bag", and the blanks stay around its answer.
    Object* found = inner.empty() || inner == text ? nullptr : memberOf(texts_.get(), inner);
    return found ? replaced(text, inner, shown(found)) : text;
}

std::string ZVLocale::stringOfDBResult(_ZVFMResultSet* row, int column) {
    return row ? row->stringForColumnIndex(column) : "";
}

}  // namespace Zelvan
