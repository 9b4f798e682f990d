/*
 * Reads an animation file into a row of segments and plays them on a node one by one.
 * initWithPlist must fill actions_ first, in the order of the file's keys; playAction then takes
 * the next segment. One that plays once calls playAction_block at its end, while a looping one
 * doesn't end by itself. When no segment is left, the node is hidden.
 */
#include "features/story/drama/ZVDramaAnimate.h"

#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animation.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/files/Files.h"
#include "engine/nodes/Node.h"
#include "engine/objects/Dictionary.h"
#include "features/story/drama/StoryFiles.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/places/SceneFile.h"

namespace Zelvan {

ZVDramaAnimate::ZVDramaAnimate() = default;
ZVDramaAnimate::~ZVDramaAnimate() = default;

ZVDramaAnimate* ZVDramaAnimate::object() {
    return autoreleased(new ZVDramaAnimate);
}

ZVDramaAnimate* ZVDramaAnimate::initWithPlist(const std::string& sign) {
    // With an unfit sign or an unreadable file the row stays empty, and the first playAction
    // returns false.
    if (Dictionary* segments = isPlainName(sign) ? Files::plist(animationFileOf(sign)) : nullptr)
        for (const std::string& name : segments->keys()) addSegment(dictOf(segments, name));
    return this;
}

void ZVDramaAnimate::addSegment(Dictionary* segment) {
    ZVRoleHelper::FileNames sheets;
    for (Object* sheet : listOf(memberOf(segment, "plist"))) sheets.push_back(textOf(sheet) + ".plist");
    Animation* frames = ZVRoleHelper::_instance()->createAnimationWithPlistArray(sheets);
    if (!frames) return;
    frames->setRestoring(true);
    Animate* pass = Animate::create(frames, numOf<float>(segment, "duration"));
    if (numOf(segment, "loop") != 0)
        actions_.emplace_back(RepeatForever::create(pass));
    else
        actions_.emplace_back(pass);
}

Action* ZVDramaAnimate::getAction() {
    // The index only moves forward, so a segment is handed out once.
    return actionIndex_ < actions_.size() ? actions_[actionIndex_++].get() : nullptr;
}

bool ZVDramaAnimate::playAction(Node* node) {
    Action* segment = getAction();
    node->setVisible(segment != nullptr);
    // A looping segment is a RepeatForever and fails this cast: nothing could follow it in a
    // sequence.
    if (auto* once = dynamic_cast<Animate*>(segment))
        node->run(Sequence::create({once, callNode(this, &ZVDramaAnimate::playAction_block)}));
    else
        node->run(segment);
    return segment != nullptr;
}

}  // namespace Zelvan
