// The letters of a font file, measured and drawn. Not locked: the text routines take turns.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

struct FT_LibraryRec_;
struct FT_FaceRec_;
struct FT_Open_Args_;

namespace engine {

class Font {
public:
    // How much of each pixel a letter covers, and where its top left corner lies from the pen on the base line, y down.
    struct Glyph {
        int left = 0, top = 0, width = 0, height = 0;
        std::vector<unsigned char> cover;
    };

    Font() = default;  // has no letters, but keeps their room
    // Null when damaged. A file stays on the disk: of its megabytes only the letters in use are read.
    static std::unique_ptr<Font> fromFile(const std::string& path);
    static std::unique_ptr<Font> fromBytes(std::string bytes, const char* nameForLog);
    ~Font();
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    // Shares of the letter size. 0: it leaves no mark of its own, or one that lies on the letter before.
    float advance(char32_t character);
    float ascent() const { return ascent_; }
    float descent() const { return descent_; }
    float underlineDepth() const { return underlineDepth_; }

    const Glyph& glyph(char32_t character, float size);  // good until the next call

private:
    bool open(const FT_Open_Args_& source, const char* nameForLog);
    float readAdvance(char32_t character) const;
    Glyph drawGlyph(char32_t character, int size) const;

    std::string bytes_;
    FT_LibraryRec_* library_ = nullptr;
    FT_FaceRec_* face_ = nullptr;
    float ascent_ = 0.94f, descent_ = 0.24f, underlineDepth_ = 0.15f;
    std::vector<float> advances_;
    std::unordered_map<std::uint64_t, Glyph> glyphs_;
    std::size_t glyphBytes_ = 0;
};

// Whether the font of all texts shows nothing for it: a blank, or what texts leave out. Any thread.
bool isUnseen(char32_t character);

}  // namespace engine
