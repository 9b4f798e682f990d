#include "features/farm/peaches/ZV_UIPeach.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/Launch.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Random.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/MoveTo.h"
#include "features/farm/FadingText.h"
#include "features/farm/peaches/ZV_UIPeachRole.h"
#include "game/Openers.h"
#include "protocol/Module_Get_peach.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_peach";
enum Touched { buyTouched = 21, peachTouched, exitTouched, deployTouched };
constexpr int firstTreeLevel = 70, levelsPerStep = 5, wangMusMount = 32;
constexpr float descriptionWidth = 400, mostTilt = 45;
constexpr float speechWidth = 150;  // to the right of who speaks
constexpr float patrolSeconds = 3.5f, speechSeconds = 1.5f, fallSeconds = 1.2f, fadeSeconds = 0.2f;
constexpr Point peachPlaces[] = {{446, 392}, {516, 356}, {604, 436}, {700, 480}, {708, 334}};

// Each thing is scaled on its own here. The place is in units of the design.
template <class T>
T* placeScaled(T* node, const Point& anchor, float x, float y, Node* parent) {
    node->setScale(uiScale());
    return place(node, anchor, x * uiScale(), y * uiScale(), parent);
}

ZV_UIPeachRole* figure(const char* name, const char* file, const char* words) {
    ZV_UIPeachRole* role = ZV_UIPeachRole::object();
    role->initWithRolePlist(name, file);
    role->set_msg(words);
    return role;
}

// There, a word of warning, and about turn.
Sequence* patrolTo(ZV_UIPeachRole* guard, const Point& goal, bool thenFacesRight) {
    return Sequence::create({MoveTo::create(patrolSeconds, goal), callClosure([guard] { guard->show_msg(true); }),
                             Delay::create(speechSeconds), callClosure([guard, thenFacesRight] {
                                 guard->show_msg(false);
                                 guard->setStand(thenFacesRight);
                             })});
}
}  // namespace

ZV_UIPeach::ZV_UIPeach() {
    const Size design = getVirtualContentSize();
    setContentSize({design.width * uiScale(), design.height * uiScale()});
}

void ZV_UIPeach::config() {
    ZVWindows::config();
    setConstants({{"title_x", 20}, {"title_y", 20}, {"exit_x", 0}, {"exit_y", 10}, {"deploy_x", 130}});
    setConstants({{"desc_x", 20}, {"desc_y", 78}, {"desc_s", 10}, {"buy_x", 165}, {"buy_y", 158}});
    setConstants({{"qi_tian_da_sheng_x", 135}, {"qi_tian_da_sheng_y", 60}, {"peach_drop_y", 145}});
    setConstants(
        {{"wang_mu_niang_niang_x_far", 810}, {"wang_mu_niang_niang_x_near", 356}, {"wang_mu_niang_niang_y", 3}});
}

void ZV_UIPeach::loadUIFace() {
    getCloseButton()->setVisible(false);  // it is left by its own exit
    const Size screen = getContentSize();
    const float top = getVirtualContentSize().height;
    ZVUIBase* orchard = picture("ui_peach_bg", "偷仙桃_背景.png");
    fitNode(placeInMiddle(orchard, this, layer::background), screen.width, screen.height);
    placeScaled(picture(sheet, "偷仙桃_标题.png"), topLeft, getFloatConfig("title_x"), top - getFloatConfig("title_y"),
                this);
    description_ =
        placeScaled(ZV_UITextSprite::object(), topLeft, getFloatConfig("desc_x"), top - getFloatConfig("desc_y"), this);
    description_->setFixedWidth(descriptionWidth);
    description_->setLineSpacing(getFloatConfig("desc_s"));
    addButtons();
    addPeaches();
    addMonkey();
    addWangMu();
}

void ZV_UIPeach::appearDidFinish() {
    requestInfo();
}

