#include "features/farm/dragon_fish/ZV_UIFindImmortal.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/platform/Log.h"
#include "engine/text/Label.h"
#include "features/farm/dragon_fish/FishPainting.h"
#include "protocol/Module_Find_immortal.h"
#include "protocol/Module_Player.h"
#include "protocol/PlayerFigures.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_find_immortal";
enum Touched { drawTouched = 1, exchangeTouched, exitTouched, goadTouched, pickTouched };
enum GoadResult { grown = 0, burst = 5 };
constexpr int lastGoadedStage = 4, firstGoadCost = 50, aboveAll = 10;
constexpr float textSize = 17.85f, stressedSize = 21, burstSize = 29.4f, tokenWidth = 137.445f, descWidth = 577.5f;
constexpr float awardRise = 30, riseSeconds = 1, burstTextSeconds = 1.5f;

constexpr struct {
    const char *field, *name;
} awardKinds[] = {{"fame", "声望"}, {"skill", "阅历"}, {"xiu_wei", "仙令"}, {"state_point", "境界点"}};

// By the number of icons shown; x counts from the middle.
constexpr Point awardPlaces[][4] = {{{0, 140}},
                                    {{-67, 150}, {67, 150}},
                                    {{-156, 159}, {0, 150}, {156, 159}},
                                    {{-156, 174}, {-65, 150}, {65, 150}, {156, 174}}};

int goadCost(int stage) {
    return firstGoadCost << std::max(stage - 2, 0);
}

Module_Find_immortal* server() {
    return Module_Find_immortal::_instance();
}
}  // namespace

// The face

void ZV_UIFindImmortal::config() {
    ZVWindows::config();
    setConstants({{"exchange_x", 122}, {"exchange_y", 8}, {"exit_x", 0}, {"exit_y", 12}});
    setConstants({{"goods_x", 12}, {"goods_y", 14}, {"goods_text_x", 48}, {"goods_text_y", 194}});
    setConstants({{"goods_text_y_off", 44}, {"draw_count_y", 111}, {"fish_x", 132}, {"fish_y", 62}, {"desc_y", 17}});
}

void ZV_UIFindImmortal::loadUIFace() {
    const Size face = getVirtualContentSize();
    setContentSize(face);
    getCloseButton()->setVisible(false);
    auto* scenery =
        place(picture("ui_find_immortal_bg", "喜从天降_背景.png"), center, face.width / 2, face.height / 2, this);
    if (const Size size = scenery->getContentSize(); size.width > 0 && size.height > 0)
        scenery->setScale(std::max(face.width / size.width, face.height / size.height));

    addCounters();
    addButtons();
    tokenText_ = place(ZV_UITextSprite::object(), center, face.width / 2, getFloatConfig("draw_count_y"), this);
    tokenText_->setFontSize(textSize);
    addDescription();
    painting_ = place(autoreleased(new FishPainting(face)), bottomLeft, 0, 0, this);
    addAwardIcons();
    scalePanel(this);
}

void ZV_UIFindImmortal::appearDidFinish() {
    for (const int id : {figure::ingots, figure::fame, figure::skill, figure::statePoints})
        Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(id));
    server()->sendOpen_find_immortal();
}

void ZV_UIFindImmortal::addCounters() {
    auto* list = place(picture(sheet, "喜从天降_物品列表.png"), topLeft, getFloatConfig("goods_x"),
                       getContentSize().height - getFloatConfig("goods_y"), this);
    for (int i = 0; i < counters; ++i)
        counters_[i] =
            place(label("", textSize, i == ingotCounter ? yellow : white), centerLeft, getFloatConfig("goods_text_x"),
                  getFloatConfig("goods_text_y") - i * getFloatConfig("goods_text_y_off"), list);
    watch(key::player_ingot, this, [this](int ingots) { notify_ingot(ingots); });
    watch(key::player_fame, this, [this](int fame) { notify_fame(fame); });
    watch(key::player_skill, this, [this](int skill) { notify_skill(skill); });
    watch(key::player_state_points, this, [this](int points) { notify_point(points); });
}

void ZV_UIFindImmortal::addButtons() {
    const Size face = getContentSize();
    place(pictureButton(sheet, "喜从天降_兑换仙令_正常.png", "喜从天降_兑换仙令_选中.png", this, exchangeTouched),
          topRight, face.width - getFloatConfig("exchange_x"), face.height - getFloatConfig("exchange_y"), this);
    place(leaveButton(this, exitTouched), topRight, face.width - getFloatConfig("exit_x"),
          face.height - getFloatConfig("exit_y"), this);

    const auto atFoot = [&](const char* normal, const char* pressed, int tag) {
        return place(pictureButton(sheet, normal, pressed, this, tag), center, face.width / 2, getFloatConfig("fish_y"),
                     this);
    };
    drawButton_ = atFoot("喜从天降_按钮_画龙鱼_正常.png", "喜从天降_按钮_画龙鱼_选中.png", drawTouched);
    pickButton_ = atFoot("喜从天降_按钮_见好就收_正常.png", "喜从天降_按钮_见好就收_选中.png", pickTouched);
    goadButton_ = atFoot("喜从天降_按钮_吹鱼旗_正常.png", "喜从天降_按钮_吹鱼旗_选中.png", goadTouched);
    refresh_button(false, false, false);
}

