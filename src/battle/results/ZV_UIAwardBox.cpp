#include "battle/results/ZV_UIAwardBox.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/Outlined.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveBy.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_mission_collect";
constexpr float arrowGap = 20, captionGap = 5, bobDepth = 15, bobSeconds = 0.5f;
}  // namespace

ZV_UIAwardBox::ZV_UIAwardBox()
    : open_(addChest("宝箱_打开.png", "宝箱_打开_高亮.png")), closed_(addChest("宝箱_关闭.png", "宝箱_关闭_高亮.png")) {
    const Size size = open_->getContentSize();
    setContentSize(size);
    for (ZVButton* chest : {open_, closed_}) chest->setPosition(size.width / 2, size.height / 2);
    open_->setVisible(false);
    closed_->bindOnTouch();
    place(picture(sheet, "宝箱_底部阴影.png"), bottomCenter, size.width / 2, 0, this, -1);
    addPointer();
    scalePanel(this);
}

ZV_UIAwardBox* ZV_UIAwardBox::object() {
    return autoreleased(new ZV_UIAwardBox);
}

ZVButton* ZV_UIAwardBox::addChest(const char* frame, const char* pressedFrame) {
    ZVButton* chest = place(ZVButton::object(), center, 0, 0, this);
    chest->setFrame(sheet, frame, pressedFrame);
    return chest;
}

void ZV_UIAwardBox::addPointer() {
    const Size size = getContentSize();
    auto* arrow = place(picture(sheet, "宝箱_箭头.png"), bottomCenter, size.width / 2, size.height + arrowGap, this);
    place(outlinedLabel("获取奖励", 21, yellow), bottomCenter, size.width / 2,
          arrow->getY() + arrow->getHeight() + captionGap, this);
    MoveBy* sink = MoveBy::create(bobSeconds, {0, -bobDepth});
    arrow->run(RepeatForever::create(Sequence::create({sink, sink->reverse()})));
}

void ZV_UIAwardBox::openBox() {
    if (open_->isVisible()) return;
    closed_->setVisible(false);
    open_->setVisible(true);
    auto* dungeon = sceneOf<ZVScene_InstanceDungeon>();
    if (!dungeon) return;
    dungeon->showBackIconTimer();
    dungeon->openCollectDialog();
}

}  // namespace Zelvan