void ZV_UIPeach::addButtons() {
    const Size face = getVirtualContentSize();
    const float top = face.height - getFloatConfig("exit_y");
    ZVButton* exit = leaveButton(this, exitTouched);
    placeScaled(exit, topRight, face.width - getFloatConfig("exit_x"), top, this);
    placeScaled(pictureButton("ui_common2", "队伍布阵_蓝_正常.png", "队伍布阵_蓝_高亮.png", this, deployTouched),
                centerRight, face.width - getFloatConfig("deploy_x"), top - exit->getContentSize().height / 2, this);
    buyButton_ = placeScaled(spendButton("召唤", this, buyTouched), centerLeft, getFloatConfig("buy_x"),
                             face.height - getFloatConfig("buy_y"), this);
    buyButton_->setVisible(false);
}

// The tree is stretched with the background.
void ZV_UIPeach::addPeaches() {
    const float stretch = getVirtualContentSize().width / designWidth;
    for (const Point& at : peachPlaces) {
        ZVButton* peach = pictureButton(sheet, "偷仙桃_仙桃.png", this, peachTouched, box(int(peaches_.size())));
        placeScaled(peach, center, at.x * stretch, at.y, this);
        const float tilt = float(random01()) * mostTilt;
        peach->setRotation(tilt * float(randomSign()));
        peach->setVisible(false);
        peaches_.push_back(peach);
    }
}

void ZV_UIPeach::addMonkey() {
    monkey_ = placeScaled(figure("齐天大圣", "monster_QiTianDaSheng", "哈哈哈,俺老孙\n来帮你摘仙桃了!"), bottomCenter,
                          getFloatConfig("qi_tian_da_sheng_x"), getFloatConfig("qi_tian_da_sheng_y"), this);
    monkey_->setVisible(false);
    monkey_->setStand(true);
    monkey_->setSymbol("shadow", underFeet, false);
}

void ZV_UIPeach::addWangMu() {
    const float y = getFloatConfig("wang_mu_niang_niang_y");
    const float x = std::min(getFloatConfig("wang_mu_niang_niang_x_far"), getVirtualContentSize().width - speechWidth);
    const Point far(x, y), near(getFloatConfig("wang_mu_niang_niang_x_near"), y);
    ZV_UIPeachRole* guard = figure("王母娘娘", "monster_WangMuNiangNiang", "王母在此,\n谁敢来摘仙桃!");
    placeScaled(guard, bottomCenter, far.x, far.y, this);
    guard->setAdjustMainSprite(true);
    guard->setTransport(wangMusMount);
    guard->setStand(false);
    guard->run(RepeatForever::create(
        Sequence::create({patrolTo(guard, near * uiScale(), true), patrolTo(guard, far * uiScale(), false)})));
}

void ZV_UIPeach::requestInfo() {
    Module_Get_peach::_instance()->sendPeach_info();
    Module_Get_peach::_instance()->sendPlayer_info();
}

// Touches

void ZV_UIPeach::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case buyTouched: return event_buy();
        case peachTouched: return event_peach(numOf(data));
        case exitTouched: return ZVUIController::_instance()->closeInSceneEmpty();
        case deployTouched: return openFormation(panel::peach);
    }
}

void ZV_UIPeach::event_peach(int index) {
    if (!pickingPeach_ && Module_Get_peach::_instance()->sendGet_peach()) noteWithRequest("peach", box(index));
}

void ZV_UIPeach::event_buy() {
    askSpend("花费50元宝召唤齐天大圣协助摘仙桃？", "peach_buy_monkeys",
             [] { Module_Get_peach::_instance()->sendBuy_monkeys(); });
}

// Replies

void ZV_UIPeach::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::get_peach::get_peach) async_handle_get_peach(reply);
    if (tag == reply::get_peach::buy_monkeys) async_handle_buy_monkeys(reply);
    if (tag == reply::get_peach::peach_info) async_handle_peach_info(reply);
    if (tag == reply::get_peach::player_info) async_handle_player_info(reply);
}

