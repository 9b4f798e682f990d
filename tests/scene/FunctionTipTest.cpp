#include "core/FunctionIds.h"
#include "engine/actions/CallAction.h"
#include "scene/guide/ZV_FunctionTipWnd.h"
#include "tests/support/HudTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Counter : Object {
    void add() { calls++; }
    int calls = 0;
};
}  // namespace

TEST(FunctionTip, ClosesEverywhereAndGoesOnInTheTown) {
    HudTown town;
    const auto closed = make<Counter>();
    for (const auto kind : {sceneCity, sceneInstanceDungeon}) {
        town.enter(kind);
        auto* tip = town.open<ZV_FunctionTipWnd>();
        tip->setTip_menu_type(function::fate);
        tip->setTipImage("功能引导_布阵拖拽");
        tip->setWindowClosedHandler(weakCall(closed.get(), &Counter::add));
        EXPECT_TRUE(town.shows("png_output_功能引导_布阵拖拽.png"));
        town.tap("我知道了");
        EXPECT_EQ(town.current(), nullptr);
        town.wait(2);
        EXPECT_EQ(town.shows("菜单项_命格"), kind == sceneCity);
    }
    EXPECT_EQ(closed->calls, 2);
}
