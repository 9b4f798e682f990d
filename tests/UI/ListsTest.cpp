#include "UI/Lists.h"
#include "UI/controls/ZVOption.h"
#include "UI/controls/ZVSlider.h"
#include "UI/drag/DragGate.h"
#include "UI/lists/ZVScroll.h"
#include "UI/lists/ZVUIScroll.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/tabs/ZVUITabH.h"
#include "UI/tabs/ZVUITabV.h"
#include "engine/actions/CallAction.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/Textures.h"
#include "engine/input/Input.h"
#include "engine/text/Label.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
constexpr int boardType = 31, pageType = 32;
constexpr Size view(300, 200);

struct Page : ZVContentPlaneBase {
    Label* text = Label::create("", "", 20);

    void loadUIFace() override {
        setContentSize(view);
        addChild(text);
        text->setPosition(150, 100);
    }
    void asyncProcessData(Dictionary* reply, int) override { text->setString(Zelvan::textOf(reply, "text")); }
};

// A panel that writes down what its lists report.
struct Board : ZVContentPlaneBase {
    Texts heard;

    void loadUIFace() override {
        setAnchorPoint({});
        setContentSize({960, 640});
    }
    void turned() { heard.push_back("turned"); }
    void told(Object* data) { heard.push_back(Zelvan::textOf(data)); }

    template <class T>
    T* add(T* widget, Size size, Point at = {480, 320}) {
        widget->setContentSize(size);
        widget->setPosition(at);
        addChild(widget);
        return widget;
    }
};

struct Lists : testing::Test {
    TestTown town;
    Board* board = nullptr;

    void SetUp() override {
        registerPanel<Board>(boardType);
        registerPanel<Page>(pageType);
        board = town.open<Board>();
    }
    template <class T>
    T* addPages(int count) {
        T* pages = board->add(T::object(), view);
        pages->bindFlipEvent(weakCall(board, &Board::turned));
        pages->setContentTemplate(pageType, count);
        for (int i = 0; i < count; ++i)
            pages->getTemplateByFlipNumber(i)->asyncProcessData(record({{"text", box(i)}}), 0);
        return pages;
    }
    Texts heard() { return std::exchange(board->heard, {}); }
};

Point placeOf(Node* node) {
    return node->toWorld(Point());
}
}  // namespace

TEST_F(Lists, TurnOnePageASwipe) {
    for (const bool isColumn : {false, true}) {
        auto* pages = addPages<ZVFlipPlane>(0);
        pages->setFlipV(isColumn);
        pages->setContentTemplate(pageType, 3);
        const struct {
            float onwards;
            int page;
        } swipes[] = {{50, 0}, {-160, 0}, {110, 1}, {60, 1}, {300, 2}, {160, 2}, {-110, 1}};
        for (const auto& [onwards, page] : swipes) {
            const int before = pages->getCurFlipNum();
            town.swipe(pages, isColumn ? Point(0, onwards) : Point(-onwards, 0));
            EXPECT_EQ(pages->getCurFlipNum(), page) << onwards;
            EXPECT_EQ(heard().size(), std::size_t(page != before)) << onwards;
            // A column keeps its margin above the pages and, at its end, below them.
            const float margin = isColumn && page ? (page == 2 ? 20 : -20) : 0;
            EXPECT_EQ(placeOf(pages->getCurContent()), placeOf(pages) + Point(0, margin)) << onwards;
        }
        pages->removeFromParent();
    }
}

TEST_F(Lists, FindTheNearestPage) {
    auto* pages = addPages<ZVFlipPlane>(3);
    for (const auto& [wanted, page] : {std::pair(7, 2), {-1, 0}, {1, 1}}) {
        pages->playFlip(wanted);
        EXPECT_EQ(pages->getCurFlipNum(), page);
    }
    pages->asyncProcessDispatch(5, record({{"text", box("for whom it shows")}}), 0);
    town.wait(0.2f);
    EXPECT_EQ(town.texts(pages), Texts{"for whom it shows"});
    pages->removeAllContentTemplate();
    pages->playFlip(2);
    EXPECT_EQ(pages->getCurFlipNum(), 0);
}

