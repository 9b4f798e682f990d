#include "scene/guide/ZVGuide.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/widgets/ZVUIBase.h"
#include "core/ZVRegex.h"
#include "engine/files/UserDefaults.h"
#include "scene/ZVScene_City.h"
#include "scene/guide/ZV_FunctionTipWnd.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVMenuBarSystem.h"
#include "scene/walking/ZVRoleLayer.h"
#include "tests/support/MemoryFiles.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <functional>

using namespace Zelvan;

namespace {
struct City : ZVScene_City {
    Ref<UILayer_Main> hud = make<UILayer_Main>();
    Ref<ZVRoleLayer> roles = make<ZVRoleLayer>();
    Ref<ZVUIBase> guideBase{ZVUIBase::object()};
    City() {
        for (Node* part : {(Node*)hud.get(), (Node*)roles.get(), (Node*)guideBase.get()}) addChild(part);
    }
    UILayer_Main* getSystemUI() const override { return hud.get(); }
    ZVRoleLayer* getRoleLayer() const override { return roles.get(); }
    ZVUIBase* getGuideBase() const override { return guideBase.get(); }
};

// A file in which every step shows its own name.
std::string stepsFile(std::initializer_list<const char*> names) {
    std::string steps;
    for (const std::string name : names)
        steps += "<key>" + name + "</key><dict><key>type</key><string>dialog</string><key>icon</key><string>下箭头" +
                 "</string><key>align</key><string>0,0</string><key>text</key><string>" + name + "</string></dict>";
    return steps;
}

class Guide : public testing::Test {
protected:
    Guide() {
        ZVWorld::registerScene(sceneCity, []() -> ZVSceneBase* { return new City; });
        UserDefaults::setText("uuid", uuid);
        town = std::make_unique<TestTown>();
        town->wait(1);
    }
    ~Guide() override {
        town.reset();
        ZVWorld::registerScene(sceneCity, nullptr);
    }

    City* city() const { return dynamic_cast<City*>(town->scene()); }
    static ZVGuide& guide() { return *ZVGuide::_instance(); }
    static void trace(int quest, int state) {
        guide().traceQuest(record({{"id", box(quest)}, {"begin_npc_id", box(5)}, {"end_npc_id", box(7)}}), state);
    }
    std::string mark() const {
        const auto texts = town->texts(city()->guideBase.get());
        return texts.empty() ? "" : texts.front();
    }

    struct Event {
        std::function<void()> happens;
        const char* mark;  // shown afterwards
    };
    void follow(std::initializer_list<Event> events) {
        int number = 0;
        for (const Event& event : events) {
            event.happens();
            EXPECT_EQ(mark(), event.mark) << "event " << number;
            number++;
        }
    }

    MemoryFiles files{
        {"guide_new.plist",
         "<plist><dict>" +
             stepsFile({"任务追踪", "NPC对话", "点击系统菜单", "指向强化菜单", "指向布阵菜单", "点击强化", "点击关闭",
                        "选择人物", "点击李大娘", "点击邀请", "拖动张麻子", "点击猎命师_蜀山", "点击猎命师_昆仑",
                        "开始猎命", "点这里猎取命格", "点这里拾取命格", "打开命格背包", "将命格拖拽到这里"}) +
             "<key>menu</key><dict><key>type</key><string>menu</string><key>icon</key><string>左箭头</string>"
             "<key>x</key><string>10</string><key>y</key><string>20</string></dict>"
             "<key>map</key><dict><key>type</key><string>parallax</string><key>icon</key><string>左箭头</string>"
             "<key>x</key><string>10</string><key>y</key><string>20</string><key>align</key><string>1,1</string></dict>"
             "</dict></plist>"}};
    std::unique_ptr<TestTown> town;
    const std::string uuid = ZVGeneratorGUIDS();
};
}  // namespace

TEST_F(Guide, LeadsToTheFirstUpgradeAndBackToTheQuest) {
    follow({
        {[] { guide().upgradeEqGuideMenu(); }, "指向强化菜单"},
        {[] { guide().systemMenuTouch(false); }, "点击系统菜单"},
        {[] { trace(2, 0); }, "点击系统菜单"},
        {[] { guide().systemMenuTouch(true); }, "指向强化菜单"},
        {[] { guide().openUpgradeEqDialog(); }, "点击强化"},
        {[] { guide().doUpgradeEq(); }, "点击关闭"},
        {[] { guide().closeUpgradeEqDialog(); }, "任务追踪"},
        {[] { guide().openNPCDialog(7); }, "NPC对话"},
        {[] { trace(2, 1); }, "任务追踪"},
        {[] { guide().openNPCDialog(7); }, ""},
    });
}

TEST_F(Guide, LeadsBackToTheMenuWhoeverLeavesALesson) {
    follow({
        {[] { trace(2, 0); }, "点击系统菜单"},
        {[] { guide().openRoleListDialog(panel::upgradeTopBar); }, "选择人物"},
        {[] { guide().selectRole(panel::upgradeTopBar); }, "选择人物"},
        {[] { guide().openUpgradeEqDialog(); }, "点击强化"},
        {[] { guide().openRoleDialog(); }, ""},  // over its tab
        {[] { guide().openRoleListDialog(panel::upgradeTopBar); }, "选择人物"},
        {[] { guide().closeRoleListDialog(panel::upgradeTopBar); }, "点击系统菜单"},
        {[&] { city()->hud->getMenuBar()->expand(), guide().closeUpgradeEqDialog(); }, "指向强化菜单"},
    });
}

