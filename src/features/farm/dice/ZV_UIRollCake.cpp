#include "features/farm/dice/ZV_UIRollCake.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/panels/FullScreen.h"
#include "UI/text/ZV_UINumber.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Screen.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/text/Label.h"
#include "features/farm/dice/ZV_UIRollCakeResult.h"
#include "game/dice/ZV_UIRollCakeDiceArea.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Roll_cake.h"
#include "protocol/PlayerFigures.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_rollcake", noShakesLeft[] = "今日次数已用完";
enum Touched { exitTouched = 1, combinationTouched };
enum Run { levelRun = 1, pointsRun = 3, skillRun = 5, freeRun = 7 };
enum State { noShakeWaits = 4, shakeWaits = 5 };
constexpr int aboveBowl = 1;
constexpr float descriptionWidth = 300;
constexpr Color3 ink(72, 47, 17), hintColour(186, 144, 42);

Module_Roll_cake* server() {
    return Module_Roll_cake::_instance();
}
}  // namespace

Dictionary* ZV_UIRollCake::getMapRollCake() const {
    return gameTable("map_roll_cake.plist");
}

void ZV_UIRollCake::config() {
    ZVWindows::config();
    setConstants({{"title_x", 12}, {"title_y", 15}, {"exit_x", 0}, {"exit_y", 10}, {"shake_y", 47}, {"show_y", 313}});
    setConstants({{"count_text_x", 10}, {"count_text_y", 88}, {"count_x", 43}, {"count_y", 119}});
    setConstants({{"progress_w", 673}, {"progress_h", 32}, {"progress_y", 23.5f}, {"desc_x", 12}, {"desc_y", 74}});
    setConstants({{"cell_x", 39}, {"cell_s", 37}, {"cell_x_off", 60}, {"cell_y_off", 60}});
}

void ZV_UIRollCake::loadUIFace() {
    getCloseButton()->setVisible(false);  // it is left by its own exit
    fillScreenWithPicture(this, "ui_rollcake_bg", "吉星高照_背景.png");
    const Size face = getContentSize();
    place(picture(sheet, "吉星高照_标题.png"), topLeft, getFloatConfig("title_x"),
          face.height - getFloatConfig("title_y"), this);
    place(label("点击屏幕投掷骰子", 21, hintColour), bottomCenter, face.width / 2, getFloatConfig("shake_y"), this);
    addCorner();
    addProgress();
    addDescription();
    addBowl();
    addCombinations();
}

void ZV_UIRollCake::appearDidFinish() {
    strip_->giveUpLostReroll();
    for (const int id : {figure::skill, figure::statePoints})
        Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(id));
    server()->sendGet_total_state_point();
    server()->sendGet_state();
    server()->sendGet_count();
}

void ZV_UIRollCake::addCorner() {
    const Size face = getContentSize();
    const auto inCorner = [&](auto* node, const char* x, const char* y) {
        return place(node, topRight, face.width - getFloatConfig(x), face.height - getFloatConfig(y), this);
    };
    inCorner(leaveButton(this, exitTouched), "exit_x", "exit_y");
    inCorner(picture("ui_common2", "吉星高照_今日可以摇.png"), "count_text_x", "count_text_y");
    shakesNumber_ = inCorner(ZV_UINumber::object(), "count_x", "count_y");
    shakesNumber_->useRatingRes();
}

void ZV_UIRollCake::addProgress() {
    const Size bar(getFloatConfig("progress_w"), getFloatConfig("progress_h"));
    progress_ = place(ZVProgressBar::getBlueProgressBar(), center, getContentSize().width / 2,
                      getFloatConfig("progress_y"), this);
    progress_->setContentSize(bar);
    progress_->setProgress(0);
    progressText_ = place(label(""), center, bar.width / 2, bar.height / 2, progress_, 1);
}

void ZV_UIRollCake::addDescription() {
    description_ = place(ZV_UITextSprite::object(), topLeft, getFloatConfig("desc_x"),
                         getContentSize().height - getFloatConfig("desc_y"), this);
    description_->setFixedWidth(descriptionWidth);
    for (const char* name : {"境界等级 ", "\n境  界  点 ", "\n我的阅历 ", "\n免费改运 "}) {
        description_->addText(name, ink);
        description_->addText("", ink);
    }
    description_->generate();
    watch(key::player_skill, this, [this](long long skill) { describe(skillRun, std::to_string(skill)); });
    watch(key::player_state_points, this, [this](long long points) { describe(pointsRun, std::to_string(points)); });
}

void ZV_UIRollCake::addBowl() {
    const Size face = getContentSize();
    bowl_ = placeInMiddle(ZV_UIRollCakeDiceArea::object(), this);
    bowl_->set_init_pos();
    bowl_->setBlockRoll(weakCall(this, &ZV_UIRollCake::sendRoll));
    bowl_->setMayBeTouched([this] { return !strip_->isVisible() && !isOut("roll_cake.roll"); });  // one at a time
    strip_ = place(autoreleased(new ZV_UIRollCakeResult(*this)), bottomCenter, face.width / 2, getFloatConfig("show_y"),
                   this, aboveBowl);
    strip_->setScale(std::min(1.0f, face.width / designWidth));  // clear of the description on a narrow screen
    strip_->setVisible(false);
}

