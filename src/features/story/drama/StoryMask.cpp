/*
 * Fades a black layer and its caption in two chains of actions that are timed against each other.
 * Coming, the black takes the first second and the words the next; leaving, the words go in the
 * first half second and the black in the second half.
 */
#include "features/story/drama/StoryMask.h"

#include "UI/Build.h"
#include "core/Callbacks.h"
#include "core/Screen.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/text/Label.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float fontSize = 25.2f, inSeconds = 1, outSeconds = 0.5f;
}

// First the black, then the words.
StoryMask::StoryMask(const std::string& caption) : ColorLayer(0, 0, 0, 0) {
    const Size size = getContentSize();
    caption_ = place(label(caption, fontSize * uiScale()), center, 0.5f * size.width, 0.53f * size.height, this);
    caption_->setOpacity(0);
    run(FadeTo::create(inSeconds, 255));
    caption_->run(Sequence::create({Delay::create(inSeconds), FadeTo::create(inSeconds, 255)}));
}

void StoryMask::hideMaskLayer() {
    if (std::exchange(isLeaving_, true)) return;
    caption_->stopAllActions();
    caption_->run(FadeTo::create(outSeconds, 0));
    // A fade-in that is still running would work against the fade-out.
    stopAllActions();
    run(Sequence::create(
        {Delay::create(outSeconds), FadeTo::create(outSeconds, 0), callClosure([this] { removeFromParent(); })}));
}

}  // namespace Zelvan
