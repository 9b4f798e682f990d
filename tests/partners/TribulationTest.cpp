#include "UI/panels/AsksServer.h"
#include "features/partners/tribulation/ZV_UIDuJie.h"
#include "tests/partners/PartnersTown.h"

#include <gtest/gtest.h>

namespace {
struct TribulationWindow : testing::Test, PartnersTown {
    TribulationWindow() {
        window->set_player_role_id(4);
        sent();
    }
    ZV_UIDuJie* window = open<ZV_UIDuJie>();
};
}  // namespace

TEST_F(TribulationWindow, StartsWithTheHelperOnShowWhereHeWasPut) {
    tap("开始渡劫");
    reply("dujie.role_list", {{"player_role_list", roles()}});
    EXPECT_TRUE(shows("云中客"));
    wait(0.2f);       // it goes on by itself
    tap("开始渡劫");  // impatient
    reply("dujie.go_dujie", {{"result", 7}});
    reply("dujie.role_list", {{"player_role_list", roles()}});
    tap("右边箭头");
    askServerAgain();  // a lost connection is back
    tap(window, 13);
    tap("开始渡劫");
    EXPECT_EQ(sent(), (Texts{"dujie.go_dujie player_role_id=4 help_role_id=1 help_role_stand=2",
                             "dujie.go_dujie player_role_id=4 help_role_id=2 help_role_stand=1"}));
}

TEST_F(TribulationWindow, StaysWhenTheBattleComesWithoutItsReport) {
    reply("dujie.go_dujie", {{"result", 3}});
    wait(0.5f);
    EXPECT_EQ(hint(), "战斗请求失败，请重试");
    EXPECT_EQ(current(), window);
}