void ZV_UIPeach::async_handle_peach_info(Dictionary* reply) {
    treeLevel_ = firstTreeLevel + levelsPerStep * numOf(reply, "peach_lv");
    peachesLeft_ = numOf(reply, "peach_num");
    set_peach();
    set_upgrade();
}

// The server tells how many are left, not which. In place of one that was picked another grows while there are more.
void ZV_UIPeach::set_peach() {
    if (pickingPeach_ || isOut("get_peach.get_peach")) return;  // it is told again when that one has fallen
    auto hanging = std::ranges::count_if(peaches_, &ZVButton::isVisible);
    for (ZVButton* peach : peaches_) {
        const bool hangs = peach->isVisible();
        if (hangs ? hanging <= peachesLeft_ : hanging >= peachesLeft_) continue;
        peach->setVisible(!hangs);
        hanging += hangs ? -1 : 1;
    }
}

void ZV_UIPeach::set_upgrade() {
    if (peachesLeft_ != 0 || !droppedPeach_ || std::exchange(upgradeTold_, true)) return;
    const char* text = worldNum(key::player_level) < treeLevel_ ? "等级不够，仙桃不会升级" : "仙桃愤怒升级了";
    showFadingText(outlinedLabel(text, 63 * uiScale(), {246, 238, 5}), this, 0, 2.3f, 0.4f);
}

void ZV_UIPeach::async_handle_player_info(Dictionary* reply) {
    const int monkeys = numOf(reply, "have_monkey_num");
    description_->removeAllText();
    description_->addText(formatText("桃树等级 %d级\n剩余仙桃 %d个\n上阵人数 %d人", treeLevel_, peachesLeft_,
                                     numOf(reply, "player_count")));
    if (monkeys != 0) description_->addText(formatText("\n齐天大圣 %d人", monkeys));
    description_->generate();
    buyButton_->setVisible(peachesLeft_ != 0 && numOf(reply, "can_buy_count") != 0);
    monkey_->setVisible(monkeys != 0);
}

void ZV_UIPeach::async_handle_buy_monkeys(Dictionary* reply) {
    if (showResult(reply, {{2, "召唤失败，请检查元宝是否足够"}}) != 0) return;
    requestInfo();
    monkey_->setVisible(true);
    monkey_->show_msg_animate();
}

void ZV_UIPeach::async_handle_get_peach(Dictionary* reply) {
    const int result = showResult(reply, {{1, "没有足够的桃子"}, {2, "摘仙桃失败，请稍后再试"}});
    if (result == 0 && !enterFight(reply)) endPicking();
}

bool ZV_UIPeach::enterFight(Dictionary* reply) {
    pickingPeach_ = itemAt(peaches_, numOf(asked(), "peach"));
    pickedExp_ = numOf(reply, "exp");
    const auto award = [exp = pickedExp_](ZV_FightStage* stage) { stage->set_result_peach(exp); };
    return startBattle(battleReportOf(reply),
                       {.sheet = "ui_fight_stage_bg_3", .frame = "fight_stage_bg_3.png", .result = award});
}

void ZV_UIPeach::exitFight() {
    if (pickedExp_ == 0 || !pickingPeach_) return endPicking();
    const Point ground(pickingPeach_->getX(), getFloatConfig("peach_drop_y"));
    pickingPeach_->run(Sequence::create({MoveTo::create(fallSeconds, ground), FadeTo::create(fadeSeconds, 0),
                                         callClosure([this, peach = pickingPeach_] { block_peach_hide(peach); })}));
    showFadingText(outlinedLabel(formatText("+%d 经验", pickedExp_), 21 * uiScale(), green), this, 30, 0.8f,
                   fadeSeconds);
    droppedPeach_ = true;
}

void ZV_UIPeach::block_peach_hide(ZVButton* peach) {
    peach->setVisible(false);
    peach->setOpacity(255);
    endPicking();
    requestInfo();
}

void ZV_UIPeach::endPicking() {
    pickingPeach_ = nullptr;
    pickedExp_ = 0;
}

}  // namespace Zelvan
