// A text in the middle of a panel that rises, then fades and is gone.
#pragma once

#include "UI/Build.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/text/Label.h"

namespace Zelvan {

inline void showFadingText(Label* text, Node* panel, float rise, float riseSeconds, float fadeSeconds) {
    constexpr int inFront = 100;
    place(text, center, panel->getContentSize().width / 2, panel->getContentSize().height / 2, panel, inFront);
    text->run(Sequence::create({MoveBy::create(riseSeconds, {0, rise}), FadeOut::create(fadeSeconds),
                                callClosure([text] { text->removeFromParent(); })}));
}

}  // namespace Zelvan
