/*
 * Checks how text is measured, broken into lines and drawn. Most tests build a TextItem from one
 * string, measure it and compare the size in multiples of the letter size and of the line height,
 * which is itself measured and not assumed. Where position and colour matter, the text is drawn
 * and the columns with ink are searched. Long texts, broken bytes and impossible sizes check that
 * the limits hold.
 */
#include "engine/drawing/Image.h"
#include "engine/geometry/Size.h"
#include "engine/objects/Ref.h"
#include "engine/text/TextItem.h"

#include <algorithm>
#include <limits>

#include <gtest/gtest.h>

using namespace engine;

namespace {
constexpr int letter = 20;  // a Chinese character is as wide as the letter size

TextItem itemOf(const std::string& text) {
    TextItem item;
    item.size = letter;
    // A run size of 0 stands for the size of the item. The last value underlines the run.
    item.runs = {{text, {}, 0, false}};
    return item;
}

// A width of 0 sets no limit, so lines end only at line breaks.
Size measure(const TextItem& item, float width = 0) {
    int w = 0, h = 0;
    measureText(item, width, w, h);
    return {float(w), float(h)};
}

int lineHeight() {
    return int(measure(itemOf("一")).height);
}

// The columns that carry ink of the colour, ends included; {-1, -1} for none.
std::pair<int, int> inkOf(const Image& image, const Color3& color) {
    std::pair<int, int> columns{-1, -1};
    for (int x = 0; x < image.getWidth(); x++)
        for (int y = 0; y < image.getHeight(); y++) {
            const unsigned char* pixel = &image.pixels()[std::size_t(y * image.getWidth() + x) * 4];
            // Half transparent edges are skipped and the colour has to match exactly, so runs of
            // different colours can be told apart.
            if (pixel[3] < 128 || Color3(pixel[0], pixel[1], pixel[2]) != color) continue;
            if (columns.first < 0) columns.first = x;
            columns.second = x;
        }
    return columns;
}
}  // namespace

TEST(TextItem, NeverFillsTheMemory) {
    std::string text;
    for (int i = 0; i < 500; ++i) text += "长";
    const Size size = measure(itemOf(text + std::string(2000, '\n') + "x"));
    EXPECT_EQ(size.width, 500 * letter);
    // Even at 20 pixels a line, 2001 lines would be 40020 high and, at 10000 across, make 400
    // million pixels. The width stays whole, so the height must be cut to 500 at most.
    EXPECT_LE(size.width * size.height, 5e6f);
}

TEST(TextItem, BreaksLines) {
    struct Case {
        const char* text;
        // Width and letters count characters, with 0 for no limit, while more is in pixels: a line
        // break at the very end adds 15 and not a whole line.
        int width, letters, lines, more;
    };
    const Case cases[] = {
        {"一二三四五六", 0, 6, 1, 0},   {"一二三四五六", 6, 6, 1, 0},
        {"一二三四五六七", 3, 3, 3, 0}, {"一二三四", 1, 1, 4, 0},
        {"　　一二", 0, 4, 1, 0},       {"一\n二三", 0, 2, 2, 0},
        {"一二\n", 0, 2, 1, 15},        {"一二\n\n", 0, 2, 2, 15},
        {"一二三，四", 3, 3, 2, 0},  // the comma takes its character along
    };
    for (const Case& c : cases) {
        const Size size = measure(itemOf(c.text), float(c.width * letter));
        EXPECT_EQ(size, Size(float(c.letters * letter), float(c.lines * lineHeight() + c.more))) << c.text << c.width;
    }
}

TEST(TextItem, AWholeTextLeavesNoLetterAloneInALastLine) {
    struct Case {
        const char* text;
        // Seven letters would break into 6 and 1, so one moves down and leaves 5 and 2. A full
        // stop does not count as company for the last letter, and a letter put alone by a line
        // break stays alone.
        int letters;  // of the longest line, where six fit
    };
    const Case cases[] = {
        {"一二三四五六七", 5},   {"一二三四五六七。", 5},     {"一二三四五六七八", 6},
        {"一二三四五六\n七", 6}, {"一二三四五六七\n八九", 5},
    };
    for (const Case& c : cases) {
        TextItem item = itemOf(c.text);
        item.isWhole = true;
        EXPECT_EQ(measure(item, 6 * letter).width, c.letters * letter) << c.text;
    }
    EXPECT_EQ(measure(itemOf(cases[0].text), 6 * letter).width, 6 * letter) << "the letters of a field stay in place";
}

