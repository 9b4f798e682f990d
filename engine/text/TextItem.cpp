/*
 * Turns runs of text into lines and paints them into a new image. collectLetters flattens the runs
 * into measured letters, breakLines cuts these into lines, and layOut gives the picture its size.
 * Measuring, drawing and the cursor's place go through this one layOut, so that they agree. The
 * font and the layout are shared between threads: the functions outside the unnamed namespace take
 * the lock and hold it until they are done with the layout, while the helpers rely on that and
 * don't lock. The layout is in unscaled units, and sharpness comes in only when drawing.
 */
#include "engine/text/TextItem.h"

#include "engine/drawing/Image.h"
#include "engine/drawing/Texture.h"
#include "engine/files/Budgets.h"
#include "engine/files/Files.h"
#include "engine/platform/Log.h"
#include "engine/text/Font.h"
#include "engine/text/TextEnd.h"
#include "engine/text/Utf8.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <mutex>
#include <string_view>

namespace engine {

namespace {
// The desktop's, or on a phone the one among the package's assets.
constexpr const char* fontFiles[] = {"/usr/share/fonts/truetype/wqy/wqy-microhei.ttc", "wqy-microhei.ttc"};
constexpr int lastFeedHeight = 15;
constexpr int blanksPerTab = 4;
constexpr float smallestLetter = 1, largestLetter = 512;
constexpr float tolerance = 0.01f;  // sums of fractions must not break a line that just fits
constexpr std::u32string_view neverFirst = U"，。、；：？！）》】」』〉";
constexpr std::u32string_view neverLast = U"（《【「『〈“‘";
constexpr std::size_t shortLine = 4;  // a line this short gives no letter away

// The run is an index into the item's runs, so letters make sense only beside the item they were
// collected from. The width is already scaled to the run's size.
struct Letter {
    char32_t character;
    int run;
    float width;
};

// The letters from first up to, but not including, last. Blanks at a wrapped line's end stay in
// that range, though the width leaves them out.
struct Line {
    std::size_t first, last;
    float width, size;  // the size is its largest letter's
    int top = 0;
};

struct Layout {
    std::vector<Letter> letters;
    std::vector<Line> lines;
    int width = 0, height = 0;
};

std::mutex turn;  // guards the font and the one layout, whose memory serves every text anew

// Takes the first font that loads. Without one the answer is an empty Font rather than null, so
// theFont always has something to refer to.
std::unique_ptr<Font> readFont() {
    std::unique_ptr<Font> font;
    std::string bytes;
    for (const char* file : fontFiles) {
        if (const std::string path = Files::fullPath(file); path.starts_with('/'))
            font = Font::fromFile(path);
        else if (Files::read(file, bytes))
            font = Font::fromBytes(std::move(bytes), file);
        if (font) return font;
    }
    log("no font %s: texts stay blank", fontFiles[0]);
    return std::make_unique<Font>();
}

Font& theFont() {
    static const std::unique_ptr<Font> font = readFont();
    return *font;
}

// The plain space alone, which is also what collectLetters makes of a tab. The ideographic space
// U+3000 passes for a Chinese letter in here, while the isBlank for characters counts it as blank.
bool isBlank(const Letter& letter) {
    return letter.character == ' ';
}

bool isFeed(const Letter& letter) {
    return letter.character == '\n';
}

bool isChinese(char32_t c) {
    return c >= 0x2E80;
}

bool startsWord(char32_t c) {
    return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
}

// A run's size of 0 falls back to the item's, and the result is kept within 1 to 512: 0.5 becomes
// 1 and 900 becomes 512. A size that is not a number fails the comparisons and ends as 1.
float sizeOf(const TextItem& item, int run) {
    const float own = item.runs[std::size_t(run)].size;
    const float size = own > 0 ? own : item.size;
    return size > smallestLetter ? std::min(size, largestLetter) : smallestLetter;
}

int heightOf(const Line& line) {
    return int(std::ceil((theFont().ascent() + theFont().descent()) * line.size - tolerance));
}

// Line feeds stay in as letters of width 0, because the line breaking looks for them. Other
// characters without an advance are dropped here, so an index into the letters is no index into
// the text.
void collectLetters(const TextItem& item, std::vector<Letter>& letters) {
    Font& font = theFont();
    letters.clear();
    for (int run = 0; run < int(item.runs.size()); run++) {
        const std::string& text = item.runs[std::size_t(run)].text;
        const float size = sizeOf(item, run);
        for (std::size_t at = 0; at < text.size();) {
            const char32_t c = nextCharacter(text, at);
            if (c == '\n')
                letters.push_back({c, run, 0});
            else if (c == '\t')
                letters.insert(letters.end(), blanksPerTab, {U' ', run, font.advance(' ') * size});
            else if (const float width = font.advance(c); width > 0)
                letters.push_back({c, run, width * size});
        }
    }
}

// The order of the tests matters. Blanks stick to the line before them and a break behind one is
// always good, even ahead of a closing mark. Then the marks have their say. What remains may break
// before a Chinese character, or between one and a Latin letter or digit: both "好A" and "A好" can
// be parted, "AB" can't.
bool mayBreakBetween(char32_t before, char32_t after) {
    if (after == ' ') return false;
    if (before == ' ') return true;
    if (neverFirst.find(after) != neverFirst.npos || neverLast.find(before) != neverLast.npos) return false;
    return isChinese(after) || (isChinese(before) && startsWord(after));
}

// Only the marks that close a word may follow it in its paragraph.
bool isLastLetter(const std::vector<Letter>& letters, std::size_t at) {
    while (++at < letters.size() && !isFeed(letters[at]))
        if (!isBlank(letters[at]) && neverFirst.find(letters[at].character) == neverFirst.npos) return false;
    return true;
}

// A letter that would stand alone in its paragraph's last line gets company from the line before.
std::size_t withCompany(const std::vector<Letter>& letters, std::size_t first, std::size_t end) {
    if (!isLastLetter(letters, end)) return end;
    // Looks backwards for an earlier break that leaves this line at least four letters and more
    // than half of its own. With ten Chinese letters from 0 and an eleventh alone, the break moves
    // from 10 to 9, and the last line gets two. A line of only four letters stays as it is.
    for (std::size_t i = end - 1; i >= first + shortLine && i > (first + end) / 2; i--)
        if (mayBreakBetween(letters[i - 1].character, letters[i].character)) return i;
    return end;
}

// Blanks may reach beyond the width: nobody sees them there.
std::size_t endOfLine(const std::vector<Letter>& letters, std::size_t first, float wrap) {
    std::size_t lastBreak = first;
    float width = 0;
    for (std::size_t i = first; i < letters.size(); i++) {
        if (isFeed(letters[i])) return i;
        // Noted before the width is tested, so that a break right in front of the letter that is
        // too much still counts.
        if (i > first && mayBreakBetween(letters[i - 1].character, letters[i].character)) lastBreak = i;
        width += letters[i].width;
        // A line takes its first letter even if that alone is too wide; otherwise breakLines would
        // never get on. Without a place to break, the word is cut at the letter that no longer
        // fits.
        if (width > wrap && i > first && !isBlank(letters[i])) return lastBreak > first ? lastBreak : i;
    }
    return letters.size();
}

Line measureLine(const TextItem& item, const std::vector<Letter>& letters, std::size_t first, std::size_t last) {
    Line line{first, last, 0, 0};
    for (std::size_t i = first; i < last; i++) {
        line.width += letters[i].width;
        line.size = std::max(line.size, sizeOf(item, letters[i].run));
    }
    // An empty line has no letter to take its height from, so it takes the size of the line feed
    // that ends it, or the item's when there are no letters at all.
    if (first == last) line.size = last < letters.size() ? sizeOf(item, letters[last].run) : item.size;
    const bool wrapped = last < letters.size() && !isFeed(letters[last]);
    // Blanks at a wrapped line's end would push centred and right-aligned text to the left. Those
    // before a line feed or the text's end do count.
    for (std::size_t i = last; wrapped && i > first && isBlank(letters[i - 1]); i--) line.width -= letters[i - 1].width;
    return line;
}

// Fills in the lines that fit, whole ones only, and returns how high they are together. No text becomes a picture of
// hundreds of megabytes, whoever wrote it.
float breakLines(const TextItem& item, float wrap, float room, Layout& out) {
    const std::vector<Letter>& letters = out.letters;
    float height = 0, widest = 1;
    out.lines.clear();
    // The second condition gives even an empty text one line, which endOfText relies on when it
    // takes the last one.
    for (std::size_t next = 0; next < letters.size() || out.lines.empty();) {
        std::size_t end = endOfLine(letters, next, wrap + tolerance);
        if (item.isWhole && end < letters.size() && !isFeed(letters[end])) end = withCompany(letters, next, end);
        Line line = measureLine(item, letters, next, end);
        const float top = out.lines.empty() ? 0 : height + item.lineSpacing;
        widest = std::max(widest, line.width);
        // The wider the widest line so far, the fewer rows the pixel budget leaves. The first line
        // is kept even when it is higher than that.
        const float most = std::min(room, budget::textPixels / widest);
        if (!out.lines.empty() && top + float(heightOf(line)) > most) return height;
        line.top = int(std::lround(top));
        height = top + float(heightOf(line));
        next = line.last;
        if (next < letters.size() && isFeed(letters[next])) next++;
        out.lines.push_back(line);
    }
    return !letters.empty() && isFeed(letters.back()) ? height + lastFeedHeight : height;
}

// The layout is good until the next one is made.
const Layout& layOut(const TextItem& item, float width) {
    static Layout out;
    collectLetters(item, out.letters);
    const float most = float(Texture::largestSize());
    const float wanted = item.fixedWidth > 0 ? item.fixedWidth : width;
    const float wrap = wanted > 0 ? std::min(wanted, most) : most;
    float height = breakLines(item, wrap, item.fixedHeight > 0 ? item.fixedHeight : most, out);
    if (item.fixedHeight > 0) height = item.fixedHeight;

    float widest = 0;
    for (const Line& line : out.lines) widest = std::max(widest, line.width);
    // Blanks before a line feed can make a line wider than the wrap, hence the smaller of the two.
    out.width = item.fixedWidth > 0 ? int(wrap) : int(std::ceil(std::min(widest, wrap) - tolerance));
    out.height = int(std::ceil(std::clamp(height, 1.0f, most) - tolerance));
    return out;
}

bool hasText(const TextItem& item) {
    return std::any_of(item.runs.begin(), item.runs.end(), [](const TextRun& run) { return !run.text.empty(); });
}

// Spreads what the line leaves free: 40 units give an indent of 0, 20 or 40 for alignments 0, 1
// and 2. Other alignments count as the nearest of these, and a line wider than the picture starts
// at 0.
float indentOf(const TextItem& item, const Layout& layout, const Line& line) {
    return std::max(std::floor((float(layout.width) - line.width) * float(std::clamp(item.alignment, 0, 2)) / 2), 0.0f);
}

class Canvas {
public:
    Canvas(int width, int height) : width_(width), height_(height), rgba_(std::size_t(width) * height * 4) {}