void ZV_UIRollCake::addCombinations() {
    const Point first(getFloatConfig("cell_x"),
                      description_->getY() - description_->getHeight() - getFloatConfig("cell_s"));
    for (const DiceCombination& combination : diceCombinations) {
        const int index = int(levelButtons_.size());
        const Point at = gridPlace(index, 2, first, {getFloatConfig("cell_x_off"), -getFloatConfig("cell_y_off")});
        ZVButton* button = place(pictureButton(sheet, "吉星高照_等级_图标框.png", this, combinationTouched, box(index)),
                                 center, at.x, at.y, this);
        place(picture("ui_common2", combination.icon), center, button->getWidth() / 2, button->getHeight() / 2, button,
              10);
        button->setVisible(false);
        levelButtons_.push_back(button);
    }
}

void ZV_UIRollCake::describe(int run, const std::string& value) {
    description_->setText(value, run);
    description_->generate();
}

// Touches

void ZV_UIRollCake::ZVOnTouch(Object* data, int tag) {
    if (tag == exitTouched) closeAllPanels();
    if (tag == combinationTouched) showHint(diceCombinations[numOf(data)].rule);
}

void ZV_UIRollCake::sendRoll() {
    bowl_->setIsRolling(false);  // it waits for the answer, and no longer than that may take
    if (!strip_->isVisible() && !server()->sendRoll()) bowl_->animate_start();
}

// Replies

void ZV_UIRollCake::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case reply::roll_cake::roll: return async_handle_roll(reply);
        case reply::roll_cake::get_count_rollCake: return async_handle_count(reply);
        case reply::roll_cake::reroll: return async_handle_reroll(reply);
        case reply::roll_cake::get_award: return async_handle_award(reply);
        case reply::roll_cake::get_state: return async_handle_state(reply);
        case reply::roll_cake::get_total_state_point:
            return set_all_exp(numOf<long long>(reply, "total_state_point") * expPerPoint);
    }
}

void ZV_UIRollCake::takeOver(Dictionary* shake) {
    awardClass_ = numOf(shake, "type");
    rerollPrice_ = numOf(shake, "reroll_ingot");
}

void ZV_UIRollCake::showShake(Dictionary* shake, bool isFirstRoll) {
    takeOver(shake);
    bowl_->set_final_state(shake);
    strip_->setVisible(true);
    strip_->set_final_state(shake, isFirstRoll);
}

void ZV_UIRollCake::showFreeRerolls(int rerolls) {
    describe(freeRun, std::to_string(rerolls));
    strip_->set_free_times(rerolls);
}

void ZV_UIRollCake::async_handle_roll(Dictionary* reply) {
    const ResultText failure = shakesLeft_ == 0 ? ResultText{1, noShakesLeft} : ResultText{1, "失败"};
    if (showResult(reply, {failure, {2, "元宝不足"}}) != 0) return bowl_->animate_start();
    server()->sendGet_count();
    showShake(reply, true);
}

void ZV_UIRollCake::async_handle_count(Dictionary* reply) {
    shakesLeft_ = numOf(reply, "count");
    shakesNumber_->setNumber(*shakesLeft_);
    showFreeRerolls(numOf(reply, "free_chang_luck_times"));
}

void ZV_UIRollCake::async_handle_reroll(Dictionary* reply) {
    if (showResult(reply, {{1, "失败"}, {2, "元宝不足"}, {3, "没有改运次数"}, {4, "没有记录"}}) != 0)
        return strip_->check_batch_reroll(nullptr);
    server()->sendGet_count();
    takeOver(reply);
    strip_->check_batch_reroll(reply);
    showFreeRerolls(numOf(reply, "can_free"));
}

void ZV_UIRollCake::async_handle_award(Dictionary* reply) {
    if (showResult(reply, {{1, "失败"}, {4, "没有记录"}}) != 0) return;
    strip_->setVisible(false);
    strip_->giveUpReroll();
    noteNewSight();  // a second tap on the strip's button is no shake
    after(this, strip_->show_award_animate(), [this] {
        if (bowl_->getIsRolling()) return;  // the next throw
        bowl_->animate_start();
        if (shakesLeft_ == 0) showHint(noShakesLeft);
    });
    server()->sendGet_total_state_point();
}

void ZV_UIRollCake::async_handle_state(Dictionary* reply) {
    const int state = numOf(reply, "result");
    if (state != noShakeWaits && state != shakeWaits) return;
    festivalTimes_ = numOf(reply, "festival_times");  // first: the waiting award is multiplied too
    if (state == shakeWaits) return showShake(reply, false);
    if (bowl_->getIsRolling()) return;  // a throw goes on to its end
    strip_->setVisible(false);          // the award was taken, but its reply is lost
    bowl_->set_final_state(recordOfFaces(allLucky));
    bowl_->animate_start();
}

void ZV_UIRollCake::set_all_exp(long long exp) {
    const std::optional<RealmLevel> reached = realmLevelOf(dictOf(getMapRollCake(), "升级"), exp);
    if (!reached) return;
    level_ = reached->level;
    progress_->setProgress(reached->requiredExp < 1 ? 1 : shareOf(double(exp), reached->requiredExp));
    progressText_->setString(formatText("%lld/%d", exp, reached->requiredExp));
    describe(levelRun, std::to_string(level_));
    for (int i = 0; i < int(levelButtons_.size()); ++i) levelButtons_[i]->setVisible(i < level_);
}

}  // namespace Zelvan
