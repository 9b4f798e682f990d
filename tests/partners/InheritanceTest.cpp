#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "features/partners/inheritance/ZV_UIInherit.h"
#include "tests/partners/PartnersTown.h"

#include <gtest/gtest.h>

namespace {
struct Inheritance : testing::Test, PartnersTown {
    Inheritance() {
        pushPanel(panel::inherit, ZV_DLG_INFO::with(box(2)));
        wait(0.2f);
    }
    void attributes(int base) {
        reply("inherit.role_attribute", {{"attribute_info_list", {GivenFields{{"base", base}, {"train", 50}}}}});
    }
    void list() { reply("inherit.role_list", {{"player_role_list", roles()}}); }
    void preview(int coins) {
        reply("inherit.attribute_after_inherit",
              {{"coin", coins}, {"attribute_info_list", {GivenFields{{"base", 400}, {"train", 20}}}}});
    }
    void openPicker() { tap(findPanel(panel::inherit), 10); }
    void choose(const char* name) { tap(findPanel(panel::inheritDialog), name); }
    void closePicker() { tapAt({900, 100}); }
    void chooseInPeace(const char* name) {
        attributes(700);
        list();
        openPicker();
        list();
        choose(name);
        attributes(300);
        list();
        preview(5000);
    }
};
}  // namespace

TEST(InheritancePrices, TheQuestionNamesWhatIsPaid) {
    const auto asks = [](const std::string& price) { return "每个伙伴只能传承一次，确认花费" + price + "进行传承？"; };
    EXPECT_EQ((InheritancePrices{.skillWithCoins = 200}.coinQuestion()), asks("200阅历"));
    EXPECT_EQ((InheritancePrices{.ingots = 50, .skillWithIngots = 30}.ingotQuestion()), asks("50元宝、30阅历"));
    EXPECT_EQ((InheritancePrices{1, 2, 3, 4}.coinQuestion()), asks("2铜钱、4阅历"));
    EXPECT_EQ((InheritancePrices{.coins = 2}.ingotQuestion()), "");
}

TEST_F(Inheritance, RunsFromTheChoiceToTheNewRoleList) {
    chooseInPeace("老周");
    EXPECT_FALSE(shows("阿青", findPanel(panel::inheritDialog)));
    for (const char* cell : {"750", "300+100", "50+0", "420"}) EXPECT_TRUE(shows(cell)) << cell;
    closePicker();
    sent();
    tap("开始传承");
    tap("确定");
    reply("inherit.inherit", {{"result", 0}});
    wait(1.5f);
    EXPECT_EQ(question(), "传承成功");
    tap("确定");
    wait(0.5f);
    EXPECT_FALSE(current());
    EXPECT_EQ(sent(), (Texts{"inherit.inherit from_player_role_id=2 to_player_role_id=3 is_use_ingot=0",
                             "role.get_role_list player_id=1"}));
}

TEST_F(Inheritance, ThePriceForAnEarlierReceiverIsNeverAsked) {
    chooseInPeace("老周");
    choose("剑灵");
    tapAt(Shown::find(shownIn(findPanel(panel::inheritDialog)), "铁牛")->middle());
    preview(7000);
    closePicker();
    tap("开始传承");
    EXPECT_EQ(question(), "");
}
