#include "playground/art/PictureList.h"

#include <gtest/gtest.h>

TEST(PictureList, SpellsOutBracesAndKeepsCaptionsAndWordsInStep) {
    const auto list = PictureList::read({{"shop/a.txt", R"([ui_shop]
        btn_{buy,sell}{,_sel}.png button 120x50 "{买 入,卖出}" $2{,lit}  # {a remark}
        + 60,25 emblem 9x9 {bag,coin} $2{,lit}
        [ui_map_$1]
        map_{08..10}.jpg map 10x$1)"},
                                         {"shop/b.txt", "[ui_shop]\nx.png icon 8x8\n[own]\n火 flame 9x9 frames=2"}});
    EXPECT_EQ(list.sheets.at("ui_shop").size(), 5u);
    const Picture* pressed = list.find("ui_shop", "btn_buy_sel.png");
    ASSERT_TRUE(pressed);
    EXPECT_EQ(pressed->caption, "买 入");
    EXPECT_EQ(pressed->words, std::vector<std::string>{"lit"});
    EXPECT_EQ(pressed->parts.at(0).words, (std::vector<std::string>{"bag", "lit"}));
    EXPECT_FALSE(list.find("ui_shop", "btn_sell.png")->has("lit"));
    EXPECT_EQ(list.sheets.at("ui_map_09").at("map_09.jpg").height, 9);
    EXPECT_TRUE(list.find("火", "png_output_火_1.png"));
    EXPECT_FALSE(list.find("ui_map_09", "x.png"));
}

TEST(PictureList, NamesTheLinesThatAreWrong) {
    const std::pair<const char*, const char*> cases[] = {
        {"[one]\nx.png icon 8x8", ""},
        {"[other]\n\nx.png icon 9x8", "b.txt:3: x.png is 9x8 here and 8x8 in a.txt:2"},
        {"y.png icon 8x8", "b.txt:1: no [sheet] stands above this line"},
        {"[one]\ny.png 8x8", "b.txt:2: a line reads NAME KIND WIDTHxHEIGHT"},
        {"[own]\ny portrait 8x8 like=nobody", "b.txt:2: there is no figure nobody"}};
    for (const auto& [second, expected] : cases) {
        std::string complaint;
        try {
            PictureList::read({{"a.txt", "[one]\nx.png icon 8x8"}, {"b.txt", second}});
        } catch (const std::runtime_error& error) {
            complaint = error.what();
        }
        EXPECT_EQ(complaint, expected);
    }
}
