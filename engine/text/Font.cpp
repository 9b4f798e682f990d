/*
 * Measures and draws the letters of a FreeType face and keeps both results. advance works in font
 * units, so its shares hold for any letter size; glyph renders for one size in pixels and returns
 * a reference into the cache. Both load into the one glyph slot of the face and change the caches,
 * so calls must not overlap. Without a face, glyphs are empty and advances are estimates.
 */
#include "engine/text/Font.h"

#include "engine/platform/Log.h"
#include "engine/text/Utf8.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace engine {

namespace {
constexpr std::size_t mostGlyphBytes = 4 << 20;
constexpr char32_t unknownFrom = 0x10000;  // rarer characters are measured each time
constexpr float notMeasured = -1;
constexpr float widestLetter = 4;  // a damaged font may claim more than any letter needs
constexpr int unitsPerPixel = 64;

float share(long units, const FT_Face face) {
    // 1024 units of an em of 2048 give 0.5; a negative measure gives 0.
    return std::clamp(float(units) / face->units_per_EM, 0.0f, widestLetter);
}

// Strokes thinner than a pixel would show only a share of their colour, and brown on a dark ground would be dim.
unsigned char withContrast(unsigned char cover) {
    // Half cover, 128, becomes 191, while 0 and 255 stay as they are.
    return static_cast<unsigned char>(cover + cover * (255 - cover) / 255);
}
}  // namespace

std::unique_ptr<Font> Font::fromFile(const std::string& path) {
    auto font = std::make_unique<Font>();
    FT_Open_Args source{};
    source.flags = FT_OPEN_PATHNAME;
    source.pathname = const_cast<char*>(path.c_str());
    return font->open(source, path.c_str()) ? std::move(font) : nullptr;
}

std::unique_ptr<Font> Font::fromBytes(std::string bytes, const char* nameForLog) {
    auto font = std::make_unique<Font>();
    // FreeType does not copy the font, so the bytes must live as long as the face. They are moved
    // before their address is taken, since moving a short string changes it.
    font->bytes_ = std::move(bytes);
    FT_Open_Args source{};
    source.flags = FT_OPEN_MEMORY;
    source.memory_base = reinterpret_cast<const FT_Byte*>(font->bytes_.data());
    source.memory_size = FT_Long(font->bytes_.size());
    return font->open(source, nameForLog) ? std::move(font) : nullptr;
}

bool Font::open(const FT_Open_Args& source, const char* nameForLog) {
    const bool opened = !FT_Init_FreeType(&library_) && !FT_Open_Face(library_, &source, 0, &face_);
    // share divides by units_per_EM, so 0 has to be turned away before the measures are read.
    if (!opened || !FT_IS_SCALABLE(face_) || face_->units_per_EM == 0) {
        log("damaged font %s", nameForLog);
        return false;
    }
    ascent_ = share(face_->ascender, face_);
    // FreeType counts the descender upwards from the base line, so it is normally negative.
    descent_ = share(-face_->descender, face_);
    underlineDepth_ = share(-face_->underline_position, face_);
    return true;
}

Font::~Font() {
    if (face_) FT_Done_Face(face_);
    if (library_) FT_Done_FreeType(library_);
}

float Font::advance(char32_t character) {
    if (character >= unknownFrom) return readAdvance(character);
    // 65536 floats, 256 KiB, made with the first measurement.
    if (advances_.empty()) advances_.assign(unknownFrom, notMeasured);
    float& known = advances_[character];
    if (known == notMeasured) known = readAdvance(character);
    return known;
}

float Font::readAdvance(char32_t character) const {
    const bool isLook = character >= 0xFE00 && character <= 0xFE0F;  // it only tells how the letter before looks
    if (character < ' ' || isLook) return 0;
    if (!face_) return character < 0x2E80 ? 0.55f : 1;
    // Unscaled, the advance comes in font units, as share expects it.
    if (FT_Load_Char(face_, character, FT_LOAD_NO_SCALE)) return 0;
    const bool hasInk = face_->glyph->outline.n_points > 0;
    return hasInk || isBlank(character) ? share(face_->glyph->advance.x, face_) : 0;
}

const Font::Glyph& Font::glyph(char32_t character, float size) {
    const int units = int(std::lround(size * unitsPerPixel));
    // A size of 12.5 pixels is 800 units. The character fills the upper 32 bits and the size the
    // lower, so two different pairs never share a key.
    const std::uint64_t key = std::uint64_t(character) << 32 | unsigned(units);
    if (const auto known = glyphs_.find(key); known != glyphs_.end()) return known->second;

    // Emptied before the new glyph goes in, so the reference returned below is good, while those
    // given out earlier are not.
    if (glyphBytes_ > mostGlyphBytes) {
        glyphs_.clear();
        glyphBytes_ = 0;
    }
    Glyph& fresh = glyphs_[key] = drawGlyph(character, units);
    glyphBytes_ += sizeof fresh + fresh.cover.size();
    return fresh;
}

Font::Glyph Font::drawGlyph(char32_t character, int size) const {
    Glyph glyph;
    // Width 0 means the same as the height, and resolution 0 means 72 dpi, where a point is a
    // pixel.
    if (!face_ || FT_Set_Char_Size(face_, 0, size, 0, 0)) return glyph;
    // Hints of the font would change widths, which are measured without them.
    if (FT_Load_Char(face_, character, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return glyph;
    const FT_GlyphSlot slot = face_->glyph;
    if (slot->format != FT_GLYPH_FORMAT_OUTLINE) return glyph;

    FT_BBox box;
    FT_Outline_Get_CBox(&slot->outline, &box);
    const float most = widestLetter * float(size);
    // Looked at before rendering, so that a damaged font cannot ask for a huge bitmap. At 20
    // pixels the limit is 5120 units, or 80 pixels.
    if (box.xMax - box.xMin > most || box.yMax - box.yMin > most) return glyph;
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL)) return glyph;

    const FT_Bitmap& bitmap = slot->bitmap;
    // bitmap_top counts upwards from the base line, top downwards.
    glyph = {slot->bitmap_left, -slot->bitmap_top, int(bitmap.width), int(bitmap.rows), {}};
    glyph.cover.resize(std::size_t(bitmap.width) * bitmap.rows);
    // Rows are copied one by one because pitch, the step between them, may differ from the width.
    for (unsigned row = 0; row < bitmap.rows && bitmap.width; row++)
        std::memcpy(&glyph.cover[std::size_t(row) * bitmap.width], bitmap.buffer + long(row) * bitmap.pitch,
                    bitmap.width);
    std::ranges::transform(glyph.cover, glyph.cover.begin(), withContrast);
    return glyph;
}

}  // namespace engine
