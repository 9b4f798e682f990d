#include "features/bosses/raid/Verdict.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float fadeInSeconds = 0.3f, staySeconds = 0.6f, fadeOutSeconds = 0.5f;
}

void showVerdict(int result, std::initializer_list<Verdict> verdicts, float x, float y, Node* parent) {
    const Verdict* verdict = std::ranges::find(verdicts, result, &Verdict::result);
    if (verdict == verdicts.end()) return;
    if (!parent->isRunning()) return showHint(verdict->text, verdict->isSuccess ? successIcon : noticeIcon);
    Label* word = place(label(verdict->text, 21, verdict->isSuccess ? green : red), centerLeft, x, y, parent);
    word->setOpacity(0);
    word->run(Sequence::create({FadeIn::create(fadeInSeconds), Delay::create(staySeconds),
                                FadeOut::create(fadeOutSeconds), callClosure([word] { word->removeFromParent(); })}));
}

}  // namespace Zelvan
