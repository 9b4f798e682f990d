#include "features/challenges/hunt/ZV_UINimbus.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/FullScreen.h"
#include "UI/text/Outlined.h"
#include "UI/widgets/ZVShader.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/drawing/Shaders.h"
#include "engine/objects/Dictionary.h"
#include "engine/platform/Random.h"
#include "engine/text/Label.h"
#include "protocol/Module_Nimbus.h"
#include "scene/Effects.h"

#include <cmath>
#include <numbers>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_nimbus", noTries[] = "次数不足";
constexpr int normalTouched = 20, ingotTouched = 21;
enum Layer { effectLayer = 1, buttonLayer };
constexpr int sparks = 5, shakes = 2;
constexpr float strikeDrop = 100, gainDrop = 40;  // so that they, and the bar above, are read side by side
constexpr float monsterScale = 2, shakeStepSeconds = 0.03f, flightSeconds = 1, pauseSeconds = 0.5f;

CallAction* removalOf(Node* node) {
    return callClosure([node] { node->removeFromParent(); });
}

CallAction* shading(Sprite* sprite, const char* program) {
    return callClosure([=] { sprite->setShader(ZVShader::_instance()->programForKey(program)); });
}
}  // namespace

void ZV_UINimbus::config() {
    ZVWindows::config();
    setConstants({{"nimbus_title", 20}, {"nimbus_exit", 10}});
    setConstants({{"nimbus_monster_name_x", 30}, {"nimbus_monster_name_y", 90}});
    setConstants({{"nimbus_num_bg_y", 40}, {"nimbus_fire_x", 30}, {"nimbus_fire_y", 8}});
    setConstants({{"nimbus_button_x", 40}, {"nimbus_button_y", 57}});
    setConstants({{"nimbus_button_times_x", 40}, {"nimbus_button_times_y", 65}});
    setConstants({{"nimbus_buff_bg", 111}, {"nimbus_buff", 36}});
    setConstants({{"nimbus_fire_small_x", 28}, {"nimbus_fire_small_y", 6}, {"nimbus_fire_small_end", 60}});
    setConstants({{"nimbus_monster", 60}, {"nimbus_radius", 200}, {"nimbus_monster_beAttacked", 20}});
    setConstants({{"nimbus_strike_move", 40}});
}

Point ZV_UINimbus::middle() const {
    return {getContentSize().width / 2, getContentSize().height / 2};
}

Point ZV_UINimbus::fromTop(const char* constant) const {
    return {middle().x, getContentSize().height - getFloatConfig(constant)};
}

Point ZV_UINimbus::monsterPlace() const {
    return middle() - Point(getFloatConfig("nimbus_monster"), 0);
}

void ZV_UINimbus::loadUIFace() {
    fillScreenWithPicture(this, "ui_nimbus_bg", "nimbus_bg.png");
    showCloseButton(this, sheet, "nimbus_exit_norm.png", "nimbus_exit_sele.png", getFloatConfig("nimbus_exit"));
    reorderChild(getCloseButton(), buttonLayer);
    place(picture(sheet, "nimbus_title.png"), topLeft, getFloatConfig("nimbus_title"), fromTop("nimbus_title").y, this,
          layer::background);
    place(picture(sheet, "nimbus_monster_name.png"), topLeft, getFloatConfig("nimbus_monster_name_x"),
          fromTop("nimbus_monster_name_y").y, this, layer::background);
    addTotal();
    buffBar_ =
        place(picture(sheet, "nimbus_buff_bg.png"), center, middle().x, fromTop("nimbus_buff_bg").y, this, effectLayer);
    buffBar_->setVisible(false);

    const float apart = getFloatConfig("nimbus_button_x");
    normal_ = addButton("nimbus_button1", normalTouched, bottomRight, middle().x - apart);
    ingot_ = addButton("nimbus_button2", ingotTouched, bottomLeft, middle().x + apart);

    monster_ = place(Sprite::create(), center, monsterPlace().x, monsterPlace().y, this);
    monster_->setScale(monsterScale);
    playLoop(monster_, "特效_灵脉_待机.plist");
    askState();
}

