#include "UI/layouts/ZVBorderLayout.h"
#include "UI/layouts/ZVFlowLayout.h"
#include "UI/layouts/ZVGridLayout.h"
#include "UI/layouts/ZVHBoxLayout.h"
#include "UI/layouts/ZVLayoutItem.h"
#include "UI/layouts/ZVVBoxLayout.h"
#include "UI/widgets/ZVUIBase.h"
#include "tests/support/TestWorld.h"

#include <gtest/gtest.h>

#include <sstream>

using namespace Zelvan;

namespace {
ZVUIBase* widget(float width, float height, const Point& anchor = {0.5f, 0.5f}) {
    ZVUIBase* made = ZVUIBase::object();
    made->setContentSize({width, height});
    made->setAnchorPoint(anchor);
    return made;
}

// The boxes of the widgets in the order of their cells, "x,y widthxheight", then the size of them all.
std::string placed(ZVLayout& layout, const Point& origin = {}) {
    layout.updateByOrigin(origin);
    std::ostringstream text;
    for (const auto& item : layout.getItems()) {
        if (!item->getWidget()) continue;
        const Rect box = item->getWidget()->boundingBox();
        text << box.minX() << "," << box.minY() << " " << box.size.width << "x" << box.size.height << "; ";
    }
    const Size size = layout.getFinalSize();
    text << size.width << "x" << size.height;
    return text.str();
}

struct Layouts : testing::Test {
    TestWorld world;
    Ref<ZVUIBase> host = make<ZVUIBase>();

    template <class Layout>
    Ref<Layout> filled(std::initializer_list<Size> sizes) {
        auto layout = make<Layout>();
        layout->setHostNode(host.get());
        for (const Size& size : sizes) layout->addWidget(widget(size.width, size.height));
        return layout;
    }
};
}  // namespace

TEST_F(Layouts, RowsRunRightAndColumnsDown) {
    const std::initializer_list<Size> sizes = {{30, 10}, {50, 20}, {20, 5}};
    auto row = filled<ZVHBoxLayout>(sizes);
    EXPECT_EQ(placed(*row, {100, 200}), "100,200 30x10; 130,200 50x20; 180,200 20x5; 100x20");
    EXPECT_EQ(placed(*filled<ZVVBoxLayout>(sizes)), "0,25 30x10; 0,5 50x20; 0,0 20x5; 50x35");

    dynamic_cast<ZVUIBase*>(row->itemByIndex(1)->getWidget())->setAllowLayout(false);
    EXPECT_EQ(placed(*row, {100, 200}), "100,200 30x10; 130,200 50x20; 130,200 20x5; 50x10");

    row->itemByIndex(0)->getMargin()->setH(3, 5);
    row->itemByIndex(2)->getMargin()->setH(0, 7);
    row->getMargin()->setAll(10);
    EXPECT_EQ(placed(*row), "13,10 30x10; 130,200 50x20; 48,10 20x5; 85x30");
    EXPECT_EQ(row->widgetsLength(0, 3), 108);
    EXPECT_EQ(row->widgetsLengthPlusLastSpacing(1, 9), 77);
}

TEST_F(Layouts, ContentIsAlignedInItsCell) {
    const struct {
        int align;
        Point anchor, place;
    } cases[] = {
        {LayoutAlignTop | LayoutAlignLeft, {0.5f, 0.5f}, {20, 55}},
        {LayoutAlignTop | LayoutAlignLeft, {0, 0}, {10, 50}},
        {LayoutAlignCenter, {0, 0}, {50, 30}},
        {LayoutAlignRight | LayoutAlignVCenter, {1, 0}, {110, 30}},
        {LayoutAlignTop | LayoutAlignBottom | LayoutAlignHCenter, {0, 0}, {50, 10}},
        {0, {0, 0}, {10, 10}},
    };
    for (const auto& [align, anchor, place] : cases) {
        auto row = filled<ZVHBoxLayout>({});
        ZVUIBase* content = widget(20, 10, anchor);
        row->addWidget(content);
        row->itemByIndex(0)->setCellSize({100, 50});
        row->itemByIndex(0)->setAlign(align);
        for (int again = 0; again < 2; ++again) row->updateByOrigin(10, 10);
        EXPECT_EQ(content->getPosition(), place) << align;
    }
}

