// The stage itself: its layers, its background and its shake.
#include "battle/stage/ZV_FightStage.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "battle/Launch.h"
#include "battle/strip/ZV_FightMeta.h"
#include "core/Callbacks.h"
#include "core/Random.h"
#include "core/Screen.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/drawing/Draw.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int skipTouched = 1;
constexpr int behindActors = -1, aboveAll = 99999;
constexpr int lastBackground = 5;
constexpr float mapHeight = 650;
constexpr float blockSeconds = 0.1f;
constexpr Point shockStep(4, -4);
constexpr int lastShockFrame = 3;
}  // namespace

ZV_FightStage::ZV_FightStage() : backgroundLayer_(ZVUIBase::object()) {
    config();
    setUIType(panel::fightStage);
    setParentUIType(panel::fightStage);
    addChild(backgroundLayer_, behindActors);
    setContentSize(getVirtualContentSize());
    initControls();
}

ZV_FightStage::~ZV_FightStage() = default;

void ZV_FightStage::config() {
    ZVWindows::config();
    setConstants({{"place_w", 130},
                  {"place_h", 130},
                  {"place_off", 23},
                  {"place_front", 114},
                  {"place_left_x", 130},
                  {"place_left_y", 307},
                  {"place_left_x_off", 113},
                  {"place_left_y_off", 114},
                  {"place_right_x", 130},
                  {"place_right_y", 307},
                  {"place_right_x_off", 113},
                  {"place_right_y_off", 114},
                  {"reborn_x", 43},
                  {"reborn_y", -70},
                  {"pearl_text_y", 200}});
    // Here, because the config of a derived stage empties the properties once more.
    if (Dictionary* stunts = gameTable("map_绝技.plist")) set(stunts, "stunt_map");
}

void ZV_FightStage::takeBlackBars() {
    ZVScene* scene = currentScene();
    if (!scene) return;
    scene_ = scene;
    scene->show_black_bar(true, true);
    scene->change_black_bar_parent(this, behindActors);
}

void ZV_FightStage::initControls() {
    takeBlackBars();
    const Size face = getContentSize();
    backgroundLayer_->setContentSize(face);
    backgroundLayer_->setAnchorPoint(bottomLeft);
    field_ =
        placeInMiddle(autoreleased(new BattleField(*this, [this](ZV_FightRole* role) { fight_->excuse(role); })), this);
    fight_ = autoreleased(new Fight(*field_, [this] { play_next_fight(); }));
    addChild(fight_);
    set_stage_scale(std::min(1.0f, face.width / designWidth));  // or the back columns would leave a narrow screen
    set_place_distance(0);

    skipButton_ = place(backButton(this, skipTouched), bottomRight, face.width, 0, this, aboveAll);
    skipButton_->setVisible(false);
    statusStrip_ = placeInMiddle(ZV_FightMeta::object(), this);
    scalePanel(this);
}

void ZV_FightStage::setDialogInfo(ZV_DLG_INFO* info) {
    if (const Ref block = dynamic_cast<CallAction*>(memberOf(info ? info->getAppendData() : nullptr, "block")))
        after(this, blockSeconds, [block] { block->execute(); });
}

void ZV_FightStage::ZVOnTouch(Object*, int tag) {
    if (tag == skipTouched) event_skip();
}

void ZV_FightStage::onExit() {
    *loadCancelled_ = true;
    // The next stage may have the bars already.
    const ZV_FightStage* next = openStage();
    if (const Ref<ZVScene> scene = scene_.lock(); scene && (!next || next == this)) scene->show_black_bar(false, true);
    ZVWindows::onExit();
}

// Looks

void ZV_FightStage::set_place_distance(float distance, float leftRise, float rightRise) {
    field_->layOut(*this, distance, leftRise, rightRise);
}

void ZV_FightStage::set_show_skip(bool shown) {
    skipButton_->setVisible(shown && skipAllowed_);
}

void ZV_FightStage::set_background_random() {
    const int n = int(random01() * lastBackground + 0.5);
    set_background_single(formatText("ui_fight_stage_bg_%d", n), formatText("fight_stage_bg_%d.png", n));
}

void ZV_FightStage::set_background_single(const std::string& sheet, const std::string& frame) {
    backgroundLayer_->removeAllChildren();
    const Size face = getContentSize();
    fitNode(place(picture(sheet, frame), center, face.width / 2, face.height / 2, backgroundLayer_), face.width,
            face.height);
}

void ZV_FightStage::set_background_multi(const std::string& nameFormat, int count) {
    backgroundLayer_->removeAllChildren();
    const std::size_t mark = nameFormat.find("%d");
    const float scale = getContentSize().height / mapHeight;  // the stage as a whole is scaled to the screen
    float x = 0;
    for (int i = 0; i < count; ++i) {
        std::string name = nameFormat;
        if (mark != std::string::npos) name.replace(mark, 2, std::to_string(i));
        ZVUIBase* part = ZVUIBase::createWithSpriteFrame(sheetFrame(name, name + ".png"));
        if (!part) continue;
        place(part, bottomLeft, x, 0, backgroundLayer_)->setScale(scale);
        x += part->getContentSize().width * scale;
    }
}

// The shake of a critical hit

void ZV_FightStage::effect_shock() {
    if (shockFrame_ != 0) return;
    shockFrame_ = 1;
    setPosition(getPosition() + shockStep);
}

void ZV_FightStage::visit() {
    if (shockFrame_ == lastShockFrame) {
        setPosition(getPosition() - shockStep);
        shockFrame_ = 0;
    } else if (shockFrame_ != 0) {
        ++shockFrame_;
    }
    ZVWindows::visit();
}

// Along the edges that a shake uncovers: the scene behind would flash there.
void ZV_FightStage::draw() {
    ZVWindows::draw();
    const Size face = getContentSize();
    const Color4 black{0, 0, 0, 255};
    Draw::rect({-shockStep.x, 0, shockStep.x, face.height - shockStep.y}, black);
    Draw::rect({0, face.height, face.width, -shockStep.y}, black);
}

// Around a battle

void ZV_FightStage::effect_ink_marks(std::function<void()> then) {
    playWarAnimation(std::numeric_limits<int>::max(), std::move(then));
}

void ZV_FightStage::effect_battle_beg() {
    ZVScene* scene = currentScene();
    if (!scene) return;
    scene->stopMusic();
    scene->playMusic("普通战斗音乐.mp3");
}

void ZV_FightStage::effect_battle_end() {
    ZVScene* scene = currentScene();
    if (!scene) return;
    scene->stopMusic();
    scene->playMusic(nullptr);
}

}  // namespace Zelvan
