/*
 * Loads the bytes as a font and, if that succeeds, measures and draws Latin, Chinese and blank
 * characters.
 */
#include "engine/text/Font.h"

#include <cstddef>
#include <cstdint>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto font = engine::Font::fromBytes({reinterpret_cast<const char*>(data), size}, "fuzz");
    if (!font) return 0;
    for (const char32_t c : U"gW1 中！") {
        font->advance(c);
        font->glyph(c, 21);
    }
    return 0;
}
