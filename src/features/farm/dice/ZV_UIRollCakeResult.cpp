#include "features/farm/dice/ZV_UIRollCakeResult.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/FitColumn.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Random.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "features/farm/FadingText.h"
#include "features/farm/dice/ZV_UIRollCake.h"
#include "game/ZVCommonFunctions.h"
#include "game/dice/ZV_UIRollCakeDiceArea.h"
#include "protocol/Module_Roll_cake.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_rollcake_result";
enum Touched { confirmTouched = 1, batchTouched, freeTouched, ingotTouched };
constexpr int batchRerolls = 10, batchVipLevel = 10, rerollTimer = 1;
constexpr float batchDelay = 0.2f, freeDelay = 1.5f, ingotDelay = 2, flickerSeconds = 0.05f;
constexpr float riseSeconds = 0.7f, fadeSeconds = 0.2f, awardWidth = 600, edge = 24;
constexpr Color3 nameColour(164, 0, 1), ink(72, 47, 17), pointsColour(234, 96, 0);

ZVButton* orangeButton(const char* caption, ZVTouchSelector* target, int tag) {
    ZVButton* button = pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", target, tag);
    button->setString(caption, 21);
    return button;
}

std::string gainOf(const char* name, long long amount) {
    return formatText("%s+%lld ", name, amount);
}

std::string gainIfAny(const char* name, long long amount) {
    return amount != 0 ? gainOf(name, amount) : "";
}

std::string pointsText(long long points) {
    return gainIfAny("境界点", points) + gainIfAny("境界经验", points * ZV_UIRollCake::expPerPoint);
}
}  // namespace

ZV_UIRollCakeResult::ZV_UIRollCakeResult(ZV_UIRollCake& festival) : festival_(festival) {
    ZV_UIRollCakeResult::config();
    ZV_UIRollCakeResult::initControls();
}

void ZV_UIRollCakeResult::config() {
    ZVUIBase::config();
    setConstants({{"name_y", 240}, {"award_y", 137}, {"button_s", 9}, {"button_y", 86}});
    setConstants({{"cell_x", 159}, {"cell_y", 188}, {"cell_x_off", 62}});
}

void ZV_UIRollCakeResult::initControls() {
    setContentSize(
        place(picture(sheet, "吉星高照结果_背景.png"), bottomLeft, 0, 0, this, layer::background)->getSize());
    const float middle = getContentSize().width / 2;
    name_ = place(label("", 26.25f, nameColour), center, middle, getFloatConfig("name_y"), this);
    awardText_ = place(ZV_UITextSprite::object(), center, middle, getFloatConfig("award_y"), this);
    awardText_->setFixedWidth(awardWidth);
    awardText_->setAlignment(ZV_UITextSprite::centre);

    confirmButton_ = addButton(bigButton("确认", this, confirmTouched));
    batchButton_ = addButton(orangeButton("批量改运", this, batchTouched));
    freeButton_ = addButton(bigButton("免费改运", this, freeTouched));
    ingotButton_ = addButton(orangeButton("逆天改运", this, ingotTouched));
    for (ZVButton* reroll : {batchButton_, freeButton_, ingotButton_}) {
        reroll->setNeedsReading();
        reroll->setVisible(false);  // one may be free
    }
    refresh_button_pos();
    for (int i = 0; i < diceCount; ++i)
        cells_[i] =
            place(ZVUIBase::object(), center, getFloatConfig("cell_x") + float(i) * getFloatConfig("cell_x_off"),
                  getFloatConfig("cell_y"), this);
}

ZVButton* ZV_UIRollCakeResult::addButton(ZVButton* button) {
    button->setSwallowsTouches(true);
    return place(button, centerLeft, 0, getFloatConfig("button_y"), this);
}

void ZV_UIRollCakeResult::set_free_times(int rerolls) {
    batchButton_->setVisible(!isTopAward_ && ZVCommonFunctions::getVipLevel() >= batchVipLevel);
    freeButton_->setVisible(!isTopAward_ && rerolls != 0);
    ingotButton_->setVisible(!isTopAward_ && rerolls == 0);
    refresh_button_pos();
}

void ZV_UIRollCakeResult::refresh_button_pos() {
    std::vector<Node*> row{confirmButton_, batchButton_, freeButton_, ingotButton_};
    std::erase_if(row, [](const Node* button) { return !button->isVisible(); });
    const float gap = getFloatConfig("button_s"), step = confirmButton_->getWidth() + gap;
    const float left = (getContentSize().width - step * float(row.size()) + gap) / 2;
    for (std::size_t i = 0; i < row.size(); ++i) row[i]->setX(left + step * float(i));
}

// Faces and award

void ZV_UIRollCakeResult::showFace(ZVUIBase* cell, int face) {
    cell->set_frame(sheet, formatText("吉星高照结果框_骰子_%d.png", face));
}

