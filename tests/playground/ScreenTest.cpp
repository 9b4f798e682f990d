#include "playground/play/Screen.h"

#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"
#include "core/ZVSceneBase.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

TEST(Screen, FindsThingsAsPlaysNameThem) {
    TestTown town;
    auto* card = place(picture("test", "card_400_100.png"), center, 300, 200, town.scene());
    place(label("购买"), center, 300, 50, card);
    const struct {
        const char* text;
        float x, y;
    } labels[] = {{"购买", 600, 402}, {"购买", 400, 398}, {"铁剑", 700, 400}, {"攻击", 100, 500},
                  {"+80", 200, 500},  {"+90", 200, 550},  {"in 15", 50, 50},  {"购买", 2000, 400}};
    for (const auto& [text, x, y] : labels) place(label(text), center, x, y, town.scene());
    town.wait(0.1f);

    const std::pair<const char*, const char*> cases[] = {
        {"购买 #1", "@400,398"},        {"购买 #2", "@600,402"},
        {"购买 #3", "@400,200"},        {"购买 #4", ""},  // off the screen
        {"购买 near 铁剑", "@600,402"}, {"购买 #2 near 铁剑", "@400,398"},
        {"购买 in card", "@400,200"},   {"铁剑 in card", ""},
        {"攻击 +80", "@100,500"},       {"攻击 +90", ""},
        {"\"in\" 1", "@50,50"},         {"=15", ""},
    };
    for (const auto& [name, expected] : cases) {
        const auto found = play::Screen().find(play::Line{"", "see", name}.words());
        EXPECT_EQ(found ? play::written(found->middle()) : "", expected) << name;
    }
}