    void letter(const Font::Glyph& glyph, int x, int y, const Color3& color) {
        // Clips the glyph to the canvas: at x = -3 it starts with its column 3, and 10 columns at
        // x = 95 on a canvas of 100 end after 5.
        const int left = std::max(0, -x), right = std::min(glyph.width, width_ - x);
        const int top = std::max(0, -y), bottom = std::min(glyph.height, height_ - y);
        for (int row = top; row < bottom; row++)
            for (int column = left; column < right; column++)
                paint(x + column, y + row, color, glyph.cover[std::size_t(row) * glyph.width + column]);
    }

    void bar(int left, int right, int top, int bottom, const Color3& color) {
        for (int y = std::max(0, top); y < std::min(bottom, height_); y++)
            for (int x = std::max(0, left); x < std::min(right, width_); x++) paint(x, y, color, 255);
    }

    Image* take() { return new Image(width_, height_, std::move(rgba_)); }

private:
    // Lays the ink over what is there, with colours not multiplied by alpha. Half cover (128) on
    // an empty pixel gives the pure ink at alpha 128; on an opaque one it mixes 128 parts of ink
    // with 127 of the old colour. No cover must return early, as alpha would be 0 on an empty
    // pixel and divide by it.
    void paint(int x, int y, const Color3& color, int cover) {
        if (!cover) return;
        unsigned char* pixel = &rgba_[(std::size_t(y) * width_ + x) * 4];
        const int ink[] = {color.r, color.g, color.b};
        const int below = pixel[3] * (255 - cover) / 255, alpha = cover + below;
        for (int i = 0; i < 3; i++) pixel[i] = static_cast<unsigned char>((ink[i] * cover + pixel[i] * below) / alpha);
        pixel[3] = static_cast<unsigned char>(alpha);
    }

