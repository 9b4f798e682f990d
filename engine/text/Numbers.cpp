/*
 * Skips braces, commas and white space before each number, and stops when enough are read or
 * something else stands there.
 */
#include "engine/text/Numbers.h"

#include <fast_float/fast_float.h>

#include <cmath>

namespace engine {

int readNumbers(std::string_view text, float* numbers, int wanted) {
    for (int found = 0; found < wanted; ++found) {
        const std::size_t start = text.find_first_not_of("{}, \t\r\n");
        if (start == text.npos) return found;
        text.remove_prefix(start);
        float value = 0;
        const auto [end, error] = fast_float::from_chars(text.data(), text.data() + text.size(), value);
        // from_chars also reads "nan" and "inf"; they end the reading as a word would.
        if (error != std::errc() || !std::isfinite(value)) return found;
        numbers[found] = value;
        text.remove_prefix(std::size_t(end - text.data()));
    }
    return wanted;
}

}  // namespace engine
