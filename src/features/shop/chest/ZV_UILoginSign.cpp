#include "features/shop/chest/ZV_UILoginSign.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Random.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/ParticleSystem.h"
#include "engine/platform/Application.h"
#include "engine/platform/Audio.h"
#include "features/shop/chest/ChestRewards.h"
#include "features/shop/chest/ZV_RewardObject.h"
#include "protocol/Module_Login_sign.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_login_sign";
constexpr int okTouched = 11;
constexpr int claimed = 8;
enum ZOrder { baseZ = -1, chestZ = 5, animationZ, comboZ, particleZ = 100 };

constexpr float dropSeconds = 0.3f, beforeOpening = 0.2f, betweenIcons = 0.05f;
constexpr float beforePanel = 3.5f, panelRiseSeconds = 0.2f, beforeComingDays = 4, fadeSeconds = 1;
constexpr float nearestLanding = 50, landingWidth = 200, landingDepth = 20;

// By day; the last holds for all later ones.
constexpr const char* nextChestTexts[] = {"text_chest_copper_2.png", "text_chest_silver.png", "text_chest_silver_2.png",
                                          "text_chest_gold.png"};

float toEitherSide(float least, float spread) {
    return float(randomSign()) * (least + float(random01()) * spread);
}
}  // namespace

void ZV_UILoginSign::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 320}, {"box_y", 269}, {"box_y_drop_offset", 200}, {"box_x_offset", 250}, {"ok_y", 58}});
    setConstants(
        {{"text_combo_y", 50}, {"text_combo_num_x", 115}, {"bezier_y_offset", 220}, {"volcano_ground_y", 140}});
    setConstants({{"reward_panel_y", 250}, {"reward_panel_y_offset", 100}, {"reward_icon_offset", 10}});
}

void ZV_UILoginSign::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "天降宝箱标题.png");
    const float middle = getContentSize().width / 2;

    chest_ =
        place(ZVButton::object(), center, middle, restingPlace().y + getFloatConfig("box_y_drop_offset"), this, chestZ);
    chest_->setEnableTouch(false);
    chest_->setVisible(false);

    const ZVUIBase* base = place(picture(sheet, "框底.png"), center, middle, getFloatConfig("bg_y"), this, baseZ);
    animationLayer_ = addLayer(base, animationZ);
    comboLayer_ = addLayer(base, comboZ);
    ok_ = place(bigButton("确定", this, okTouched), center, middle, getFloatConfig("ok_y"), this);
    ok_->setVisible(false);
    scalePanel(this);
}

void ZV_UILoginSign::appearDidFinish() {
    if (!isOpened_) Module_Login_sign::_instance()->sendOpen_login_sign();
}

ZVUIBase* ZV_UILoginSign::addLayer(const ZVUIBase* base, int zOrder) {
    ZVUIBase* layer = place(ZVUIBase::object(), center, base->getX(), base->getY(), this, zOrder);
    layer->setContentSize(base->getContentSize());
    return layer;
}

Point ZV_UILoginSign::restingPlace() const {
    return {getContentSize().width / 2, getFloatConfig("box_y")};
}

void ZV_UILoginSign::show_box(int kind) {
    if (chestFrame(kind, false).empty()) return;
    chest_->setFrame(sheet, chestFrame(kind, false), chestFrame(kind, true));
    chest_->setScale(todaysChestScale(continueDay_));
}

void ZV_UILoginSign::ZVOnTouch(Object* data, int tag) {
    if (tag == okTouched) return closePanel(panel::loginSign);
    ZVWindows::ZVOnTouch(data, tag);
}

// What the server says

void ZV_UILoginSign::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::login_sign::open_login_sign) async_handle_open_login_sign(reply);
    if (tag == reply::login_sign::login_sign_award) async_handle_login_sign_award(reply);
}

// Also comes whenever the activity strip asks.
void ZV_UILoginSign::async_handle_open_login_sign(Dictionary* reply) {
    if (isOpened_) return;
    continueDay_ = numOf<unsigned char>(reply, "continue_day");
    show_box(numOf(reply, "super_box_type"));
    if (numOf(reply, "today_sign") != 1) {
        Module_Login_sign::_instance()->sendLogin_sign_award();
        return;
    }
    isOpened_ = true;
    showChestAtRest();
    showHint("今日已领取");
    play_open_animation(ChestRewards(reply));
}

void ZV_UILoginSign::async_handle_login_sign_award(Dictionary* reply) {
    if (isOpened_ || !currentHud()) return;
    if (showResult(reply, {{9, "今日已领取"}, {10, "不是连续领取"}}) != claimed) {
        showChestAtRest();  // closed as it is
        return ok_->setVisible(true);
    }
    if (ActivityStrip* strip = activityStrip()) strip->showCell(loginChestCell, false);
    isOpened_ = true;
    if (!isRunning()) return;
    play_drop_animation();
    after(this, beforeOpening, [this, rewards = ChestRewards(reply)] { play_open_animation(rewards); });
}

