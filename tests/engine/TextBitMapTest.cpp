/*
 * Drives the text items through the calls the Java side would make and reads the result back as
 * the width of the finished image. An item is found by its key and holds a list of runs, so the
 * calls build on each other and their order matters. Deleting the item at the end leaves nothing
 * under the key.
 */
#include "engine/drawing/Image.h"
#include "engine/platform/Jni.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {
constexpr int key = 7;

template <class... Arguments>
void tell(const char* method, Arguments... arguments) {
    Jni::call<Jni::Nothing>("ZVTextBitMap", method, "", key, arguments...);
}

int widthOf(float width = 0) {
    const Image* image = Image::fromTextItem(key, width);
    return image ? image->getWidth() : 0;
}
}  // namespace

TEST(TextBitMap, KeepsTheGamesTextsByKey) {
    tell("setFontSize", 20.0f);
    EXPECT_EQ(widthOf(), 0);

    tell("addText", std::string("二"), 0xFF0000);
    tell("insertText", 0, std::string("一"));
    // An index past the end appends, while -1 below is ignored.
    tell("insertText", 99, std::string("三四"), 0xFF00, 40.0f, true);
    tell("insertText", -1, std::string("never"));
    tell("setText", std::string("never"), 3);
    EXPECT_EQ(widthOf(), 20 + 20 + 80);
    // At 60, the first two characters make 40 and a third of 40 no longer fits, so the widest line
    // is 40.
    EXPECT_EQ(widthOf(60), 40 + 0);

    tell("setFontSize", 20.0f, 2);
    tell("removeText", 0);
    EXPECT_EQ(widthOf(), 20 + 40);
    tell("setFixedWidth", 50.0f);
    EXPECT_EQ(widthOf(), 50);
    tell("setFixedWidth", 0.0f);

    tell("clearAllText");
    EXPECT_EQ(widthOf(), 0);
    tell("setText", std::string("五"), 1);  // the run is still there
    EXPECT_EQ(widthOf(), 20);
    tell("removeAllText");
    tell("setText", std::string("五"), 1);
    EXPECT_EQ(widthOf(), 0);
    tell("addText", std::string("六"));
    EXPECT_EQ(widthOf(), 20) << "the item's own size outlives its runs";

    tell("deleteItem");
    tell("addText", std::string("六"));
    EXPECT_EQ(widthOf(), 21);
    tell("deleteItem");
}
