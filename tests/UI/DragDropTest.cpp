#include "UI/controls/ZVButton.h"
#include "UI/drag/ZVDragDropManager.h"
#include "UI/drag/ZV_UIEasyDragDrop.h"
#include "UI/lists/ZVScroll.h"
#include "engine/input/Input.h"
#include "engine/text/Label.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
constexpr int boardType = 31, coverType = 32;

struct Board : ZVContentPlaneBase {
    Texts heard;
    bool hasPicture = true;

    void loadUIFace() override {
        setAnchorPoint({});
        setContentSize({960, 640});
    }

    void ZVOnBegin(Object*, int) override { heard.push_back("touched"); }

    // A cell of the panel's own making.
    ZVDataObject* allow(Touch*, Node*) {
        auto* data = new ZVDataObject;
        if (hasPicture) data->setImage(ZVUIBase::object());
        return data;
    }
    void started(ZVDataObject*) { heard.push_back("start"); }
    void entered(Object*) { heard.push_back("enter"); }
    void left(Object*) { heard.push_back("leave"); }
    void done(ZVDataObject* data) {
        heard.push_back("done");
        data->setAccept(true);
    }
    void ended(ZVDataObject* data) { heard.push_back(data->getAccept() ? "accepted" : "refused"); }

    ZV_UIDragDropObject* addCell(float x) {
        auto* cell = ZV_UIDragDropObject::object();
        cell->bindAllowDrag(&Board::allow);
        cell->bindDragStart(&Board::started);
        cell->bindDragEnter(&Board::entered);
        cell->bindDragLeave(&Board::left);
        cell->bindDragDone(&Board::done);
        cell->bindDragEnd(&Board::ended);
        return place(cell, x);
    }
    ZV_UIEasyDragDrop* addItem(e_DragDropType kind, e_DragDropType partner, float x) {
        auto* item = ZV_UIEasyDragDrop::easyDragDrop(kind, partner, &Board::ended);
        item->setAcceptDrag(true);
        return place(item, x);
    }
    template <class Cell>
    Cell* place(Cell* cell, float x) {
        cell->setContentSize({80, 80});
        cell->setPosition(x, 300);
        addChild(cell);
        return cell;
    }
};

struct Cover : ZVContentPlaneBase {
    void loadUIFace() override { setContentSize({10, 10}); }
};

struct DragDrop : testing::Test {
    TestTown town;
    Board* board = nullptr;

    void SetUp() override {
        registerPanel<Board>(boardType);
        registerPanel<Cover>(coverType);
        board = town.open<Board>();
    }
    Texts heard() { return std::exchange(board->heard, {}); }
};
}  // namespace

TEST_F(DragDrop, TellsSourceAndTarget) {
    Node *from = board->addCell(200), *to = board->addCell(600), *nowhere = board->place(ZVUIBase::object(), 800);
    board->addCell(400);  // on the way
    town.drag(from, to);
    EXPECT_EQ(heard(), (Texts{"start", "enter", "leave", "enter", "done", "accepted"}));
    nowhere->setY(100);
    town.drag(from, nowhere);
    EXPECT_EQ(heard(), (Texts{"start", "refused"}));
    board->hasPicture = false;
    town.drag(from, to);
    EXPECT_EQ(heard(), Texts{});
}

TEST_F(DragDrop, StaysWithinThePanelOnTop) {
    Node *from = board->addCell(200), *to = board->addCell(600);
    town.open<Cover>();
    town.open<Cover>();
    town.drag(from, to);
    EXPECT_EQ(heard(), Texts{});
    town.close();
    town.close();
    town.drag(from, to);
    EXPECT_FALSE(heard().empty());
}

TEST_F(DragDrop, ItemsGoWhereTheyBelong) {
    const struct {
        e_DragDropType kind, partner, targetKind, targetPartner;
        bool accepted;
    } cases[] = {
        {dragKind::bag, dragKind::equipment, dragKind::equipment, dragKind::bag, true},
        {dragKind::bag, dragKind::equipment, dragKind::bag, dragKind::equipment, true},
        {dragKind::soulBag, dragKind::soulSlot, dragKind::soulSale, dragKind::soulBag, true},
        {dragKind::soulSlot, dragKind::soulBag, dragKind::soulSale, dragKind::soulBag, false},
    };
    for (const auto& [kind, partner, targetKind, targetPartner, accepted] : cases) {
        Node *from = board->addItem(kind, partner, 200), *to = board->addItem(targetKind, targetPartner, 600);
        town.drag(from, to);
        EXPECT_EQ(heard(), Texts{accepted ? "accepted" : "refused"}) << kind << " " << targetKind;
        EXPECT_TRUE(from->isVisible());
        board->removeAllChildren();
    }
    // Other cells know nothing of kinds.
    town.drag(board->addCell(200), board->addItem(dragKind::bag, dragKind::equipment, 600));
    EXPECT_EQ(heard().back(), "refused");
}

