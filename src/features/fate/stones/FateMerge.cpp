#include "features/fate/stones/FateMerge.h"

#include "UI/Hints.h"
#include "core/Values.h"
#include "protocol/Module_Fate.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <climits>

namespace Zelvan {

namespace {
enum MergeType { bagToBag = 13, roleToRole, bagToRole, roleToBag };

MergeType mergeType(e_DragDropType from, e_DragDropType to) {
    if (from == dragKind::fateBag) return to == from ? bagToBag : bagToRole;
    return to == from ? roleToRole : roleToBag;
}
}  // namespace

FateMerge::FateMerge(ZV_UIFateCell* dragged, ZV_UIFateCell* target, ZVUIBase* image)
    : dragged_(dragged),
      target_(target),
      image_(image),
      from_(dragged->stone()),
      to_(target->stone()),
      absorbing_(absorbs(from_, to_) ? from_ : to_),
      absorbed_(absorbs(from_, to_) ? to_ : from_) {}

bool FateMerge::isIntact() const {
    return dragged_->isRunning() && target_->isRunning() && dragged_->stone().id == from_.id &&
           target_->stone().id == to_.id;
}

bool FateMerge::isAnswered() const {
    return memberOf(asked(), "merge") == this;
}

void FateMerge::preview() {
    dragged_->setVisible(false);
    const int total = int(std::min<long long>(absorbing_.experience + experienceGiven(absorbed_), INT_MAX));
    if (!Module_Fate::_instance()->sendGet_merge_data(box<unsigned char>(absorbing_.quality),
                                                      box<short>(absorbing_.level), box(absorbing_.experience),
                                                      box(total)))
        return end();
    noteWithRequest("merge", this);
}

void FateMerge::ask(int newLevel) {
    step_ = asking;
    const Ref<FateMerge> self(this);
    const auto end = [self] { self->end(); };
    const auto confirmed = [self] {
        if (!self->send()) self->end();
    };
    const std::string question = mergeQuestion(absorbing_, absorbed_, newLevel);
    askOk({this, [this, question] { return step_ == asking ? question : ""; }}, confirmed, end, true);
}

bool FateMerge::send() {
    if (step_ != asking || !isIntact()) return false;
    step_ = merging;
    const auto type = box<unsigned char>(mergeType(dragged_->getArea(), target_->getArea()));
    const bool isSent = Module_Fate::_instance()->sendMerge(box(from_.id), box(to_.id), type);
    if (isSent) noteWithRequest("merge", this);
    return isSent;
}

// It lands in the target's cell, whichever stone absorbed the other.
void FateMerge::showMerged(Dictionary* record) {
    target_->set_class_player_fate(record);
    dragged_->set_class_player_fate(nullptr);
}

void FateMerge::end() {
    if (std::exchange(step_, over) == over) return;
    image_->removeFromParent();
    dragged_->setVisible(true);
}

}  // namespace Zelvan
