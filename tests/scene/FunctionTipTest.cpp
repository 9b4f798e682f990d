#include "engine/actions/CallAction.h"
#include "scene/guide/ZV_FunctionTipWnd.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Counter : Object {
    void add() { calls++; }
    int calls = 0;
};
}  // namespace

TEST(FunctionTip, ClosesEverywhereAndGoesOnInTheTown) {
    static std::string followed;
    followed.clear();
    TestTown town;
    ZV_FunctionTipWnd::setSequel([](int menuType) { followed += std::to_string(menuType) + " "; });
    const auto closed = make<Counter>();
    for (const auto kind : {sceneCity, sceneEmpty}) {
        town.scene()->setSceneType(kind);
        auto* tip = town.open<ZV_FunctionTipWnd>();
        tip->setTip_menu_type(7);
        tip->setTipImage("功能引导_布阵拖拽");
        tip->setWindowClosedHandler(weakCall(closed.get(), &Counter::add));
        EXPECT_TRUE(town.shows("png_output_功能引导_布阵拖拽.png"));
        town.tap("我知道了");
        EXPECT_EQ(town.current(), nullptr);
    }
    EXPECT_EQ(closed->calls, 2);
    EXPECT_EQ(followed, "7 ");
}