TEST_F(Lists, PutPlainPagesSideBySide) {
    auto* pages = addPages<ZVFlipPlane>(0);
    pages->setContentTemplate(panel::plain, 2);
    EXPECT_EQ(placeOf(pages->getTemplateByFlipNumber(1)), placeOf(pages) + Point(view.width + 20, 0));
}

TEST_F(Lists, KeepThePageOnShowWhenAnotherGoes) {
    const struct {
        int shown, removed, number;
        const char* text;
        bool turns;
    } cases[] = {{1, 0, 0, "1", false}, {1, 2, 1, "1", false}, {2, 0, 1, "2", false},
                 {1, 1, 1, "2", true},  {2, 2, 1, "1", true},  {1, 9, 1, "1", false}};
    for (const auto& [shown, removed, number, text, turns] : cases) {
        auto* pages = addPages<ZVFlipPlane>(3);
        pages->playFlip(shown);
        heard();
        pages->removeContentTemplate(removed);
        town.wait(0.2f);
        EXPECT_EQ(pages->getCurFlipNum(), number) << shown << removed;
        EXPECT_EQ(town.texts(pages), Texts{text}) << shown << removed;
        EXPECT_EQ(heard().size(), std::size_t(turns)) << shown << removed;
        pages->removeFromParent();
    }
}

TEST_F(Lists, AddPagesToTheirOwnPanelBeneathATip) {
    auto* pages = addPages<ZVFlipPlane>(1);
    town.open<Page>();
    const int above = ZVUIBase::calcTouchPriority(0);
    pages->setContentTemplate(pageType, 1);
    EXPECT_EQ(pages->getTemplateByFlipNumber(1)->getTouchPriority(), pages->getCurContent()->getTouchPriority());
    EXPECT_EQ(ZVUIBase::calcTouchPriority(0), above);
}

TEST_F(Lists, ThatVanishUnderTheFingerLetDragsBeginAgain) {
    auto* pages = addPages<ZVFlipPlane>(1);
    Input::touch(Input::began, 0, 480, 320);
    town.wait(0.1f);
    EXPECT_FALSE(DragGate::isOpen);
    pages->removeFromParent();
    EXPECT_TRUE(DragGate::isOpen);
    Input::touch(Input::ended, 0, 480, 320);
}

TEST_F(Lists, StayOnThePageThatTurnsBeneathARestingFinger) {
    auto* pages = addPages<ZVFlipPlane>(4);
    Input::touch(Input::began, 0, 480, 320);
    town.wait(0.3f);
    pages->playFlip(1);
    town.wait(0.2f);
    Input::touch(Input::moved, 0, 450, 320);
    town.wait(0.1f);
    Input::touch(Input::ended, 0, 450, 320);
    town.wait(0.2f);
    EXPECT_EQ(pages->getCurFlipNum(), 1);
}

TEST_F(Lists, ScrollFreelyWithinTheirPage) {
    auto* scroll = board->add(ZVScroll::object(), {300, 400});
    scroll->setScrollV(true);
    scroll->setFlipMargin(0);
    Node* page = scroll->addContentTemplate(pageType);
    scroll->refreshCurrentContentTemplateSize({300, 900});
    const auto place = [&] { return placeOf(page).y - placeOf(scroll).y; };
    const struct { float drag, place; } drags[] = {{-200, -200}, {250, 0}, {-300, -300}, {-300, -500}};
    for (const auto& [drag, wanted] : drags) {
        town.swipe(scroll, {0, drag});
        EXPECT_NEAR(place(), wanted, 0.01f) << drag;
        EXPECT_TRUE(DragGate::isOpen) << "cells beside the list can be dragged again";
    }
    // What has become short is not left out of sight.
    scroll->refreshCurrentContentTemplateSize({300, 100});
    EXPECT_EQ(place(), 300);
}

TEST_F(Lists, ScrolledSlowlyTouchNothingInThem) {
    auto* scroll = board->add(ZVScroll::object(), view);
    scroll->setScrollV(true);
    scroll->addContentTemplate(pageType)->setContentSize({300, 900});
    for (const auto& button : std::initializer_list<Ref<ZVButton>>{make<ZVButton>(), make<ZVOption>()}) {
        button->setFrame("ui_test", "选项_64_64.png", "选项sel_64_64.png");
        button->bindOnTouchWithTargetEx(board, box("touched"), &Board::told);
        button->setPosition(150, 100);
        scroll->getCurContent()->addChild(button.get());
        town.swipe(button.get(), {0, -40});  // 5 a step
        EXPECT_EQ(heard(), Texts{});
        button->removeFromParent();
    }
}

