// What a story says: the actors' speeches and deeds, messages, the black screen.
#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "battle/results/ZV_UIDramaGoods.h"
#include "core/Values.h"
#include "features/story/drama/SpeechBox.h"
#include "features/story/drama/StoryMask.h"
#include "features/story/drama/StoryText.h"
#include "features/story/drama/ZVDramaLayer.h"
#include "scene/ZVScene.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
constexpr int speechOrder = 52, maskOrder = 1050;  // in the scene
constexpr int okTouched = 1;
}  // namespace

// say, hideSpeech and removeWords use left_ and right_ without a test, so the boxes must be made
// before one of them runs.
void ZVDramaLayer::initChatUI() {
    scene_->addChild(left_ = autoreleased(new SpeechBox(true)), speechOrder);
    scene_->addChild(right_ = autoreleased(new SpeechBox(false)), speechOrder);
}

void ZVDramaLayer::dataEvent(Dictionary* event) {
    const std::string type = textOf(event, "type");
    if (type == "dir") cast_.dir(event);
    if (type == "moveMap") map_->moveMap(event, true);
    if (type == "Say") say(event);
    if (type == "moveAvatar") cast_.moveAvatar(event, map_->view());
    if (type == "action") cast_.action(event);
}

// The player's head is painted looking to the right, all others to the left.
void ZVDramaLayer::say(Dictionary* event) {
    // An unknown actor is dropped before waitSay_ is set, so his speech shows nothing and holds
    // nothing up.
    const StoryCast::Actor* actor = cast_.actorOf(event);
    if (!actor) return;
    // mask_ is kept after the fade, so later speeches come here again; the mask ignores repeated
    // calls.
    if (mask_) mask_->hideMaskLayer();
    waitSay_ = true;
    // A "t2" of 30 sets the story's clock to 30; zero or less leaves the clock as it is.
    if (const int end = numOf(event, "t2"); end > 0) storyTime_ = float(end);

    // Both heads shall look inwards. The hero on the left gives true != true and stays as painted;
    // another actor there gives true != false and is mirrored.
    const bool isLeft = numOf(event, "dir") == 1, isHero = StoryCast::keyOf(event) == "user";
    const SpeechBox::Speaker speaker{.name = actor->figure->getNickName(),
                                     .colour = actor->isMonster ? red : yellow,
                                     .head = actor->head.get(),
                                     .isMirrored = isLeft != isHero};
    (isLeft ? left_ : right_)->show(speaker, parseMsg(textOf(event, "msg"), hero_.sign));
}

void ZVDramaLayer::hideSpeech() {
    left_->setVisible(false);
    right_->setVisible(false);
}

void ZVDramaLayer::msg(Dictionary* event) {
    auto* message = pushPanel<ZV_UIDramaGoods>(panel::dramaGoods);
    // Without a panel waitMsg_ must stay as it was, since there is no OK button whose touch could
    // end the wait.
    if (!message) return;
    waitMsg_ = true;
    message->setText(parseMsg(textOf(event, "msg"), hero_.sign));
    message->getOK()->bindOnTouchWithTarget(this, nullptr, okTouched);
}

void ZVDramaLayer::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched) msgAlert();
}

// Only the message closes: beneath it a battle may wait for the story's end.
void ZVDramaLayer::msgAlert() {
    closePanel();
    // Messages may lie on one another, so the wait lasts until none is left.
    waitMsg_ = findPanel(panel::dramaGoods) != nullptr;
}

void ZVDramaLayer::maskLayer(Dictionary* event) {
    // The old mask has to leave the scene before mask_ is given the new one, or both would lie
    // there.
    if (mask_) mask_->removeFromParent();
    mask_ = make<StoryMask>(textOf(event, "msg"));
    scene_->addChild(mask_.get(), maskOrder);
}

void ZVDramaLayer::removeWords() {
    while (findPanel(panel::dramaGoods)) closePanel(panel::dramaGoods);
    if (mask_) mask_->removeFromParent();
    left_->removeFromParent();
    right_->removeFromParent();
}

}  // namespace Zelvan