void ZV_UINimbus::askState() {
    Module_Nimbus::_instance()->sendNimbus_info();
}

void ZV_UINimbus::addTotal() {
    ZVUIBase* plate = place(picture(sheet, "nimbus_num_bg.png"), center, middle().x, fromTop("nimbus_num_bg_y").y, this,
                            layer::background);
    const float y = plate->getHeight() / 2;
    ZVUIBase* fire = place(picture(sheet, "nimbus_fire.png"), center, getFloatConfig("nimbus_fire_x"),
                           y + getFloatConfig("nimbus_fire_y"), plate);
    total_ = place(label(""), centerLeft, fire->getX() + fire->getWidth() / 2, y, plate);
}

ZV_UINimbus::HuntButton ZV_UINimbus::addButton(const std::string& frame, int tag, const Point& anchor, float x) {
    ZVButton* button = pictureButton(sheet, frame + "_norm.png", frame + "_sele.png", this, tag);
    place(button, anchor, x, getFloatConfig("nimbus_button_y"), this, buttonLayer);
    return {button, place(label(""), centerRight, button->getWidth() - getFloatConfig("nimbus_button_times_x"),
                          getFloatConfig("nimbus_button_times_y"), button, effectLayer)};
}

void ZV_UINimbus::showTotal(int souls) {
    total_->setString(formatText("武魂 %d", souls));
}

void ZV_UINimbus::update_button_times(Dictionary* reply) {
    ingotTries_ = numOf(reply, "ingot_gather_num");
    normal_.tries->setString(std::to_string(numOf(reply, "normal_gather_num")));
    ingot_.tries->setString(std::to_string(ingotTries_));
}

void ZV_UINimbus::update_buff_times(int times) {
    buffBar_->setVisible(times > 1);
    if (times <= 1) return;
    buffBar_->removeAllChildren();
    const float y = buffBar_->getHeight() / 2;
    ZVUIBase* words = place(picture(sheet, "nimbus_buff.png"), centerLeft, getFloatConfig("nimbus_buff"), y, buffBar_);
    const float x = words->getX() + words->getWidth();
    place(picture(sheet, formatText("nimbus_times%d.png", times)), centerLeft, x, y, buffBar_);
    place(picture(sheet, "nimbus_fire_small.png"), centerRight, x - getFloatConfig("nimbus_fire_small_x"),
          y + getFloatConfig("nimbus_fire_small_y"), buffBar_);
}

void ZV_UINimbus::onCloseWindows(Object*) {
    closeAllPanels();
}

void ZV_UINimbus::ZVOnTouch(Object* data, int tag) {
    if (tag == normalTouched) return hunt(normalHunt);
    if (tag == ingotTouched) return event_button_ingot();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UINimbus::event_button_ingot() {
    if (awaits(this, reply::nimbus::nimbus_info)) return;
    if (ingotTries_ == 0) {
        askState();  // a new day may have brought some, and their price has to be named first
        return showHint(noTries);
    }
    askSpend({this, [this] { return formatText("花费%d元宝猎妖？", ingotPrice_); }}, "nimbus_ingot",
             [] { hunt(ingotHunt); });
}

void ZV_UINimbus::hunt(Hunt kind) {
    Module_Nimbus::_instance()->sendGather_nimbus(box<unsigned char>(kind));
}

void ZV_UINimbus::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::nimbus::nimbus_info) async_handle_nimbus_info(reply);
    if (tag == reply::nimbus::gather_nimbus) async_handle_nimbus_gathernimbus(reply);
}

void ZV_UINimbus::async_handle_nimbus_info(Dictionary* reply) {
    showTotal(numOf(reply, "nimbus_num"));
    update_button_times(reply);
    ingotPrice_ = numOf(reply, "need_ingot");
    update_buff_times(numOf(reply, "buff_times"));
}