TEST_F(DragDrop, ItemsChangePlacesWithTheirDataAndPictures) {
    auto* sword = board->addItem(dragKind::bag, dragKind::equipment, 200);
    auto* slot = board->addItem(dragKind::equipment, dragKind::bag, 600);
    const auto addNumber = [](ZV_UIEasyDragDrop* cell, const char* number) {
        Label* label = Label::create(number, "", 20);
        cell->addChild(label);
        cell->setStaticData(label, "item_num_string");
    };
    addNumber(sword, "3");
    addNumber(slot, "");
    sword->setIconWithPlist("test_一把名字很长很长很长很长很长很长的青龙剑");
    sword->setContentSize({90, 90});
    EXPECT_EQ(sword->getIcon()->getPosition(), Point()) << "its owner places the icon";
    sword->setOBJData(box(5), "item_id");
    slot->setAcceptDrag(false);
    sword->swapOBJData(slot);
    sword->swapOBJIcon(slot);
    sword->swapDragAcceptState(slot);
    EXPECT_EQ(town.texts(slot), Texts{"3"});
    EXPECT_EQ(town.pictures(slot), Texts{"png_output_test_一把名字很长很长很长很长很长很长的青龙剑.png"});
    EXPECT_EQ(town.pictures(sword), Texts{});
    EXPECT_EQ(numOf(slot->getOBJData("item_id")), 5);
    EXPECT_FALSE(sword->getAcceptDrag());
    slot->delOBJData("");
    EXPECT_EQ(slot->getDragDropData()->count(), 0);
}

// A reply may rebuild the list or close the panel while the finger rests on a cell, or drags it.
TEST_F(DragDrop, GameStaysTouchableWhenTheCellGoes) {
    for (const bool isMoving : {false, true}) {
        board->place(ZVButton::object(), 800)->bindOnBegin();
        Node* cell = board->addItem(dragKind::bag, dragKind::equipment, 200);
        Node* other = board->addItem(dragKind::bag, dragKind::equipment, 600);
        const float y = 640 - 300;
        Input::touch(Input::began, 0, 200, y);
        town.wait(0.4f);
        if (isMoving) Input::touch(Input::moved, 0, 300, y);
        town.wait(0.1f);
        if (isMoving) Input::touch(Input::moved, 0, 600, y);
        town.wait(0.1f);
        cell->removeFromParent();
        if (isMoving) other->removeFromParent();

        Input::touch(Input::began, 1, 800, y);
        town.wait(0.1f);
        EXPECT_EQ(heard(), Texts{"touched"});
        Input::touch(Input::ended, 0, 600, y);
        Input::touch(Input::ended, 1, 800, y);
        town.wait(0.1f);
        EXPECT_EQ(heard(), Texts{});
        board->removeAllChildren();
    }
}

TEST_F(DragDrop, AListLetsARestingFingerDragItsCells) {
    const auto still = make<ZVScroll>();
    still->setTouchEnable(false);
    for (const Ref<ZVFlipPlane>& pages : {make<ZVFlipPlane>(), Ref<ZVFlipPlane>(still.get())}) {
        board->place(pages.get(), 200)->setContentSize({300, 200});
        auto* page = static_cast<Board*>(pages->addContentTemplate(boardType));
        auto* inList = page->addItem(dragKind::bag, dragKind::equipment, 100);
        inList->setPosition(100, 100);
        town.drag(inList, board->addItem(dragKind::equipment, dragKind::bag, 600));
        EXPECT_EQ(page->heard, Texts{"accepted"});
        town.swipe(inList, {-60, 0});
        EXPECT_EQ(page->heard.size(), 1u);
        board->removeAllChildren();
    }
}
