// A story from its loading to its end, and its clock.
#include "features/story/drama/ZVDramaLayer.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/platform/Log.h"
#include "features/story/drama/SpeechBox.h"
#include "features/story/drama/StoryMask.h"
#include "features/story/drama/ZVDramaAnimate.h"
#include "features/story/drama/ZVDramaVideo.h"
#include "game/Openers.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr float noticeSeconds = 0.6f, startSeconds = 0.1f, tickSeconds = 0.02f;
constexpr float timePerTick = 20, longestStep = 50;
constexpr int touchPriority = -100;
constexpr const char* channelNames[] = {"mapChange", "data", "DramaSwf", "msg", "heimu"};

// The first story may begin before the town has placed the player.
StoryHero currentHero() {
    const MainLook look = mainLook();
    return {.name = mainRole() ? mainRole()->getNickName() : worldText(key::player_nickname),
            .sign = look.sign,
            .originSign = ZVRoleSprite::roleSignOriginByRoleSign(look.sign),
            .plist = look.plist,
            .appearance = worldNum(key::main_player_appearance)};
}

void showControls(ZVScene& scene, bool shown, bool figuresShown) {
    scene.show_black_bar(!shown, shown);
    if (UILayer_Main* hud = scene.getSystemUI()) hud->setVisible(shown);
    if (scene.getLogo()) scene.getLogo()->setVisible(false);  // it would lie over the actors' names
    scene.getRoleLayer()->setVisible(figuresShown);
    scene.getRoleLayer()->setIgnoreTouchEvent(!shown);
}
}  // namespace

ZVDramaLayer::ZVDramaLayer() : cast_(*this), swfNode_(ZVUIBase::object()) {
    setKind(kind);
    addChild(swfNode_);
    setTouchEnabled(true);
}

ZVDramaLayer::~ZVDramaLayer() {
    endVideo();
}

// Loading

ZVDramaLayer* ZVDramaLayer::initWithDramaFile(const std::string& file) {
    noDramafile_ = file.empty();
    if (noDramafile_) return this;
    after(currentScene(), noticeSeconds, ifAlive(this, [this] { delay_show_loading(); }));
    runOnWorker(
        this, [file, hero = currentHero()] { return loadStory(file, hero); },
        [this, file, scene = Weak<ZVScene>(currentScene())](Ref<Dictionary> script) {
            if (!script) log("can't read story %s", file.c_str());
            script_ = std::move(script);
            complete_load_resource(scene.lock().get());
        });
    return this;
}

void ZVDramaLayer::delay_show_loading() {
    if (!loadComplete_ && !noProgress_) showLoadingNotice();
}

void ZVDramaLayer::complete_load_resource(ZVScene* scene) {
    loadComplete_ = true;
    if (!scene || scene != currentScene()) return;  // the player has been taken elsewhere
    hideLoadingNotice();
    if (!script_ || !scene->getParallax()) return tellEnd();
    scene_ = scene;
    hero_ = currentHero();
    readScript();
    takeScene();
}

void ZVDramaLayer::readScript() {
    for (const Channel channel : {mapChanges, deeds, shows, messages, masks})
        for (Dictionary* event : eventsOf(script_.get(), channelNames[channel])) events_.push_back({channel, event});
    Dictionary* end = dictOf(script_.get(), "end");
    endTime_ = float(numOf(end, "time"));

    auto* dungeon = dynamic_cast<ZVScene_InstanceDungeon*>(scene_);
    if (!dungeon) return;
    toWar_ = numOf(end, "toWar") != 0;
    dungeon->setDramaToWar(toWar_);
    dungeon->setNextDrama(textOf(script_.get(), "next_drama"));
    dungeon->setNextBattle(textOf(script_.get(), "next_battle"));
}

void ZVDramaLayer::takeScene() {
    map_.emplace(*scene_, *this, noDramascale_);
    map_->changeMap(dictOf(script_.get(), "map"));
    cast_.loadRoleObjToScene(dictOf(script_.get(), "role"), hero_, map_->view());
    loadSWFObj();
    initChatUI();
    showControls(*scene_, false, !noRolelayer_);
}

// The end

// Its map may be all that holds the layer, and the caller may begin the next story.
void ZVDramaLayer::stop() {
    const Ref<ZVDramaLayer> self(this);
    hideSwf();
    removeWords();
    map_->restore();
    showControls(*scene_, true, true);
    cleanup();
    tellEnd();
}

void ZVDramaLayer::tellEnd() {
    timeLineStopped_ = true;
    if (const auto ended = std::exchange(ended_, nullptr)) ended();
}

void ZVDramaLayer::cleanup() {
    Layer::cleanup();
    endVideo();
}

// The clock

// The layer's timers wait until it stands in the scene.
void ZVDramaLayer::play(std::function<void()> ended) {
    ended_ = std::move(ended);
    if (noDramafile_ || timeLineStopped_) return tellEnd();
    scheduleOnce(&ZVDramaLayer::play_block, startSeconds);
}

void ZVDramaLayer::play_block(float) {
    schedule(&ZVDramaLayer::updateTimeLine, tickSeconds);
}

void ZVDramaLayer::updateTimeLine(float seconds) {
    if (waitMsg_ && !findPanel(panel::dramaGoods)) waitMsg_ = false;  // a reply may close all panels
    if (timeLineStopped_ || waitSay_ || waitSwf_ || waitMsg_) return;
    storyTime_ += std::min(seconds, longestStep) + timePerTick;
    tickEvent();
}

void ZVDramaLayer::tickEvent() {
    cast_.enterAndLeave(storyTime_, endTime_);
    for (Event& event : events_) doNextEvent(event);
    if (storyTime_ >= endTime_) stop();
}

void ZVDramaLayer::doNextEvent(Event& event) {
    if (event.fired) return checkEvent(event);
    if (storyTime_ <= numOf(event.data, "t1")) return;
    event.fired = true;
    switch (event.channel) {
        case mapChanges: return map_->changeMap(event.data);
        case deeds: return dataEvent(event.data);
        case shows: return swf(event.data);
        case messages: return msg(event.data);
        case masks: return maskLayer(event.data);
    }
}

void ZVDramaLayer::checkEvent(const Event& event) {
    if (event.channel == shows) return checkAnimation(event.data);
    if (event.channel != deeds || waitSay_ || textOf(event.data, "type") != "Say") return;
    if (memberOf(event.data, "t2") && storyTime_ > numOf(event.data, "t2")) hideSpeech();
}

// Touches

// Before a fight the stage is open already, unseen, and the panels' controller would swallow every touch.
void ZVDramaLayer::registerTouches() {
    const int priority = findPanel(panel::fightStage) ? ZVUIBase::calcTouchPriority(touchPriority) : touchPriority;
    TouchDispatcher::add(this, priority, true);
}

// The message's button would not get past the story.
bool ZVDramaLayer::touchBegan(Touch*) {
    return !waitMsg_;
}

void ZVDramaLayer::touchEnded(Touch*) {
    if (timeLineStopped_ || left_->finishTyping() || right_->finishTyping()) return;
    const bool showWaited = waitSwf_;  // one that begins with this touch is not ended by it
    if (std::exchange(waitSay_, false)) tickEvent();
    if (!showWaited || timeLineStopped_) return;
    waitSwf_ = false;
    endVideo();
    if (currentSwf_) swf(currentSwf_->getSwfData());
}

}  // namespace Zelvan