void ZV_UIRollCakeResult::set_final_state(Dictionary* reply, bool isFirstRoll) {
    lastShake_ = reply;
    const DiceFaces faces = sortedFaces(facesOf(reply));
    isTopAward_ = faces == allLucky;
    if (std::ranges::count(faces, 0) == 0) {
        for (int i = 0; i < diceCount; ++i) {
            cells_[i]->setTag(faces[i]);
            showFace(cells_[i], faces[i]);
        }
    }
    Dictionary* table = festival_.getMapRollCake();
    if (festival_.getType() == 0 || !table) return;
    if (isFirstRoll) combination_ = check_first_roll_award(faces, festival_.getLevel());
    showAward(dictOf(dictOf(table, "奖励"), std::to_string(festival_.getType())));
}

void ZV_UIRollCakeResult::showAward(Dictionary* awardClass) {
    award_ = {numOf(awardClass, "skill"), numOf(awardClass, "coin") + (combination_ ? combination_->coins : 0),
              numOf(awardClass, "state_point") * festival_.getFestivalTimes()};
    const std::string bonus = combination_ ? formatText(" + 【%s】", combination_->name) : "";
    name_->setString(formatText("【%s】%s", textOf(awardClass, "nick_name").c_str(), bonus.c_str()));
    awardText_->removeAllText();
    awardText_->addText(gainOf("阅历", award_.skill) + gainIfAny("铜钱", award_.coins), ink);
    awardText_->addText(pointsText(award_.points), pointsColour);
    awardText_->generate();
    fitColumn(awardText_, getContentSize().width - 2 * edge);
}

float ZV_UIRollCakeResult::show_award_animate() {
    const std::string gains =
        gainIfAny("阅历", award_.skill) + gainIfAny("铜钱", award_.coins) + pointsText(award_.points);
    if (!isRunning()) showHint(gains, successIcon);
    showFadingText(outlinedLabel(gains, 25.2f, green), &festival_, 30, riseSeconds, fadeSeconds);
    return riseSeconds + fadeSeconds;
}

// Touches

void ZV_UIRollCakeResult::ZVOnTouch(Object*, int tag) {
    if (inBatch_) return showHint("批量改运中...", successIcon);
    if (tag == confirmTouched) {
        if (!isRerollSent_) giveUpReroll();  // he takes this one after all
        Module_Roll_cake::_instance()->sendGet_award();
        return;
    }
    if (rerollsLeft_ > 0) return showHint("改运中...", successIcon);
    if (tag == batchTouched)
        askToReroll("消耗元宝，自动逆天改运10次，是否确定？", "rollcake_batch", batchRerolls, batchDelay);
    if (tag == freeTouched) startRerolls(1, freeDelay);
    if (tag == ingotTouched)
        askToReroll({this, [this] { return formatText("花费%d元宝逆天改运？", festival_.getIngot()); }},
                    "rollcake_ingot", 1, ingotDelay);
}

// Rerolls

void ZV_UIRollCakeResult::askToReroll(const Wording& question, const char* tag, int rerolls, float delay) {
    askSpend(question, tag, ifAlive(this, [this, rerolls, delay] {
                 if (isRunning()) startRerolls(rerolls, delay);
             }));
}

void ZV_UIRollCakeResult::startRerolls(int rerolls, float delay) {
    rerollsLeft_ = rerolls;
    inBatch_ = rerolls > 1;
    festival_.getArea()->animate_nomove_start();
    animate_start();
    sendRerollAfter(delay);
}

void ZV_UIRollCakeResult::sendRerollAfter(float delay) {
    const auto send = [this] {
        isRerollSent_ = rerollsLeft_ > 0 && Module_Roll_cake::_instance()->sendReroll();
        if (rerollsLeft_ > 0 && !isRerollSent_) check_batch_reroll(nullptr);
    };
    after(this, delay, send, rerollTimer);
}

void ZV_UIRollCakeResult::check_batch_reroll(Dictionary* reply) {
    isRerollSent_ = false;
    if (reply) lastShake_ = reply;
    if (--rerollsLeft_ > 0 && reply && facesOf(reply) != allLucky) return sendRerollAfter(batchDelay);
    rerollsLeft_ = 0;
    inBatch_ = false;
    festival_.getArea()->animate_nomove_stop();
    animate_stop();
    const Ref<Dictionary> last = lastShake_;
    festival_.getArea()->set_final_state(last.get());
    if (last) set_final_state(last.get(), false);
}

void ZV_UIRollCakeResult::giveUpReroll() {
    if (rerollsLeft_ > 0) check_batch_reroll(nullptr);
}

void ZV_UIRollCakeResult::giveUpLostReroll() {
    if (isRerollSent_ && !isOut("roll_cake.reroll")) giveUpReroll();
}

void ZV_UIRollCakeResult::animate_start() {
    for (ZVUIBase* cell : cells_) {
        if (cell->getTag() == luckyFace) continue;
        CallAction* change = callClosure([this, cell] { showFace(cell, 1 + int((facesPerDie - 1) * random01())); });
        cell->run(RepeatForever::create(Sequence::create({change, Delay::create(flickerSeconds)})));
    }
}

void ZV_UIRollCakeResult::animate_stop() {
    for (ZVUIBase* cell : cells_) cell->stopAllActions();
}

}  // namespace Zelvan
