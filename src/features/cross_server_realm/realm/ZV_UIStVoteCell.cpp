#include "features/cross_server_realm/realm/ZV_UIStVoteCell.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UINumber.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr float buttonHeight = 0.02f, votesHeight = 0.2f;  // of the cell's
constexpr float captionSize = 21;
}  // namespace

ZV_UIStVoteCell::ZV_UIStVoteCell(ZVUIBase* candidate) {
    const Size face = place(candidate, bottomLeft, 0, 0, this)->getContentSize();
    setContentSize(face);
    supportButton_ =
        place(smallButton("支持", nullptr, 0), bottomCenter, face.width / 2, face.height * buttonHeight, this);
    supportButton_->setVisible(false);

    auto* plate =
        place(picture("ui_st_vote", "st_num_bg.png"), center, face.width / 2, face.height * votesHeight, this);
    votes_ = place(ZV_UINumber::object(), center, plate->getWidth() / 2, plate->getHeight() / 2, plate);
    votes_->useStVoteRes();
}

void ZV_UIStVoteCell::bindTouchWithTarget(ZVTouchSelector* target, int tag) {
    supportButton_->bindOnTouchWithTarget(target, nullptr, tag);
}

void ZV_UIStVoteCell::show_btn(bool isVisible, bool isVotedFor) {
    supportButton_->setVisible(isVisible || isVotedFor);
    if (!isVotedFor) return;
    supportButton_->clear();
    supportButton_->setString("已支持", captionSize);
    supportButton_->getString()->setColor(orange);
    supportButton_->setEnableTouch(false);
}

void ZV_UIStVoteCell::update_vote_lbl(int votes) {
    votes_->setNumber(votes);
}

}  // namespace Zelvan