// The show

void ZV_UILoginSign::showChestAtRest() {
    chest_->setPosition(restingPlace());
    chest_->setVisible(true);
}

void ZV_UILoginSign::play_drop_animation() {
    chest_->setVisible(true);
    chest_->run(MoveTo::create(dropSeconds, restingPlace()));
}

void ZV_UILoginSign::play_open_animation(const ChestRewards& rewards) {
    chest_->switchState();
    Audio::playEffect("开红包.mp3");
    IntervalAction* opening =
        Sequence::create({Delay::create(beforePanel), callClosure([this, rewards] { showRewardPanel(rewards); })});
    if (!rewards.flyingIcons.empty()) opening = Spawn::create({eruption(rewards.flyingIcons), opening});
    run(Sequence::create({opening, Delay::create(beforeComingDays), callClosure([this] { showComingDays(); })}));
}

IntervalAction* ZV_UILoginSign::eruption(const std::vector<int>& types) {
    std::vector<IntervalAction*> steps{callClosure([this] { block_particle(); })};
    for (const int type : types) {
        steps.push_back(callClosure([this, type] { spawn_reward_object_volcano(type); }));
        steps.push_back(Delay::create(betweenIcons));
    }
    return Sequence::create(steps);
}

void ZV_UILoginSign::block_particle() {
    ParticleSystem* sparks = ParticleSystem::fromFile("effect_红包.plist");
    if (!sparks) return;
    sparks->setScale(contentScaleFactor());
    sparks->setRotation(58);
    placeInMiddle(sparks, chest_, particleZ);
}

void ZV_UILoginSign::spawn_reward_object_volcano(int type) {
    const Size layer = animationLayer_->getContentSize();
    const Point ground(layer.width / 2 + toEitherSide(nearestLanding, landingWidth),
                       getFloatConfig("volcano_ground_y") + toEitherSide(0, landingDepth));
    placeInMiddle(ZV_RewardObject::get_reward_object(type, 0), animationLayer_)
        ->flyTo(ground, getFloatConfig("bezier_y_offset"));
}

void ZV_UILoginSign::showRewardPanel(const ChestRewards& rewards) {
    ZVUIBase* row = place(ZVUIBase::object(), center, animationLayer_->getContentSize().width / 2,
                          getFloatConfig("reward_panel_y"), animationLayer_);
    for (int type = 0; type < ChestRewards::types; ++type) {
        const long long total = itemAt(rewards.totals, type);
        if (total == 0) continue;
        auto* icon = place(ZV_RewardObject::get_reward_object(type, total), bottomLeft, row->getWidth(), 0, row);
        row->setContentSize(
            {row->getWidth() + icon->getWidth() + getFloatConfig("reward_icon_offset"), icon->getHeight()});
        icon->play_reward_animation();
    }
    row->setOpacity(0);
    row->run(Spawn::create({FadeIn::create(panelRiseSeconds),
                            MoveBy::create(panelRiseSeconds, {0, getFloatConfig("reward_panel_y_offset")})}));
}

// Today's chest makes room for those of the next days.
void ZV_UILoginSign::showComingDays() {
    animationLayer_->run(FadeOut::create(fadeSeconds));
    const Point step(getFloatConfig("box_x_offset"), 0);
    const std::vector<ComingChest> coming = comingChests(continueDay_);
    if (!coming.empty()) chest_->run(MoveTo::create(fadeSeconds, restingPlace() - step));
    for (Point at = restingPlace(); const ComingChest& chest : coming) {
        spawn_reward_box(at, chest.kind, chest.scale);
        at = at + step;
    }
    show_combo_info();
    comboLayer_->setOpacity(0);
    comboLayer_->run(FadeIn::create(fadeSeconds));
    ok_->setVisible(true);
}

void ZV_UILoginSign::spawn_reward_box(const Point& at, int kind, float scale) {
    ZVUIBase* chest = place(picture(sheet, chestFrame(kind, false)), center, at.x, at.y, this);
    chest->setScale(scale);
    chest->setOpacity(0);
    chest->run(FadeIn::create(fadeSeconds));
}

// How many days in a row bring which chest.
void ZV_UILoginSign::show_combo_info() {
    const int day = std::min(continueDay_, int(std::size(nextChestTexts)) - 1);
    ZVUIBase* line = picture(sheet, "连续登陆可领取.png");
    const Size size = line->getContentSize();
    place(picture(sheet, formatText("%d.png", day + 2)), center, getFloatConfig("text_combo_num_x"), size.height / 2,
          line);
    const ZVUIBase* chest = place(picture(sheet, nextChestTexts[day]), centerLeft, size.width, size.height / 2, line);
    place(line, centerLeft, (comboLayer_->getWidth() - size.width - chest->getWidth()) / 2,
          getFloatConfig("text_combo_y"), comboLayer_);
}

}  // namespace Zelvan
