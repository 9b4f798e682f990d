#include "core/Text.h"

#include "core/ZVRegex.h"
#include "engine/objects/Array.h"
#include "engine/objects/Ref.h"

#include <cstdarg>
#include <cstdio>

namespace Zelvan {

namespace {
bool continuesCharacter(char byte) {
    return (byte & 0xC0) == 0x80;
}
}  // namespace

std::string formatText(const char* format, ...) {
    std::va_list arguments, again;
    va_start(arguments, format);
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, arguments);
    va_end(arguments);
    std::string text(length > 0 ? static_cast<std::size_t>(length) : 0, '\0');
    if (!text.empty()) std::vsnprintf(text.data(), text.size() + 1, format, again);
    va_end(again);
    return text;
}

std::string cutText(std::string_view text, std::size_t maxBytes) {
    if (text.size() <= maxBytes) return std::string(text);
    while (maxBytes > 0 && continuesCharacter(text[maxBytes])) --maxBytes;
    return std::string(text.substr(0, maxBytes));
}

std::string shortNumber(long long number) {
    constexpr long long wan = 10000, yi = wan * wan;
    if (number >= yi) return std::to_string(number / yi) + "亿";
    if (number >= wan) return std::to_string(number / wan) + "万";
    return std::to_string(number);
}

std::string chineseNumeral(int number) {
    constexpr const char* numerals[] = {"一", "二", "三", "四", "五", "六", "七", "八", "九", "十"};
    return number >= 1 && number <= int(std::size(numerals)) ? numerals[number - 1] : "";
}

std::vector<std::string> splitText(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    while (!separator.empty()) {
        const std::size_t end = text.find(separator);
        if (end == std::string_view::npos) break;
        pieces.emplace_back(text.substr(0, end));
        text.remove_prefix(end + separator.size());
    }
    pieces.emplace_back(text);
    return pieces;
}

std::vector<std::string> regexMatches(const std::string& pattern, const std::string& text, int option) {
    const auto found = Ref<Array>::adopt(ZVRegex::regexStringMatches(pattern, text, option));
    std::vector<std::string> matches;
    if (!found) return matches;
    for (const Object* match : *found) matches.push_back(match->textValue());
    return matches;
}

std::string colourMarkup(std::string text, const std::vector<ColourRule>& rules) {
    for (const ColourRule& rule : rules)
        text = ZVRegex::regexStringReplace(rule.pattern, text, "<c:" + rule.colour + ">$1</c>");
    return text;
}

std::string escapeMarkup(std::string text) {
    for (std::size_t at = 0; (at = text.find('<', at)) != std::string::npos;) text.replace(at, 1, "＜");
    return text;
}

bool isPlainName(std::string_view text) {
    using namespace std::string_view_literals;
    return !text.empty() && text.size() <= 128 && text.find_first_of("/\\\0"sv) == std::string_view::npos &&
           text.find("..") == std::string_view::npos;
}

bool isWebAddress(std::string_view text) {
    for (const std::string_view scheme : {"http://", "https://"}) {
        if (!text.starts_with(scheme)) continue;
        const std::string_view rest = text.substr(scheme.size());
        const bool clean = rest.find_first_of(std::string_view(" \t\r\n\0", 5)) == std::string_view::npos;
        return clean && !rest.empty() && std::string_view("/?#:@").find(rest.front()) == std::string_view::npos;
    }
    return false;
}

}  // namespace Zelvan