void ZV_UIFindImmortal::addDescription() {
    auto* text = place(ZV_UITextSprite::object(), center, getContentSize().width / 2, getFloatConfig("desc_y"), this);
    text->setFontSize(textSize);
    text->addText("画龙鱼可获得");
    text->addText("仙令、声望、阅历", yellow);
    text->addText("，吹龙鱼成功奖励");
    text->addText("翻4倍", yellow, stressedSize);
    text->generate(descWidth);
}

void ZV_UIFindImmortal::addAwardIcons() {
    for (const auto& kind : awardKinds) {
        ZVUIBase* icon = place(picture(sheet, formatText("喜从天降_图标_%s.png", kind.name)), center, 0, 0, this);
        icon->setVisible(false);
        awardIcons_.push_back(
            {icon, place(label("", textSize, yellow), bottomCenter, icon->getWidth() / 2, icon->getHeight(), icon)});
    }
}

void ZV_UIFindImmortal::showCounter(Counter counter, int value) {
    counters_[counter]->setString(std::to_string(value));
}

void ZV_UIFindImmortal::set_buy_count(int count) {
    tokens_ = count;
    tokenText_->removeAllText();
    tokenText_->addText("我的龙鱼令");
    tokenText_->addText(std::to_string(count), yellow);
    tokenText_->addText("个");
    tokenText_->generate(tokenWidth);
}

void ZV_UIFindImmortal::refresh_button(bool draw, bool pick, bool goad) {
    drawButton_->setVisible(draw);
    pickButton_->setVisible(pick);
    goadButton_->setVisible(goad);
    const float middle = getContentSize().width / 2, aside = goad ? getFloatConfig("fish_x") : 0;
    pickButton_->setX(middle + aside);
    goadButton_->setX(middle - aside);
}

void ZV_UIFindImmortal::refresh_button(int stage, const Award& award) {
    const bool canGrow = stage >= 1 && stage <= lastGoadedStage, canPick = canGrow || award != Award{};
    refresh_button(!canPick, canPick, canGrow);
}

void ZV_UIFindImmortal::set_award(const Award& award) {
    const auto shown = std::ranges::count_if(award, [](int amount) { return amount != 0; });
    for (std::size_t kind = 0, position = 0; kind < award.size(); ++kind) {
        const auto [icon, amount] = awardIcons_[kind];
        icon->setVisible(award[kind] != 0);
        if (award[kind] == 0) continue;
        icon->setPosition(awardPlaces[shown - 1][position++] + Point(getContentSize().width / 2, 0));
        amount->setString(formatText("%s+%d", awardKinds[kind].name, award[kind]));
    }
}

void ZV_UIFindImmortal::floatAward(const Award& award) {
    std::string gains;
    for (std::size_t kind = 0; kind < award.size(); ++kind)
        if (award[kind] != 0)
            gains += formatText("%s%s +%d", gains.empty() ? "" : "\n", awardKinds[kind].name, award[kind]);
    if (!isRunning()) return showHint(gains, successIcon);
    auto* text = place(Outlined<ZV_UITextSprite>::object(), center, getContentSize().width / 2,
                       getContentSize().height / 4, this);
    text->setAlignment(ZV_UITextSprite::centre);
    text->addText(gains, green);
    text->generate();
    text->run(Sequence::create(
        {MoveBy::create(riseSeconds, {0, awardRise}), callClosure([text] { text->removeFromParent(); })}));
}

void ZV_UIFindImmortal::showFish(const Fish& fish) {
    stage_ = fish.stage;
    refresh_button(fish.stage, fish.award);
    set_award(fish.award);
    painting_->set_image_id(fish.imageId, fish.stage);
}

// Touches

void ZV_UIFindImmortal::ZVOnTouch(Object*, int tag) {
    switch (tag) {
        case drawTouched: return event_fish_draw();
        case exchangeTouched: return void(pushPanel(panel::findImmortalExchange));
        case exitTouched: return ZVUIController::_instance()->closeInSceneEmpty();
        case goadTouched: return event_fish_goad();
        case pickTouched: return event_fish_pick();
        default: log("[ZV_UIFindImmortal::ZVOnTouch]wrong touch:%d", tag);
    }
}