    int width_, height_;
    std::vector<unsigned char> rgba_;
};

void drawLine(const TextItem& item, const Layout& layout, const Line& line, float sharpness, Canvas& canvas) {
    Font& font = theFont();
    const int base = int(std::lround((float(line.top) + font.ascent() * line.size) * sharpness));
    float x = indentOf(item, layout, line);
    for (std::size_t i = line.first; i < line.last; i++) {
        const Letter& letter = layout.letters[i];
        const TextRun& run = item.runs[std::size_t(letter.run)];
        const float size = sizeOf(item, letter.run) * sharpness;
        // Both edges are rounded from the exact place, not added up from rounded widths. One
        // letter's right edge is thus the next one's left, and underlines join without a gap,
        // blanks included.
        const int left = int(std::lround(x * sharpness)), right = int(std::lround((x + letter.width) * sharpness));
        if (!isBlank(letter)) {
            const Font::Glyph& glyph = font.glyph(letter.character, size);
            canvas.letter(glyph, left + glyph.left, base + glyph.top, run.color);
        }
        const int under = base + int(std::lround(font.underlineDepth() * size));
        if (run.underline) canvas.bar(left, right, under, under + std::max(1, int(size / 20)), run.color);
        x += letter.width;
    }
}

}  // namespace

bool isUnseen(char32_t character) {
    const std::lock_guard lock(turn);
    return isBlank(character) || theFont().advance(character) == 0;
}

bool measureText(const TextItem& item, float width, int& pixelWidth, int& pixelHeight) {
    const std::lock_guard lock(turn);
    const Layout& layout = layOut(item, width);
    const bool any = hasText(item);
    pixelWidth = any ? layout.width : 0;
    pixelHeight = layout.height;
    return any;
}

Point endOfText(const TextItem& item) {
    const std::lock_guard lock(turn);
    const Layout& layout = layOut(item, 0);
    // After a closing line feed this is still the line before it, since such a feed makes no line
    // of its own. In a picture 40 high whose one line takes 25, the height returned is 40 - 0 -
    // 12.5 = 27.5.
    const Line& last = layout.lines.back();
    return {std::min(indentOf(item, layout, last) + last.width, float(layout.width)),
            float(layout.height - last.top) - float(heightOf(last)) / 2};
}

Image* drawText(const TextItem& item, float width, float sharpness) {
    if (!hasText(item)) return nullptr;
    const std::lock_guard lock(turn);
    const Layout& layout = layOut(item, width);
    // Rounded up and at least 1, so that a layout without width still makes a canvas: 101 units at
    // sharpness 1.5 are 152 pixels.
    const auto pixels = [=](int units) { return std::max(1, int(std::ceil(float(units) * sharpness - tolerance))); };
    Canvas canvas(pixels(layout.width), pixels(layout.height));
    for (const Line& line : layout.lines) drawLine(item, layout, line, sharpness, canvas);
    return canvas.take();
}

}  // namespace engine
