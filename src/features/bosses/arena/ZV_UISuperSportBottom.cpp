#include "features/bosses/arena/ZV_UISuperSportBottom.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/platform/Clock.h"
#include "features/bosses/arena/ArenaScale.h"
#include "features/bosses/arena/ZV_UISuperSportRole.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_supersport_bottom_bg.et";
constexpr std::size_t mostChallengers = 5;
constexpr int valueRun = 1;
constexpr float figureWidth = 200, timesGap = 20, heroListCaptionSize = 18.9f;
constexpr float cooldownRoom = 150, timesRoom = 180;  // for "冷却时间 10:00" and "今日还可挑战15次"

Dictionary* challengerOf(Object* entry) {
    return dictOf(entry, "class_challenge_list");
}

bool sortRoleList(Object* a, Object* b) {
    return numOf(challengerOf(a), "ranking") < numOf(challengerOf(b), "ranking");
}

// On a narrow screen its place would let it end under the button.
void keepClearOf(const ZVButton* button, ZV_UITextSprite* figure, float room) {
    figure->setX(std::min(figure->getX(), button->boundingBox().minX() - room));
}

void showValue(ZV_UITextSprite* figure, const std::string& value) {
    figure->setText(value, valueRun);
    figure->generate();
}
}  // namespace

ZV_UISuperSportBottom::ZV_UISuperSportBottom(ZVUIBase* arena) : arena_(arena) {
    setScale(ArenaScale().fitting);
    auto* background = place(picture(sheet, "竞技场_底部_背景.png"), bottomLeft, 0, 0, this);
    if (background->getWidth() > 0) stretch_ = arena->getWidth() / (background->getWidth() * ArenaScale().fitting);
    background->setScaleX(stretch_);
    build_rank_top();
    build_cd_area();
}

void ZV_UISuperSportBottom::build_rank_top() {
    heroListButton_ = addButton(bigButton("", this, heroListTouched), "view_x", "view_y");
    heroListButton_->setString("查看英雄榜", heroListCaptionSize);
    const float left = heroListButton_->boundingBox().minX(), width = figureWidth * ArenaScale().x;
    rankLabel_ = addFigure("我的排名 ", orange, width, left, "rank_y");
    fameLabel_ = addFigure("我的声望 ", orange, width, left, "fame_y");
}

void ZV_UISuperSportBottom::build_cd_area() {
    cooldownLabel_ =
        addFigure("冷却时间 ", white, figureWidth, arena_->getFloatConfig("cdtime_x") * stretch_, "cdtime_y");
    cooldownLabel_->setVisible(false);
    clearButton_ = addButton(spendButton("消除", this, clearCooldownTouched), "clear_cd_x", "clear_cd_y");
    clearButton_->setVisible(false);
    keepClearOf(clearButton_, cooldownLabel_, cooldownRoom);

    timesLabel_ = addFigure("今日还可挑战", orange, figureWidth,
                            clearButton_->boundingBox().maxX() + timesGap * ArenaScale().y, "challenge_times_y");
    timesLabel_->addText("次");
    timesLabel_->generate();
    buyButton_ =
        addButton(spendButton("增加", this, buyChallengeTouched), "buy_challenge_times_x", "buy_challenge_times_y");
    watch(key::vip_level, buyButton_, [this](int vip) { buyButton_->setVisible(vip > 0); });
    keepClearOf(buyButton_, timesLabel_, timesRoom);
    addButton(pictureButton(sheet, "布阵.png", this, formationTouched), "deploy_btn_x", "deploy_btn_y");
}

// A name with a value behind it.
ZV_UITextSprite* ZV_UISuperSportBottom::addFigure(const char* name, const Color3& color, float width, float x,
                                                  const char* y) {
    auto* figure = place(ZV_UITextSprite::object(), centerLeft, x, arena_->getFloatConfig(y), this);
    figure->addText(name);
    figure->addText("", color);
    figure->setFixedWidth(width);
    figure->generate();
    return figure;
}

ZVButton* ZV_UISuperSportBottom::addButton(ZVButton* button, const char* x, const char* y) {
    return place(button, center, arena_->getFloatConfig(x) * stretch_, arena_->getFloatConfig(y), this);
}

void ZV_UISuperSportBottom::ZVOnTouch(Object* data, int tag) {
    arena_->ZVOnTouch(data, tag);
}

void ZV_UISuperSportBottom::showStanding(int ranking, int fame) {
    showValue(rankLabel_, std::to_string(ranking));
    showValue(fameLabel_, std::to_string(fame));
}

void ZV_UISuperSportBottom::showChallengesLeft(int challenges) {
    showValue(timesLabel_, std::to_string(challenges));
}

void ZV_UISuperSportBottom::startCooldown(int seconds) {
    cooldown_ = seconds;
    cooldownEnd_ = Clock::seconds() + seconds + 1;
    unschedule(&ZV_UISuperSportBottom::updateCDTimeTick);
    schedule(&ZV_UISuperSportBottom::updateCDTimeTick, 1);
}

// Timers rest in the background, the cool-down doesn't.
int ZV_UISuperSportBottom::getCooldown() const {
    return int(std::min<long long>(cooldown_, cooldownEnd_ - Clock::seconds()));
}

void ZV_UISuperSportBottom::updateCDTimeTick(float) {
    cooldown_ = getCooldown();
    const bool isRunning = cooldown_ > 0;
    cooldownLabel_->setVisible(isRunning);
    clearButton_->setVisible(isRunning);
    if (!isRunning) return unschedule(&ZV_UISuperSportBottom::updateCDTimeTick);
    showValue(cooldownLabel_, ZVCommonFunctions::formatTimeToMinuteSeconds(cooldown_--));
}

// The best stands on the right.
void ZV_UISuperSportBottom::refreshMultiRole(Dictionary* challengers) {
    for (ZV_UISuperSportRole* cell : challengers_) cell->removeFromParent();
    challengers_.clear();

    float x = arena_->getFloatConfig("role_x");
    for (const Entry& entry : sortedEntries(challengers, sortRoleList)) {
        if (challengers_.size() == mostChallengers) break;
        auto* cell = place(ZV_UISuperSportRole::object(), center, x * stretch_, arena_->getFloatConfig("role_y"), this);
        cell->setChallenge(challengerOf(entry.value));
        cell->bindOnTouchWithTarget(this, cell->get("ranking"), challengerTouched);
        challengers_.push_back(cell);
        x -= arena_->getFloatConfig("role_x_inc");
    }
}

}  // namespace Zelvan