TEST_F(Guide, MarksTheWayOnWhenADeedIsToldBehindItsWindow) {
    follow({
        {[] { trace(2, 0), guide().openUpgradeEqDialog(), guide().closeUpgradeEqDialog(); }, "点击系统菜单"},
        {[] { guide().doUpgradeEq(); }, "任务追踪"},
        {[] { trace(4, 1), guide().openPartnersDialog(), guide().closePartnersDialog(); }, "点击李大娘"},
        {[] { guide().doPartners(); }, "点击系统菜单"},
        {[] { trace(70, 2), guide().openFateInn(), guide().closeFateInn(); }, "点击猎命师_蜀山"},
        {[] { guide().fateAppoint(); }, "点击猎命师_蜀山"},
    });
}

TEST_F(Guide, IntroducesTheFormationBeforeItsPanelOpens) {
    bool isIntroduced = false;
    follow({
        {[] { trace(4, 1); }, "点击李大娘"},
        {[] { guide().openPartnersDialog(); }, "点击邀请"},
        {[] { guide().doPartners(); }, "点击关闭"},
        {[] { guide().closePartnersDialog(); }, "点击系统菜单"},
        {[&] { city()->hud->getMenuBar()->expand(), trace(4, 1); }, "指向布阵菜单"},
        {[] { guide().closePartnersDialog(); }, "指向布阵菜单"},
        {[&] { trace(4, 1), isIntroduced = guide().openDeployDialog(), town->wait(0.2f); }, ""},
    });
    EXPECT_TRUE(isIntroduced);
    ASSERT_TRUE(dynamic_cast<ZV_FunctionTipWnd*>(town->current()));
    EXPECT_TRUE(town->shows("功能引导_布阵拖拽"));
    town->close();

    follow({
        {[&] { isIntroduced = guide().openDeployDialog(); }, "拖动张麻子"},
        {[] { guide().systemMenuTouch(false); }, "拖动张麻子"},
        {[] { guide().doDeploy(0); }, "点击关闭"},
        {[] { guide().closeDeployDialog(); }, ""},
    });
    EXPECT_FALSE(isIntroduced);
}

TEST_F(Guide, StaysHiddenFromOneFunctionTipToTheNext) {
    guide().upgradeEqGuideMenu();
    ASSERT_NE(mark(), "");
    town->open<ZV_FunctionTipWnd>();
    pushPanel(panel::functionTipWnd);
    closePanel(panel::functionTipWnd);
    town->wait(0.2f);
    trace(1, 1);  // a reply may come meanwhile
    EXPECT_EQ(mark(), "");
    town->close();
    EXPECT_NE(mark(), "");
}

TEST_F(Guide, TeachesToHuntFates) {
    follow({
        {[] { trace(70, 2); }, "点击猎命师_蜀山"},
        {[] { guide().openNPCDialog(71); }, "开始猎命"},
        {[] { guide().openFateInn(); }, "点这里猎取命格"},
        {[] { guide().closeNPCDialog(71); }, "点这里猎取命格"},
        {[] { guide().fateAppoint(); }, "点这里拾取命格"},
        {[] { guide().pickupFate(); }, "打开命格背包"},
        {[] { guide().openFateBag(); }, "将命格拖拽到这里"},
        {[] { guide().closeFateInn(); }, "将命格拖拽到这里"},
        {[] { guide().dragFateInBag(); }, "点击关闭"},
        {[] { guide().closeFateBag(); }, "点击猎命师_蜀山"},
        {[] { trace(71, 2); }, ""},
        {[] { guide().openFateBag(); }, "点击关闭"},
        {[] { guide().closeFateBag(); }, ""},
    });
}

TEST_F(Guide, KeepsWhatEachCharacterHasLearned) {
    trace(2, 1);
    guide().doUpgradeEq();
    UserDefaults::setText("uuid", ZVGeneratorGUIDS());
    follow({{[] { trace(2, 1); }, "点击系统菜单"}});
    UserDefaults::setText("uuid", uuid);
    follow({{[] { trace(2, 1); }, "任务追踪"}});
}

TEST_F(Guide, PlacesMarksWhereTheyBelong) {
    const auto only = [](const Node* parent) -> Node* {
        for (Node* child : parent->getChildren())
            if (child->isVisible()) return child;  // the role layer has its arrow too
        return nullptr;
    };
    const float width = 960, height = 640;

    const Node* menu = city()->hud->getMenuBar();
    const auto parts = menu->getChildren().size();
    EXPECT_TRUE(guide().bindSalt("menu"));
    ASSERT_EQ(menu->getChildren().size(), parts + 1);
    Node* mark = menu->getChildren()[parts];
    EXPECT_EQ(mark->getPosition(), Point(20, 40));
    EXPECT_EQ(mark->getZOrder(), 0);

    EXPECT_TRUE(guide().bindSalt("map"));
    EXPECT_EQ(menu->getChildren().size(), parts);
    mark = only(city()->roles.get());
    ASSERT_TRUE(mark);
    EXPECT_EQ(mark->getPosition(), Point(width + 20, height + 40));
    EXPECT_EQ(mark->getZOrder(), 2000);

    guide().cleanGuide("任务追踪");
    EXPECT_TRUE(only(city()->roles.get()));
    EXPECT_FALSE(guide().bindSalt("no such step"));
    EXPECT_FALSE(only(city()->roles.get()));
}
