#include "features/chat/notices/ZV_UINotifyGlobal.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/text/Board.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/ZVWorld.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/nodes/Scheduler.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float firstDelay = 2, turnSeconds = 4.3f, fadeSeconds = 0.5f, staySeconds = 3;
constexpr float fontSize = 29.4f, shareOfWidth = 0.95f, shareOfHeight = 0.78f;
constexpr int firstOpacity = 100;

// In a battle, and over the name of a place.
bool isHeldBack() {
    if (world()->getSceneByKind(sceneLoading) || world()->getSceneByKind(scenePlayerSelection) ||
        findPanel(panel::fightStage))
        return true;
    const ZVScene* scene = currentScene();
    const ZVUIBase* name = scene ? scene->getLogo() : nullptr;
    return name && name->isVisible() && name->isRunning();  // a closed battle takes it out of the scene
}

// It passes over names and panels alike.
class Banner : public ZV_UITextSprite {
    void draw() override {
        if (isHeldBack()) return;
        drawBoard(*this, {16, 5});
        ZV_UITextSprite::draw();
    }
};

// A run without words, where a push lacks a name, would show its marks.
std::string withoutEmptyRuns(std::string markup) {
    constexpr std::string_view emptyRun = "<c:R></c>";
    if (const std::size_t at = markup.find(emptyRun); at != markup.npos) markup.erase(at, emptyRun.size());
    return markup;
}
}  // namespace

ZV_UINotifyGlobal* ZV_UINotifyGlobal::_instance() {
    static ZV_UINotifyGlobal banner;
    return &banner;
}

void ZV_UINotifyGlobal::show_text(std::string markup) {
    queue_.push_back(withoutEmptyRuns(std::move(markup)));
    if (!showing_) checkAgainIn(firstDelay);
}

void ZV_UINotifyGlobal::checkAgainIn(float seconds) {
    Scheduler::schedule(&ZV_UINotifyGlobal::update_action, this, seconds);
}

void ZV_UINotifyGlobal::update_action(float) {
    Scheduler::unschedule(&ZV_UINotifyGlobal::update_action, this);
    const bool isHeld = isHeldBack(), hasShown = std::exchange(showing_, false);
    if (isHeld) return checkAgainIn(turnSeconds);  // what a battle has cut short is told again
    if (hasShown) queue_.pop_front();
    if (queue_.empty()) return;
    showing_ = true;
    display_text_in_scene(queue_.front());
    checkAgainIn(turnSeconds);
}

void ZV_UINotifyGlobal::display_text_in_scene(const std::string& markup) {
    Node* scene = currentScene();
    if (!scene) return;
    const Size screen = ZVUIBase::getVirtualContentSize();
    ZV_UITextSprite* text = autoreleased(new Banner);
    text->setDefaultColor(yellow);
    text->setFontSize(fontSize);
    text->setAlignment(ZV_UITextSprite::centre);
    text->setRichText(markup);
    text->setLayoutWidth(screen.width * shareOfWidth);
    text->generate();
    scalePanel(text);
    place(text, center, screen.width / 2 * uiScale(), screen.height * shareOfHeight * uiScale(), scene, layer::hint);

    text->setOpacity(firstOpacity);
    text->run(Sequence::create({FadeTo::create(fadeSeconds, 255), Delay::create(staySeconds),
                                FadeTo::create(fadeSeconds, 0), callClosure([text] { text->removeFromParent(); })}));
}

}  // namespace Zelvan
