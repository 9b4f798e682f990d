#include "features/partners/formation/FormationCell.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "core/Screen.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "game/RolePictures.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_deploy";
constexpr float liftedScale = 1.3f;
}  // namespace

FormationCell::FormationCell(int placeNumber, float size, float headSize)
    : place_(placeNumber),
      headSize_(headSize),
      spot_{.isBench = placeNumber == onBench, .isSealed = placeNumber != onBench} {
    setContentSize({size, size});
    frame_ = place(ZVUIBase::object(), center, size / 2, size / 2, this);
    holder_ =
        place(spot_.isBench ? ZVUIBase::object() : picture(sheet, "布阵_小框.png"), center, size / 2, size / 2, this);
    holder_->setVisible(false);
}

void FormationCell::showRole(int playerRoleId) {
    spot_.isSealed = false;
    spot_.playerRoleId = playerRoleId;
    roleId_ = playerRoleId != 0 ? worldNum(key::roleOfPlayerRole(playerRoleId).c_str()) : 0;
    if (!spot_.isBench) frame_->set_frame(sheet, "布阵_大框.png");

    if (head_) head_->removeFromParent();
    head_ = roleHead(roleId_, headSize_);
    // Somebody is here, though we can't tell who.
    ZVUIBase* shown = head_ || playerRoleId == 0 ? head_ : picture("ui_common", "头像载入替代.png");
    fitNode(shown, headSize_, headSize_);
    head_ = placeInMiddle(shown, holder_);
    setLifted(false);
}

void FormationCell::showSeal() {
    frame_->set_frame(sheet, "布阵_大框_封.png");
}

void FormationCell::setLifted(bool lifted) {
    holder_->setVisible(head_ && !lifted);
}

ZVUIBase* FormationCell::makeDragImage() const {
    // It is dragged across the screen, outside the scaled panel.
    return roleHead(roleId_, headSize_ * liftedScale * uiScale());
}

}  // namespace Zelvan