TEST_F(Lists, ScrolledOverSeveralPagesFollowTheFinger) {
    auto* scroll = addPages<ZVScroll>(4);
    town.swipe(scroll, {-290, 0});  // in many steps, of which only one passes a page
    EXPECT_EQ(scroll->getCurFlipNum(), 1);
    EXPECT_EQ(heard().size(), 1u);
}

TEST_F(Lists, FillTheirPagesWhenTheyShow) {
    auto* pages = addPages<ZVFlipPlane>(0);
    auto* dots = board->add(ZV_UIIndicator::object(), {});
    Texts filled;
    const auto list = make<PagedList>(pages, dots, pageType, 5, [&](ZVContentPlaneBase*, int first, int count) {
        filled.push_back(std::to_string(first) + "+" + std::to_string(count));
    });
    const struct {
        std::function<void()> act;
        Texts filled;
        int pages, dot;
    } steps[] = {
        {[&] { list->setCount(12); }, {"0+5"}, 3, 0},
        {[&] { town.swipe(pages, {-60, 0}); }, {"5+5"}, 3, 0},  // only a glimpse
        {[&] { list->turn(1); }, {}, 3, 1},
        {[&] { list->turn(1); }, {"10+2"}, 3, 2},
        {[&] { list->turn(-1); }, {}, 3, 1},
        {[&] { list->setCount(7); }, {"5+2"}, 2, 1},
        {[&] { list->setCount(-4); }, {}, 0, 0},
        {[&] { list->setCount(2000000000); }, {"0+5"}, ZVFlipPlane::mostPages, 0},
    };
    for (const auto& step : steps) {
        filled.clear();
        step.act();
        EXPECT_EQ(filled, step.filled);
        EXPECT_EQ(pages->getTotalFlipNum(), step.pages);
        EXPECT_EQ(dots->getCurIndex(), step.dot);
    }
    list->turn(-1);
    EXPECT_EQ(town.hint(), "已经是第一页");
}

TEST_F(Lists, OfPartnersShowTheSameOneInANewOrder) {
    auto* pages = addPages<ZVFlipPlane>(0);
    Texts filled;
    const auto partners = make<RolePages>(pages, pageType, [&](ZVContentPlaneBase*, Dictionary* role) {
        filled.push_back(Zelvan::textOf(role, "role_name"));
    });
    const Given three({{{"player_role_id", 7}, {"role_name", "甲"}},
                       {{"player_role_id", 8}, {"role_name", "乙"}},
                       {{"player_role_id", 9}, {"role_name", "丙"}}});
    const Given renamed({{{"player_role_id", 9}, {"role_name", "丁"}}, {{"player_role_id", 7}, {"role_name", "甲"}}});
    partners->show(9);
    partners->setRoles(three.get());
    EXPECT_EQ(partners->shownRole(), 9);
    Object* page = pages->getCurContent();
    partners->setRoles(three.get());
    EXPECT_EQ(partners->pageOf(9), page);
    partners->setRoles(renamed.get());
    EXPECT_EQ(partners->shownRole(), 9);
    partners->show(7);
    EXPECT_EQ(filled, (Texts{"丙", "丙", "丁", "甲"}));
}

TEST_F(Lists, OfRowsBeginAtTheTop) {
    auto* scroll = board->add(ZVScroll::object(), {300, 100});
    scroll->setScrollV(true);
    for (const RowList::Order order : {RowList::FirstOnTop, RowList::LastOnTop}) {
        RowList rows(scroll);
        std::vector<ZVUIBase*> cells;
        for (int i = 0; i < 4; ++i) {
            cells.push_back(ZVUIBase::object());
            cells.back()->setContentSize({300, 40});
            rows.add(cells.back(), 10);
        }
        rows.done(order);
        if (order == RowList::LastOnTop) std::reverse(cells.begin(), cells.end());
        for (int i = 0; i < 4; ++i)
            EXPECT_EQ(placeOf(cells[std::size_t(i)]), placeOf(scroll) + Point(0, 60.0f - 50 * i)) << i;
    }
}

