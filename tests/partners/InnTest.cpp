#include "features/partners/inn/ZV_UIPartnerPanel.h"
#include "features/partners/inn/ZV_UIPartners.h"
#include "tests/partners/PartnersTown.h"

#include <gtest/gtest.h>

namespace {
struct Inn : testing::Test, PartnersTown {
    void list(const Given& partners) {
        open<ZV_UIPartners>();
        reply("partners.partners_list", {{"curr_count", 3}, {"max_count", 7}, {"partners", partners}});
        sent();
    }
    std::vector<ZV_UIPartnerPanel*> cards() {
        std::vector<ZV_UIPartnerPanel*> found;
        for (const Shown& shown : shownIn(current()))
            if (auto* card = dynamic_cast<ZV_UIPartnerPanel*>(shown.node.get())) found.push_back(card);
        return found;
    }
    std::vector<int> shownKinds() {
        std::vector<int> kinds;
        for (const auto* card : cards()) kinds.push_back(card->getRoleId());
        return kinds;
    }
};
}  // namespace

TEST_F(Inn, ShowsTheHighestFameLevelsFirstThreeToAPage) {
    GivenList partners;
    for (int kind = 1; const int level : {0, 5, -100, 0, 5})
        partners.add({{"rold_id", kind++}, {"fame_level_for_role", level}});
    list(partners);
    EXPECT_EQ(shownKinds(), (std::vector{2, 5, 1}));
    swipe(current(), {-400, 0});
    wait(0.5f);
    EXPECT_EQ(shownKinds(), std::vector{4});
}

TEST_F(Inn, SaysWhenNobodyIsThere) {
    list(GivenList());
    EXPECT_TRUE(shows("目前还没有伙伴可以招募"));
    EXPECT_TRUE(shows("3/7"));
}

TEST_F(Inn, FameIsNeededOfAllButThoseWhoComeBack) {
    list({{{"rold_id", 7}, {"fame", 100}, {"is_invite_before", 1}},
          {{"rold_id", 8}, {"fame", 101}, {"is_invite_before", 1}},
          {{"rold_id", 9}, {"fame", 101}}});
    for (auto* card : cards()) tap(card, 1);
    EXPECT_EQ(sent(), (Texts{"partners.partners_invite role_id=7", "partners.partners_invite role_id=9"}));
    EXPECT_TRUE(shows("归队", cards()[2]));
}

TEST_F(Inn, ALaterListReplacesTheCards) {
    list({{{"rold_id", 7}}, {{"rold_id", 8}}});
    reply("partners.partners_list", {{"partners", {{{"rold_id", 8}}, {{"rold_id", 9}}}}});
    EXPECT_EQ(shownKinds(), (std::vector{8, 9}));
}

TEST_F(Inn, EachAnswerMarksTheCardThatAsked) {
    list({{{"rold_id", 7}}, {{"rold_id", 8}}});
    for (auto* card : cards()) tap(card, 1);
    tap(cards()[0], 1);  // impatient
    EXPECT_EQ(sent().size(), 2);
    reply("partners.partners_invite", {{"result", 2}});
    reply("partners.partners_invite", {{"result", 4}});
    EXPECT_TRUE(shows("已邀请", cards()[0]));
    EXPECT_FALSE(shows("已邀请", cards()[1]));
    EXPECT_TRUE(shows("4/7"));
    EXPECT_EQ(sent(), (Texts{"role.get_role_list player_id=1", "partners.partners_list type=0"}));
}
