/*
 * Converts between UTF-8, single characters and UTF-16. toUtf16 reads through nextCharacter and
 * fromUtf16 writes through appendCharacter, so the checks for surrogates and range sit in these
 * two, and what fails them becomes U+FFFD instead of an error.
 */
#include "engine/text/Utf8.h"

namespace engine {

namespace {
constexpr char32_t bad = 0xFFFD, lastCharacter = 0x10FFFF;
bool isSurrogate(char32_t c) {
    return c >= 0xD800 && c < 0xE000;
}
}  // namespace

char32_t nextCharacter(std::string_view text, std::size_t& at) {
    const unsigned char lead = text[at++];
    if (lead < 0x80) return lead;
    const int more = lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : 1;
    // Every early return leaves the place just behind the lead byte, so the bytes after it are
    // read again on their own. A three-byte character cut off after two gives U+FFFD twice.
    if (lead < 0xC2 || lead > 0xF4 || at + more > text.size()) return bad;

    char32_t character = lead & (0x3F >> more);
    for (int i = 0; i < more; i++) {
        const unsigned char next = text[at + i];
        if ((next & 0xC0) != 0x80) return bad;
        character = character << 6 | (next & 0x3F);
    }
    // Rejects characters written longer than needed: E0 80 AF would give 0x2F, below the 0x800
    // that three bytes start from.
    constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
    if (character < smallest[more] || character > lastCharacter || isSurrogate(character)) return bad;
    at += more;
    return character;
}

void appendCharacter(std::string& text, char32_t c) {
    if (c > lastCharacter || isSurrogate(c)) c = bad;
    if (c < 0x80) {
        text += char(c);
        return;
    }
    const int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    constexpr unsigned char lead[] = {0, 0xC0, 0xE0, 0xF0};
    text += char(lead[more] | c >> (6 * more));
    for (int i = more - 1; i >= 0; i--) text += char(0x80 | (c >> (6 * i) & 0x3F));
}

bool isBlank(char32_t c) {
    return c == ' ' || c == 0xA0 || (c >= 0x2000 && c <= 0x200A) || c == 0x3000;
}

std::u16string toUtf16(std::string_view text) {
    std::u16string wide;
    wide.reserve(text.size());
    for (std::size_t at = 0; at < text.size();) {
        const char32_t c = nextCharacter(text, at);
        if (c < 0x10000) {
            wide += char16_t(c);
            continue;
        }
        // U+1F600 less 0x10000 is 0xF600, which gives the pair D83D DE00.
        wide += char16_t(0xD800 + ((c - 0x10000) >> 10));
        wide += char16_t(0xDC00 + ((c - 0x10000) & 0x3FF));
    }
    return wide;
}

std::string fromUtf16(std::u16string_view wide) {
    std::string text;
    text.reserve(wide.size());
    for (std::size_t i = 0; i < wide.size(); i++) {
        char32_t c = wide[i];
        const bool pair =
            c >= 0xD800 && c < 0xDC00 && i + 1 < wide.size() && wide[i + 1] >= 0xDC00 && wide[i + 1] < 0xE000;
        // A surrogate without its partner goes on unchanged, and appendCharacter turns it into
        // U+FFFD.
        if (pair) c = 0x10000 + ((c - 0xD800) << 10) + (wide[++i] - 0xDC00);
        appendCharacter(text, c);
    }
    return text;
}

}  // namespace engine