TEST_F(Lists, SliderFollowsTheFingerInAScaledPanel) {
    const auto picture = [](int width, int height) {
        return make<Image>(width, height, std::vector<unsigned char>(std::size_t(width * height * 4), 255));
    };
    Textures::add(picture(300, 20).get(), "拖动条底.png");
    Textures::add(picture(300, 20).get(), "拖动条.png");
    Textures::add(picture(20, 20).get(), "选中.png");
    auto* slider = ZVSlider::object();
    board->setScale(0.5f);
    board->add(slider, Size(slider->getContentSize()));
    slider->bindSliderAction(weakCallObject(board, &Board::told, box("moved")));
    EXPECT_EQ(slider->getPercentage(), 1);
    for (const auto& [way, value] : {std::pair(0, 0.5f), {-100, 0.0f}, {30, 0.7f}, {200, 1.0f}}) {
        town.swipe(slider, Point(float(way), 0));
        EXPECT_NEAR(slider->getPercentage(), value, 0.001f) << way;
    }
    EXPECT_FALSE(heard().empty());
    Textures::purge();
}

TEST_F(Lists, AreasGlideBackToCoverTheirView) {
    const auto free = [](ZVUIScroll*) {};
    const struct {
        const char* what;
        Size area;
        std::function<void(ZVUIScroll*)> set;
        Point drag, corner;  // of the area in the view
    } cases[] = {
        {"within its range", {500, 400}, free, {-50, 40}, {-150, -60}},
        {"too far", {500, 400}, free, {-170, 170}, {-200, 0}},
        {"one way only", {500, 400}, [](ZVUIScroll* s) { s->setLock_x(true); }, {-50, 40}, {-100, -60}},
        {"held by a barrier", {500, 400}, [](ZVUIScroll* s) { s->setBarrier_y(80); }, {0, 90}, {-100, -80}},
        {"smaller than the view", {100, 80}, free, {30, 10}, {130, 120}},
        {"narrow, but high", {100, 400}, free, {30, 10}, {0, -90}},
    };
    for (const auto& [what, size, set, drag, corner] : cases) {
        auto* scroll = board->add(ZVUIScroll::object(), view);
        auto* area = ZVUIBase::object();
        area->setContentSize(size);
        scroll->set_area(area);
        scroll->bind_pos(board, &Board::turned);
        set(scroll);
        town.swipe(scroll, drag);
        town.wait(0.3f);
        const Point seen = placeOf(area) - placeOf(scroll);
        EXPECT_NEAR(seen.x, corner.x, 0.01f) << what;
        EXPECT_NEAR(seen.y, corner.y, 0.01f) << what;
        EXPECT_FALSE(heard().empty()) << what;
        scroll->removeFromParent();
    }
}

TEST_F(Lists, TabsTellOfAChange) {
    auto* tabs = board->add(ZVUITabH::object(), {600, 50});
    for (const char* name : {"技能", "装备", "宠物"})
        tabs->addButton("ui_test", "选项_64_64.png", "选项sel_64_64.png", name);
    tabs->layout();
    tabs->bind(board, &Board::told);
    town.tap(tabs, "宠物");
    town.tap(tabs, "宠物");
    tabs->change(0, false);
    tabs->change(9, true);
    EXPECT_EQ(heard(), Texts{"102"});
    EXPECT_FALSE(tabs->getButton(0)->getStateNormal());
    EXPECT_TRUE(tabs->getButton(2)->getStateNormal());
}

TEST_F(Lists, DoNotKeepThePanelThatTheyTell) {
    auto* tabs = board->add(ZVUITabH::object(), {600, 50});
    tabs->bind(board, &Board::told);
    board->add(ZVUIScroll::object(), view)->bind_pos(board, &Board::turned);
    addPages<ZVFlipPlane>(2);
    const Weak<Board> panel(board);
    town.close();
    EXPECT_FALSE(panel.lock());
}

TEST_F(Lists, TabsInAColumnBeginAtTheTop) {
    auto* tabs = board->add(ZVUITabV::object(), {100, 300});
    for (const char* frame : {"页签_80_40.png", "页签_80_60.png"}) tabs->addButton("ui_test", frame, "");
    tabs->setSpace(10);
    tabs->layout();
    EXPECT_EQ(tabs->getButton(0)->getY(), 110);
    EXPECT_EQ(tabs->getButton(1)->getY(), 60);
}