void ZV_UIFindImmortal::event_fish_draw() {
    if (tokens_ == 0) return showHint("龙鱼令不足");
    if (!isPlaying_) server()->sendStart_find_immortal();
}

void ZV_UIFindImmortal::event_fish_goad() {
    if (isPlaying_ || stage_ > lastGoadedStage) return;
    askSpend(formatText("花费%d元宝吹龙鱼？", goadCost(stage_)), "find_immortal_goad", [] { server()->sendGoad(); });
}

void ZV_UIFindImmortal::event_fish_pick() {
    if (!isPlaying_ && !isDeedOut(this)) server()->sendPickup_award();  // a goad may still burst the fish
}

// Replies

void ZV_UIFindImmortal::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    log("ZV_UIFindImmortal::asyncProcessData:%d", tag);
    switch (tag) {
        case reply::find_immortal::open_find_immortal: return async_handle_open_find_immortal(reply);
        case reply::find_immortal::start_find_immortal: return async_handle_start_find_immortal(reply);
        case reply::find_immortal::goad: return async_handle_goad(reply);
        case reply::find_immortal::pickup_award: return async_handle_pickup_award(reply);
        case reply::find_immortal::get_player_xiu_wei: return async_handle_get_player_xiu_wei(reply);
    }
}

ZV_UIFindImmortal::Fish ZV_UIFindImmortal::fishOf(Dictionary* reply, const char* awardName) {
    Fish fish{numOf(reply, "image_id"), numOf(reply, "find_immortal_stage"), {}};
    for (std::size_t kind = 0; kind < fish.award.size(); ++kind)
        fish.award[kind] = numOf(dictOf(reply, awardName), awardKinds[kind].field);
    return fish;
}

void ZV_UIFindImmortal::async_handle_open_find_immortal(Dictionary* reply) {
    set_buy_count(numOf(reply, "can_buy_number"));
    notify_xian(numOf(reply, "xiu_wei"));
    told_ = fishOf(reply, "last_award");
    if (!isPlaying_) showFish(*told_);  // or the one at hand would never be finished
}

void ZV_UIFindImmortal::async_handle_start_find_immortal(Dictionary* reply) {
    const Fish fish = fishOf(reply);
    told_.reset();
    isPlaying_ = showResult(reply, {{1, "铜钱不足"}, {2, "龙鱼令不足"}, {3, "正在吹龙鱼"}}) == 0 && fish.imageId != 0;
    if (!isPlaying_) return;
    painting_->paint(fish.imageId,
                     [this, fish, left = numOf(reply, "remain_number")] { callbackFishStart(fish, left); });
}

void ZV_UIFindImmortal::async_handle_goad(Dictionary* reply) {
    const Fish fish = fishOf(reply);
    told_.reset();
    const int result = showResult(reply, {{4, "元宝不足"}, {6, "还未画龙鱼"}});
    isPlaying_ = result == grown || result == burst;
    if (isPlaying_ && !isRunning())
        return result == grown ? showHint("吹龙鱼成功", successIcon) : showHint("龙鱼吹破了");
    if (result == grown) painting_->grow([this, fish] { callbackFishGoadSuccess(fish); });
    if (result == burst) painting_->burst(stage_, [this, fish] { callbackFishGoadFailed(fish); });
}

void ZV_UIFindImmortal::async_handle_pickup_award(Dictionary* reply) {
    if (showResult(reply, {{5, "拾取失败"}}) != 0) return;
    set_award({});
    floatAward(fishOf(reply).award);
    notify_xian(numOf(reply, "xiu_wei"));
    refresh_button(true, false, false);
    painting_->hideFish();
    painting_->hideName();
}

void ZV_UIFindImmortal::async_handle_get_player_xiu_wei(Dictionary* reply) {
    notify_xian(numOf(reply, "xiu_wei"));
}

void ZV_UIFindImmortal::callbackFishStart(const Fish& fish, int tokensLeft) {
    set_buy_count(tokensLeft);
    finish(fish);
}

void ZV_UIFindImmortal::callbackFishGoadSuccess(const Fish& fish) {
    finish(fish);
}

void ZV_UIFindImmortal::finish(const Fish& fish) {
    showFish(told_.value_or(fish));
    isPlaying_ = false;
}

void ZV_UIFindImmortal::callbackFishGoadFailed(const Fish& fish) {
    showFish(fish);
    painting_->hideFish();
    refresh_button(false, true, false);

    auto* text = placeInMiddle(ZV_UITextSprite::object(), this, aboveAll);
    text->addText("不小心吹破了", yellow, burstSize);
    text->generate();
    after(this, burstTextSeconds, [this, text] {
        text->removeFromParent();
        isPlaying_ = false;
        if (told_) showFish(*told_);
    });
}

}  // namespace Zelvan