TEST_F(Layouts, RunsAndGridsHangFromTheTop) {
    auto run = filled<ZVFlowLayout>({{40, 10}, {40, 10}, {40, 10}, {40, 10}, {40, 10}});
    run->setReturnWidth(100);
    run->setIndent(10);
    EXPECT_EQ(placed(*run), "0,20 40x10; 40,20 40x10; 10,10 40x10; 50,10 40x10; 10,0 40x10; 100x30");
    EXPECT_EQ(run->getLineNum(), 3);

    auto grid = filled<ZVGridLayout>({});
    grid->setXAxisNum(3);
    grid->setYAxisNum(3);
    for (int i = 0; i < 9; ++i) grid->setWidgetByIndex(widget(20, 10), i);
    grid->setXAxisNum(2);
    grid->setYAxisNum(2);
    EXPECT_EQ(host->getChildren().size(), 5u + 4u) << "those of the run and of the smaller grid";
    grid->setAllCellSize(30, 10);
    EXPECT_EQ(placed(*grid), "5,10 20x10; 35,10 20x10; 5,0 20x10; 35,0 20x10; 60x20");
    EXPECT_EQ(grid->pointOfWidget(grid->itemByPoint(1, 1)->getWidget()), Point(1, 1));
    grid->removeWidgetByWidget(grid->itemByPoint(0, 0)->getWidget());
    EXPECT_EQ(grid->getEmptyCellNum(), 1);
    EXPECT_EQ(ZVGridLayout::indexToPoint(5, 0), Point(-1, 0));
}

TEST_F(Layouts, FramesStretchTheirEdges) {
    auto frame = filled<ZVBorderLayout>({});
    const Size sizes[] = {{10, 10}, {1, 10}, {10, 10}, {10, 1}, {10, 10}, {1, 10}, {10, 10}, {10, 1}, {1, 1}};
    for (int i = 0; i < 9; ++i) frame->setWidgetByIndex(widget(sizes[i].width, sizes[i].height), i);
    frame->setRefSize({100, 60});
    EXPECT_EQ(placed(*frame),
              "0,50 10x10; 10,50 80x10; 90,50 10x10; 90,10 10x40; 90,0 10x10; 10,0 80x10; 0,0 10x10; "
              "0,10 10x40; 10,10 80x40; 100x60");
    frame->setRefSize({15, 15});
    frame->update();
    EXPECT_EQ(frame->itemByIndex(ZVBorderLayout::Middle)->getWidget()->boundingBox().size, Size());
    frame->setWidgetByIndex(widget(0, 0), ZVBorderLayout::Left);
    frame->update();
    EXPECT_EQ(frame->getInnerContentSize(), Size(15, 15));
}

TEST_F(Layouts, OrdersPlaceNewCells) {
    auto row = filled<ZVHBoxLayout>({});
    const struct { int order, index; } cases[] = {{5, 0}, {3, 0}, {5, 1}, {9, 3}, {0, 0}};
    for (const auto& [order, index] : cases) {
        ZVUIBase* added = widget(1, 1);
        row->insertWidgetByOrder(added, order);
        EXPECT_EQ(row->indexOfWidget(added), index) << order;
    }
    row->insertWidget(widget(1, 1), 6);
    row->insertWidget(widget(1, 1), -1);
    EXPECT_EQ(row->getItems().size(), 5u);
}

TEST_F(Layouts, CellsOutliveTheLayoutsInThem) {
    auto row = filled<ZVHBoxLayout>({{10, 10}, {10, 10}});
    auto inner = filled<ZVVBoxLayout>({{20, 10}, {20, 10}});
    inner->getLayoutInfo().align = LayoutAlignBottom;
    inner->getMargin()->setAll(5);
    row->setLayoutByIndex(inner.get(), 0);
    EXPECT_EQ(row->getFinalSize(), Size(40, 30));
    EXPECT_EQ(row->getItems()[0]->getMargin(), inner->getMargin());

    Weak<ZVVBoxLayout> witness = inner.get();
    inner = nullptr;
    row->setWidgetByIndex(widget(10, 10), 0);
    EXPECT_FALSE(witness.lock());
    EXPECT_EQ(row->itemByIndex(0)->getAlign(), LayoutAlignBottom);
    EXPECT_EQ(row->getFinalSize(), Size(20, 10));
}
