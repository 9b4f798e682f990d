#include "login/servers/RoleCell.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/FitColumn.h"
#include "core/ForeignTexts.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/RotateTo.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr char frameSheet[] = "ui_activity_common", framePicture[] = "名称框.png";
constexpr float headScale = 0.864f, shakeSeconds = 0.1f;
constexpr float nameWidth = 130;  // to the edge of the list, in its last column
constexpr int deleteButtonTag = 1101;
}  // namespace

void addHighlight(ZVUIBase* frame) {
    placeInMiddle(picture("ui_systemplane_common", "系统选项高光.png"), frame)->setScale(0.51f);
}

RoleCell::RoleCell(const std::string& name, std::string uuid, const std::string& level)
    : name_(shownName(name)), uuid_(std::move(uuid)), frame_(picture(frameSheet, framePicture)) {
    setContentSize({210, 112});
    const Size frame = frame_->getContentSize();
    place(frame_, center, frame.width / 2, frame.height / 2, this);
    fitColumn(place(label(name_), centerLeft, frame.width + 20, frame.height / 2 + 24, this), nameWidth);
    place(label(formatText("等级%s级", level.c_str())), centerLeft, frame.width + 20, frame.height / 2 - 24, this);
}

RoleCell* RoleCell::create(const std::string& name, const std::string& uuid, const std::string& level, int roleId,
                           ZVTouchSelector* target, int tag) {
    const std::string head = textOf(roleRow(roleId), "head");
    if (head.empty()) return nullptr;
    auto* cell = autoreleased(new RoleCell(name, uuid, level));
    auto* button = pictureButton(head, formatText("png_output_%s.png", head.c_str()), target, tag, box(uuid));
    button->setNeedsReading();  // it leaves the role in play
    placeInMiddle(button, cell->frame_)->setScale(headScale);
    return cell;
}

ZVButton* RoleCell::newRoleButton(const std::string& plusSheet, const std::string& caption, float gap) {
    ZVButton* button = ZVButton::object();
    button->setFrame(frameSheet, framePicture);
    button->setNeedsReading();
    ZVUIBase* plus = placeInMiddle(picture(plusSheet, "加号.png"), button);
    place(label(caption), centerLeft, plus->getWidth() + gap, plus->getHeight() / 2, plus);
    return button;
}

void RoleCell::offerDeletion(ZVTouchSelector* target, int tag) {
    const Size frame = frame_->getContentSize();
    auto* button = place(pictureButton("ui_select_role", "人物删除.png", target, tag), center, frame.width,
                         frame.height, frame_, 100);
    button->setScale(0.8f);
    button->setTag(deleteButtonTag);
    frame_->run(RepeatForever::create(
        Sequence::create({RotateTo::create(shakeSeconds, 1), RotateTo::create(shakeSeconds, -1)})));
}

void RoleCell::withdrawDeletion() {
    frame_->removeChild(frame_->childByTag(deleteButtonTag));
    frame_->stopAllActions();
    frame_->setRotation(0);
}

}  // namespace Zelvan
