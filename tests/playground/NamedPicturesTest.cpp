#include "playground/art/NamedPictures.h"

#include <gtest/gtest.h>

TEST(NamedPictures, AreFoundAsPanelsWriteThem) {
    const struct {
        const char* code;
        NamedPictures expected;
    } cases[] = {
        {R"(setFrame("ui_agate", "a.png", "a_sel.png"); place(picture("ui_common", "b.png")))",
         {{"ui_agate", {"a.png", "a_sel.png"}}, {"ui_common", {"b.png"}}}},
        {R"(constexpr char sheet[] = "ui_agate", common[] = "ui_common";
            picture(common, "b.png"); picture(sheet, isBig ? "big.png" : "small.png"))",
         {{"ui_agate", {"big.png", "small.png"}}, {"ui_common", {"b.png"}}}},
        {R"(constexpr struct { const char* frame; int tag; } rows[] = {{"x.png", 1}, {"y.png", 2}};
            for (auto& row : rows) smallPicture("ui_agate", row.frame);)",
         {{"ui_agate", {"x.png", "y.png"}}}},
        {R"(picture("ui_agate", "agate_pot.png"); addBowl("agate_big", "ingot_big"); log("agate");
            setFrame("ui_agate", frame + ".png", frame + "_sel.png"))",
         {{"ui_agate", {"agate_pot.png", "agate_big.png", "agate_big_sel.png"}}}},
        {R"(sheetFrame("ui_agate", formatText("%s.png", name)); setIconWithPlist("青龙剑"); log("ok");)",
         {{"青龙剑", {"png_output_青龙剑.png"}}}},
    };
    for (const auto& [code, expected] : cases) EXPECT_EQ(picturesNamedIn(code), expected) << code;
    EXPECT_EQ(picturesNamedIn(R"(setDigitTemplate("ui_fight", "数字_%d.png"))")["ui_fight"].size(), 10u);
}
