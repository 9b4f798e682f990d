/*
 * Converts between texts and numbers by one set of rules. A text first loses what from_chars
 * refuses, then the number at its start counts and whatever follows is ignored. An unreadable text
 * is 0.
 */
#include "engine/objects/String.h"

#include <fast_float/fast_float.h>

#include <charconv>
#include <cmath>
#include <limits>

namespace engine {

namespace {
// The result is a view into the caller's characters and must not outlive them. A blank text gives
// an empty view, which reads as 0.
std::string_view withoutBlanksAndPlus(std::string_view text) {
    const auto start = text.find_first_not_of(" \t\r\n\v\f");
    if (start == text.npos) return {};
    text.remove_prefix(start);
    // "+12" becomes "12", but "+-5" keeps its plus and so reads as 0, not as -5.
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    return text;
}

// A template, so that a float gets the shortest digits that give back that float: 0.1f is "0.1",
// not "0.10000000149011612".
template <class Real>
std::string shortest(Real value) {
    char text[64];
    const double size = std::fabs(value);
    // Minus zero would otherwise become "-0".
    if (size == 0) return "0";
    // Ids pass as reals: 100000 must not become "1e+05".
    const bool isPlain = size >= 1e-6 && size < 1e21;
    const auto format = isPlain ? std::chars_format::fixed : std::chars_format::general;
    return std::string(text, std::to_chars(text, text + sizeof text, value, format).ptr);
}
}  // namespace

String::String(const char* text) : text_(text ? text : "") {}
String::String(std::string text) : text_(std::move(text)) {}
String::String(const void* bytes, std::size_t length)
    : text_(bytes ? static_cast<const char*>(bytes) : "", bytes ? length : 0) {}

String* String::create(std::string text) {
    return autoreleased(new String(std::move(text)));
}
String* String::create(const void* bytes, std::size_t length) {
    return autoreleased(new String(bytes, length));
}

long long String::integerValue() const {
    return toInteger(text_);
}
double String::realValue() const {
    return toReal(text_);
}

long long String::toInteger(std::string_view text) {
    text = withoutBlanksAndPlus(text);
    const char* end = text.data() + text.size();
    long long value = 0;
    // Only overflow goes on from here: "18446744073709551615" gives -1, while a text without a
    // number leaves 0.
    if (std::from_chars(text.data(), end, value).ec != std::errc::result_out_of_range) return value;
    unsigned long long bits = 0;  // an unsigned 64-bit number keeps its bits
    std::from_chars(text.data(), end, bits);
    return static_cast<long long>(bits);
}

double String::toReal(std::string_view text) {
    text = withoutBlanksAndPlus(text);
    // Only digits and a fraction count; "inf" and "nan" are words.
    if (text.find_first_of("0123456789") > 2) return 0;
    double value = 0;
    fast_float::from_chars(text.data(), text.data() + text.size(), value);
    // "1e999" overflows to infinity and counts as 0.
    return std::isfinite(value) ? value : 0;
}

long long String::toInteger(double value) {
    constexpr double limit = 9223372036854775808.0;
    // The limit is 2^63, which a double holds exactly, unlike the greatest long long. A cast from
    // outside the range is undefined, so both ends are caught before it.
    if (value >= limit) return std::numeric_limits<long long>::max();
    if (value < -limit) return std::numeric_limits<long long>::min();
    return std::isnan(value) ? 0 : static_cast<long long>(value);
}

std::string String::fromReal(double value) {
    return shortest(value);
}
std::string String::fromReal(float value) {
    return shortest(value);
}

}  // namespace engine
