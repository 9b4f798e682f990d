// Texts: made, cut, split, searched. UTF-8, any length, any thread.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Zelvan {

// Texts of players, servers and files are arguments, never the format.
std::string formatText(const char* format, ...) __attribute__((format(printf, 1, 2)));
std::string cutText(std::string_view text, std::size_t maxBytes);                       // at a whole character
std::string shortNumber(long long number);                                              // 9999, 12万, 3亿
std::string chineseNumeral(int number);                                                 // 一 to 十, else ""
std::vector<std::string> splitText(std::string_view text, std::string_view separator);  // keeps empty pieces

// For every match the whole of it, then its groups; an empty group "()" is left out. No match, no texts.
std::vector<std::string> regexMatches(const std::string& pattern, const std::string& text, int option = 0);

// Marks texts up for text sprites, rule by rule: what the pattern's first group holds gets the colour, a letter, a
// number or "$2". {"\\[([^,]+),(.)\\]", "$2"} makes "<c:Y>金币</c>" of "[金币,Y]".
struct ColourRule {
    std::string pattern;
    std::string colour;
};
std::string colourMarkup(std::string text, const std::vector<ColourRule>& rules);
std::string escapeMarkup(std::string text);  // for every name that goes into such a text

// Asked before a text from outside names a file or a sheet: one plain name, no path.
bool isPlainName(std::string_view text);
// Asked before a link is opened: http or https, with a host.
bool isWebAddress(std::string_view text);

}  // namespace Zelvan
