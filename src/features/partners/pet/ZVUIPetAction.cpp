#include "features/partners/pet/ZVUIPetAction.h"

#include "UI/widgets/SheetFrame.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/Tween.h"

namespace Zelvan {

namespace {
constexpr float flash = 1.4f;
constexpr float brightenSeconds = 0.5f, dimSeconds = 0.2f, vanishSeconds = 0.3f, appearSeconds = 0.2f;
}  // namespace

void ZVUIPetAction::show(const std::string& picture) {
    if (picture == shown_) return;
    const bool isFirst = shown_.empty();
    shown_ = picture;
    const auto change = [this] { set_frame(shown_, onlyFrameOf(shown_)); };
    if (isFirst) return change();
    stopAllActions();
    run(Sequence::create({Tween::create(brightenSeconds, "brightness", 1, flash),
                          Tween::create(dimSeconds, "brightness", flash, 1), FadeTo::create(vanishSeconds, 0),
                          callClosure(change), FadeTo::create(appearSeconds, 255)}));
}

}  // namespace Zelvan