TEST(TextItem, BreaksOtherTextAtBlanksAndOnlyTooLongWordsInside) {
    const float word = measure(itemOf("swords")).width;
    // The blank at the break adds nothing to the width. The same letters without a blank, in the
    // next line, are broken inside the word.
    EXPECT_EQ(measure(itemOf("swords swords"), word), Size(word, float(2 * lineHeight())));
    EXPECT_EQ(measure(itemOf("swordsswords"), word), Size(word, float(2 * lineHeight())));
    EXPECT_GT(measure(itemOf("  swords")).width, word);
    EXPECT_EQ(measure(itemOf("\tswords")), measure(itemOf("    swords")));
}

TEST(TextItem, LinesAreAsHighAsTheirLargestLetterWithSpacingOnlyBetweenThem) {
    TextItem item = itemOf("一\n");
    item.runs.push_back({"二", {}, 2 * letter, false});
    const float plain = measure(item).height;
    // One line at the plain size and one at twice that size make three line heights, give or take
    // a pixel of rounding.
    EXPECT_NEAR(plain, 3 * lineHeight(), 1);
    item.lineSpacing = -7;
    EXPECT_EQ(measure(item).height, plain - 7);
    item.lineSpacing = 0.5f;
    // Half a pixel of spacing comes out as a whole one.
    EXPECT_EQ(measure(item).height, plain + 1);
}

TEST(TextItem, RunsFollowEachOtherInTheirColoursAndAlignInAFixedWidth) {
    const Color3 red{255, 0, 0}, green{0, 255, 0};
    TextItem item = itemOf("一");
    item.runs = {{"一", red, 0, false}, {"二", green, 0, true}};
    item.fixedWidth = 5 * letter;
    // Two letters in a width of five leave three free: 60 pixels, of which 0, 30 or 60 lie to the
    // left.
    const int lefts[] = {0, 3 * letter / 2, 3 * letter};
    for (int alignment = 0; alignment < 3; alignment++) {
        item.alignment = alignment;
        const auto image = Ref<Image>::adopt(drawText(item, 0));
        ASSERT_EQ(image->getWidth(), 5 * letter);
        const int left = lefts[alignment];
        EXPECT_GE(inkOf(*image, red).first, left);
        EXPECT_LT(inkOf(*image, red).second, left + letter);
        // The underline spans the full width of its run, so its ends are exact. The red character
        // need not fill its cell and is only checked to lie within it.
        EXPECT_EQ(inkOf(*image, green), std::pair(left + letter, left + 2 * letter - 1)) << "the underline's ends";
    }
}

TEST(TextItem, HasNoPictureWithoutTextAndNoneLargerThanATexture) {
    EXPECT_EQ(drawText(itemOf(""), 0), nullptr);
    // Empty text still measures one line in height, though there is no picture of it.
    EXPECT_EQ(measure(itemOf("")), Size(0, float(lineHeight())));

    std::string endless;
    // Every third piece is a line break, which makes 10000 lines. The long row of letters after
    // them goes beyond the limit in width as well.
    for (int i = 0; i < 30000; i++) endless += i % 3 ? "一" : "\n";
    TextItem item = itemOf(endless + std::string(20000, 'w'));
    const auto image = Ref<Image>::adopt(drawText(item, 0));
    EXPECT_LE(std::max(image->getWidth(), image->getHeight()), 16384);
}

TEST(TextItem, TakesAnyBytesAndAnySize) {
    for (const float size : {-5.0f, 0.0f, 1e30f, std::numeric_limits<float>::quiet_NaN()}) {
        // Holds a character cut short, bytes that cannot occur in UTF-8, one that needs four
        // bytes, and control characters.
        TextItem item = itemOf("\xE4\xB8 \xFF\x80 😀\r\x01");
        item.size = item.lineSpacing = item.fixedWidth = size;
        // Nothing is compared: the test passes if the call returns. Infinite-looking sizes and NaN
        // have no valid conversion to int, so they must be caught before any. The adopted picture
        // is released at once.
        Ref<Image>::adopt(drawText(item, size));
    }
}
