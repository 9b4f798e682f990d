// Texts by their characters, and regular expressions by the rules of the Java side. formatText and regexMatches
// (core/Text.h) are the easier doors.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Array;
}

namespace Zelvan {

class ZVRegex {
public:
    // At most 1023 bytes, cut at a whole character.
    static std::string ZVStringFormat(const char* format, ...) __attribute__((format(printf, 1, 2)));

    // A list of texts that the caller owns, or null.
    static Array* regexStringMatches(const std::string& pattern, const std::string& text, int option = 0);
    static std::string regexStringReplace(const std::string& pattern, const std::string& text,
                                          const std::string& replacement);  // "$1" stands for a group

    // Counting and cutting end at the first byte that begins no character.
    static int lengthOfStringUTF8(const std::string& text);
    static std::string substrWithStringUTF8(const std::string& text, int start, int count);
};

// A new random identifier, such as "0f8fad5b-d9cb-469f-a165-70867728950e".
std::string ZVGeneratorGUIDS();

}  // namespace Zelvan
