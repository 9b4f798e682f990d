#include "features/chat/notices/ZV_UINotifyGlobal.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/ZVWorld.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/drawing/Draw.h"
#include "engine/nodes/Scheduler.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

namespace Zelvan {

namespace {
constexpr float firstDelay = 2, turnSeconds = 4.3f, fadeSeconds = 0.5f, staySeconds = 3;
constexpr float fontSize = 29.4f, shareOfWidth = 0.95f, shareOfHeight = 0.78f;
constexpr int firstOpacity = 100;

// It passes over towns and panels alike, so it brings its own ground.
class Banner : public Outlined<ZV_UITextSprite> {
    void draw() override {
        constexpr float margin = 4, shade = 0.7f;
        const auto [width, height] = getContentSize();
        Draw::rect({-width, -margin, 3 * width, height + 2 * margin}, {0, 0, 0, int(shade * getOpacity())});
        Outlined::draw();
    }
};

bool isHeldBack() {
    return world()->getSceneByKind(sceneLoading) || world()->getSceneByKind(scenePlayerSelection) ||
           findPanel(panel::fightStage);
}

// A run without words, where a push lacks a name, would show its marks.
std::string withoutEmptyRuns(std::string markup) {
    constexpr std::string_view emptyRun = "<c:R></c>";
    if (const std::size_t at = markup.find(emptyRun); at != markup.npos) markup.erase(at, emptyRun.size());
    return markup;
}
}  // namespace

ZV_UINotifyGlobal* ZV_UINotifyGlobal::_instance() {
    static auto* const banner = new ZV_UINotifyGlobal;
    return banner;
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
    if (isHeldBack()) return checkAgainIn(turnSeconds);
    showing_ = !queue_.empty();
    if (!showing_) return;
    display_text_in_scene(queue_.front());
    queue_.pop_front();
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
    text->setFixedWidth(screen.width * shareOfWidth);
    text->generate();
    scalePanel(text);
    place(text, center, screen.width / 2 * uiScale(), screen.height * shareOfHeight * uiScale(), scene, layer::hint);

    text->setOpacity(firstOpacity);
    text->run(Sequence::create({FadeTo::create(fadeSeconds, 255), Delay::create(staySeconds),
                                FadeTo::create(fadeSeconds, 0), callClosure([text] { text->removeFromParent(); })}));
}

}  // namespace Zelvan
