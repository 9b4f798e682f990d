/*
 * Formats into a fixed buffer, walks UTF-8 text from lead byte to lead byte, and hands regular
 * expressions to Java through JNI. Both walks share characterLength(), so they agree on where a
 * text ends.
 */
#include "core/ZVRegex.h"

#include "core/Text.h"
#include "engine/objects/Array.h"
#include "engine/objects/Ref.h"
#include "engine/objects/String.h"
#include "engine/platform/Jni.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

#include <algorithm>
#include <cstdarg>
#include <cstdio>

namespace Zelvan {

namespace {
// Bytes of the character that begins with this one; 0 when none does.
std::size_t characterLength(unsigned char lead) {
    if (lead < 0x80) return 1;
    for (std::size_t length = 2; length <= 6; ++length) {
        // For length 3 the mask is 0xF0 and the wanted bits are 0xE0; a lead byte of 0xE4 fits.
        const unsigned mask = 0xFF00u >> (length + 1) & 0xFF;  // the length in ones, then a zero
        if ((lead & mask) == (0xFF00u >> length & 0xFF)) return length;
    }
    // Bytes from 0x80 to 0xBF only continue a character, and 0xFE and 0xFF fit no length.
    return 0;
}
}  // namespace

std::string ZVRegex::ZVStringFormat(const char* format, ...) {
    char buffer[1025];  // one byte more than is given, to see whether the last character is whole
    std::va_list arguments;
    va_start(arguments, format);
    const int length = std::vsnprintf(buffer, sizeof buffer, format, arguments);
    va_end(arguments);
    // vsnprintf tells the length of the whole text, even beyond the buffer: for 3000 only the 1024
    // bytes present are passed on. An error is negative and gives an empty text.
    return length > 0 ? cutText({buffer, std::min<std::size_t>(length, sizeof buffer - 1)}, 1023) : std::string();
}

Array* ZVRegex::regexStringMatches(const std::string& pattern, const std::string& text, int option) {
    const auto found = Jni::call<std::vector<std::string>>("ZVRegex", "javaRegexStringMatches",
                                                           "(Ljava/lang/String;Ljava/lang/String;I)[[B", pattern, text,
                                                           option == 1 ? 1 : 0);
    // No result from the call gives null; a result without matches gives an empty list.
    if (!found) return nullptr;
    auto* matches = new Array;
    for (const std::string& match : *found) matches->append(make<String>(match).get());
    return matches;
}

std::string ZVRegex::regexStringReplace(const std::string& pattern, const std::string& text,
                                        const std::string& replacement) {
    // When the call gives no result, the text comes back unreplaced.
    return Jni::call<std::string>("ZVRegex", "javaRegexStringReplace",
                                  "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)[B", pattern, text,
                                  replacement)
        .value_or(text);
}

int ZVRegex::lengthOfStringUTF8(const std::string& text) {
    int count = 0;
    // Only lead bytes are looked at, so a character cut short at the end still counts as one.
    for (std::size_t at = 0; at < text.size(); ++count) {
        const std::size_t length = characterLength(text[at]);
        if (length == 0) break;
        at += length;
    }
    return count;
}

std::string ZVRegex::substrWithStringUTF8(const std::string& text, int start, int count) {
    std::string piece;
    int index = 0;
    for (std::size_t at = 0; at < text.size() && count > 0; ++index) {
        const std::size_t length = characterLength(text[at]);
        if (length == 0) break;
        // Characters before the start are walked but not taken: "a€b" from 1, count 1, skips one
        // byte and takes the three of "€".
        if (index >= start) {
            piece.append(text, at, length);
            --count;
        }
        at += length;
    }
    return piece;
}

std::string ZVGeneratorGUIDS() {
    return to_string(boost::uuids::random_generator()());
}

}  // namespace Zelvan