void ZV_UINimbus::async_handle_nimbus_gathernimbus(Dictionary* reply) {
    if (showResult(reply, {{1, "猎妖失败"}, {2, "元宝不足"}, {3, "等级不足"}, {4, noTries}}) != 0) return;
    ingotPrice_ = numOf(reply, "need_ingot_next");
    if (!isRunning()) return showHint(formatText("猎妖成功，武魂 +%d", numOf(reply, "award_nimbus")), successIcon);
    gather_nimbus_animate(reply);
}

void ZV_UINimbus::gather_nimbus_animate(Dictionary* reply) {
    CallAction* gains = callClosure([this, reply = Ref(reply)] { block_nimbus_animate(reply.get()); });
    monster_->run(Sequence::create({nimbus_monster_beAttacked(), gains}));
    playOnce(this, "特效_灵脉_刀光.plist", middle(), EffectLook{.zOrder = effectLayer});
    if (boolOf(reply, "is_lucky")) show_critical_strike();
}

// To fixed places, so that strikes that overlap leave him where he stood.
IntervalAction* ZV_UINimbus::nimbus_monster_beAttacked() {
    const Point home = monsterPlace(), aside(getFloatConfig("nimbus_monster_beAttacked"), 0);
    std::vector<IntervalAction*> steps{shading(monster_, ZVShader::white)};
    for (int shake = 0; shake < shakes; ++shake)
        for (const Point& to : {home + aside, home, home - aside, home})
            steps.push_back(MoveTo::create(shakeStepSeconds, to));
    steps.push_back(shading(monster_, Shaders::standard));
    return Sequence::create(steps);
}

void ZV_UINimbus::show_critical_strike() {
    ZVUIBase* word =
        place(picture("ui_fight", "战场_暴击.png"), center, middle().x, middle().y - strikeDrop, this, effectLayer);
    MoveBy* rise = MoveBy::create(pauseSeconds, {0, getFloatConfig("nimbus_strike_move")});
    word->run(Sequence::create(
        {Delay::create(pauseSeconds), Spawn::create({FadeOut::create(pauseSeconds), rise}), removalOf(word)}));
}

void ZV_UINimbus::block_nimbus_animate(Dictionary* reply) {
    update_buff_times_animate(numOf(reply, "buff_times"));
    update_nimbus_num(numOf(reply, "award_nimbus"), numOf(reply, "nimbus_num"));
    update_button_times(reply);
}

// The gain rises to the bar's place, or just below it when there is one.
void ZV_UINimbus::update_nimbus_num(int award, int total) {
    if (award == 0) return;
    for (int spark = 0; spark < sparks; ++spark) flySpark();
    const Point drop(0, buffBar_->isVisible() ? gainDrop : 0), from = middle() - drop;
    Label* gain = place(outlinedLabel(formatText("猎妖成功，武魂 +%d", award), 21, green), center, from.x, from.y, this,
                        effectLayer);
    gain->run(
        Sequence::create({MoveTo::create(flightSeconds, fromTop("nimbus_buff_bg") - drop), Delay::create(pauseSeconds),
                          callClosure([this, total] { showTotal(total); }), removalOf(gain)}));
}

// From around the monster into the fire beside the total.
void ZV_UINimbus::flySpark() {
    const float angle = float(Random::any() % 360) * std::numbers::pi_v<float> / 180;
    const Point from = monsterPlace() + Point(std::cos(angle), std::sin(angle)) * getFloatConfig("nimbus_radius");
    const Point to = fromTop("nimbus_num_bg_y") - Point(getFloatConfig("nimbus_fire_small_end"), 0);
    ZVUIBase* spark = place(picture(sheet, "nimbus_fire_small.png"), center, from.x, from.y, this, effectLayer);
    spark->run(Sequence::create({MoveTo::create(flightSeconds, to), removalOf(spark)}));
}

void ZV_UINimbus::update_buff_times_animate(int times) {
    buffBar_->stopAllActions();
    update_buff_times(times);
    if (times <= 1) return;
    buffBar_->setPosition(middle());
    buffBar_->run(MoveTo::create(flightSeconds, fromTop("nimbus_buff_bg")));
}

}  // namespace Zelvan
