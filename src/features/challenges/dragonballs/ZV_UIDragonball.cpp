#include "features/challenges/dragonballs/ZV_UIDragonball.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/Usable.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UICDTime.h"
#include "core/Callbacks.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveTo.h"
#include "features/challenges/ChallengesPanels.h"
#include "features/challenges/dragonballs/DragonballRules.h"
#include "features/challenges/dragonballs/ZV_UIDragonball_cell.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Dragonball.h"
#include "scene/Effects.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVLeftProArea.h"

#include <algorithm>

namespace Zelvan {

using namespace dragonballs;

namespace {
constexpr char sheet[] = "ui_pearl";
enum Touched { offeringTouched = 10, collectTouched, sellTouched, petTouched = 14, ruleTouched, entranceTouched };
enum OfferingType { normalOffering = 4, highOffering = 5 };
constexpr float countSize = 16.8f, secondsPerCell = 0.1f;

constexpr const char* buffTexts[] = {"下次上供可获得2颗龙珠", "下次上供可获得3颗龙珠", "下次上供可获得4颗龙珠",
                                     "紫色龙珠概率提高", "下次上供铜钱免费"};

Module_Dragonball* server() {
    return Module_Dragonball::_instance();
}

bool isOlder(Object* a, Object* b) {
    return idOf(a) < idOf(b);
}

bool isSameBall(Object* a, Object* b) {
    return idOf(a) == idOf(b) && numOf(a, "dragonball_id") == numOf(b, "dragonball_id");
}
}  // namespace

ZV_UIDragonball::ZV_UIDragonball() = default;
ZV_UIDragonball::~ZV_UIDragonball() = default;

void ZV_UIDragonball::config() {
    ZVWindows::config();
    setConstants({{"pearl_exit", 10}, {"pearl_title", 10}, {"pearl_exit_space", 20}, {"pearl_ingot_icon_x", 100}});
    setConstants({{"btn_space", 80}, {"btn_y", 50}, {"onekey_space", 40}, {"rule_x", 20}});
    setConstants({{"btn_times1_x", 190}, {"btn_times1_y", 48}, {"btn_times2_x", 82}});
    setConstants({{"pearl_entrance_y", 210}, {"icon_bg_offset_x", 120}, {"icon_bg_diff", 110}});
    setConstants({{"cell_x", 3}, {"cell_y", 10}, {"buff_x", 30}, {"buff_y", 70}, {"paw_x", 10}, {"paw_y", 84}});
    setConstants({{"card_appear_y", 100}, {"card_space", 220}});
}

void ZV_UIDragonball::loadUIFace() {
    fillScreenWithPicture(this, "ui_pearl_bg", "pearl_bg.png");
    const Size face = getContentSize();
    const float middle = face.width / 2;
    addDragon();
    addTopRow();
    addOfferings();
    const float space = getFloatConfig("onekey_space"), y = 0.4f * face.height;
    place(pictureButton("ui_fateshop", "猎命客栈_一键拾取.png", this, collectTouched), bottomLeft, middle + space, y,
          this);
    place(pictureButton("ui_fateshop", "猎命客栈_一键卖出.png", this, sellTouched), bottomRight, middle - space, y,
          this);
    addCells();
    place(pictureButton(sheet, "pearl_rule.png", this, ruleTouched), bottomLeft, getFloatConfig("rule_x"),
          getFloatConfig("btn_y"), this);

    buffIcon_ = place(picture(sheet, "pearl_buff1.png"), topRight, face.width - getFloatConfig("buff_x"),
                      face.height - getFloatConfig("buff_y"), this);
    buffCountdown_ =
        place(Outlined<ZV_UICDTime>::object(), topRight, face.width, buffIcon_->getY() - buffIcon_->getHeight(), this);
    buffCountdown_->setHorizontalAlignment(1);
    buffCountdown_->bind(weakCall(this, &ZV_UIDragonball::getInfo));
    update_buff_cd(0, 0);
}

void ZV_UIDragonball::addTopRow() {
    const Size face = getContentSize();
    setWndTitle(sheet, "pearl_title.png");
    getTitle()->setAnchorPoint(topLeft);
    getTitle()->setPosition(getFloatConfig("pearl_title"), face.height - getFloatConfig("pearl_title"));

    ZVButton* exit = getCloseButton();
    exit->setFrame(sheet, "pearl_exit.png");
    exit->setAnchorPoint(topRight);
    exit->setPosition(face.width - getFloatConfig("pearl_exit"), face.height - getFloatConfig("pearl_exit"));
    place(pictureButton(sheet, "pearl_pet.png", this, petTouched), centerRight,
          exit->getX() - exit->getWidth() - getFloatConfig("pearl_exit_space"), exit->getY() - exit->getHeight() / 2,
          this);
}

void ZV_UIDragonball::addDragon() {
    const Size face = getContentSize();
    ZVUIBase* dragon = place(picture(sheet, "pearl_dragon.png"), topCenter, face.width / 2, face.height, this);
    const Point middle = middleOf(dragon);
    ZVUIBase* glint = place(ZVUIBase::object(), center, middle.x, middle.y, dragon);
    glint->setContentSize(dragon->getContentSize());  // as its frames are
    if (playLoop(glint, "特效_龙王_升级刷光.plist")) glint->set_mask(sheet, "pearl_dragon_mask.png");
    shineHolder_ = place(ZVUIBase::object(), center, middle.x, middle.y, dragon);
    playLoop(
        place(ZVUIBase::object(), bottomCenter, middle.x - getFloatConfig("paw_x"), getFloatConfig("paw_y"), dragon),
        "特效_龙王_龙珠浮动.plist");
}

void ZV_UIDragonball::addOfferings() {
    const float middle = getContentSize().width / 2, space = getFloatConfig("btn_space"), y = getFloatConfig("btn_y");
    normal_ = addOffering(place(picture(sheet, "pearl_btn_icon1.png"), bottomRight, middle - space, y, this),
                          bigButton("普通上供", this, offeringTouched, box<int>(normalOffering)),
                          middle - getFloatConfig("btn_times1_x"));
    ZVButton* high = pictureButton("ui_recharge_common", "招财神符购买.png", "招财神符购买按下发光.png", this,
                                   offeringTouched, box<int>(highOffering));
    high->setString("高级上供", 21);
    high_ = addOffering(place(picture(sheet, "pearl_btn_icon2.png"), bottomLeft, middle + space, y, this), high,
                        middle + getFloatConfig("btn_times2_x"));
}

ZV_UIDragonball::Offering ZV_UIDragonball::addOffering(ZVUIBase* stand, ZVButton* button, float countX) {
    place(button, center, middleOf(stand).x, 0, stand);
    place(picture(sheet, "pearl_times_bg.png"), topLeft, 0, button->getHeight(), button, 1)->setScale(1.35f);
    const float countY = getFloatConfig("btn_times1_y") + button->getHeight() / 2;
    return {button, place(label("", countSize), topCenter, countX, countY, this)};
}

void ZV_UIDragonball::Offering::setLeft(int offerings) {
    left = offerings;
    count->setString(std::to_string(left));
    setUsable(button, left != 0);
}

void ZV_UIDragonball::addCells() {
    const float y = getFloatConfig("pearl_entrance_y");
    float x = getFloatConfig("icon_bg_offset_x") + (getContentSize().width - designWidth) / 2;  // under the dragon
    for (int i = 0; i < int(cells_.size()); ++i, x += getFloatConfig("icon_bg_diff")) {
        ZVUIBase* stand = place(picture(sheet, "pearl_icon_bg.png"), centerLeft, x, y, this);
        cells_[i] = place(ZV_UIDragonball_cell::object(), center, middleOf(stand).x + getFloatConfig("cell_x"),
                          middleOf(stand).y + getFloatConfig("cell_y"), stand);
        cells_[i]->bindOnTouchWithTarget(this, i);
    }
    entranceButton_ =
        place(pictureButton(sheet, "pearl_entrance_nor.png", "pearl_entrance_sel.png", this, entranceTouched),
              centerLeft, x, y, this);
}

void ZV_UIDragonball::onEnterTransitionDidFinish() {
    ZVWindows::onEnterTransitionDidFinish();
    getInfo();
}

void ZV_UIDragonball::getInfo() {
    server()->sendGet_tmp_dragonball_basic_info();
}

void ZV_UIDragonball::appearDidFinish() {
    const UILayer_Main* hud = currentHud();
    if (!hud || !isRunning()) return;
    moneyBar_ = hud->getLeftPro();
    if (!moneyBar_) return;
    moneyBar_->lendTo(this, {getFloatConfig("pearl_ingot_icon_x"), getContentSize().height});
}

void ZV_UIDragonball::onExit() {
    if (moneyBar_) moneyBar_->takeBackFrom(this);
    ZVWindows::onExit();
}

void ZV_UIDragonball::show_shine_ani(bool on) {
    shineHolder_->stopAllActions();
    shineHolder_->setDisplayFrame(nullptr);
    if (on) playLoop(shineHolder_, "特效_龙王_光线.plist");
}

void ZV_UIDragonball::show_cells() {
    pendingCardBalls_.clear();
    for (ZV_UIDragonball_cell* cell : cells_) cell->setVisible(true);
}

ZV_UIDragonball_cell* ZV_UIDragonball::find_first_empty_cell(int skipped) const {
    for (ZV_UIDragonball_cell* cell : cells_)
        if (!cell->ball() && skipped-- == 0) return cell;
    return nullptr;
}

// Touches

void ZV_UIDragonball::ZVOnTouch(Object* data, int tag) {
    ZVWindows::ZVOnTouch(data, tag);
    if (tag == ZV_UIDragonball_cell::cellTouched) cells_[numOf(data)]->showCard();
    if (tag == petTouched) pushPanel(panel::petAnimal);
    if (getLocked()) return;
    if (tag == offeringTouched) event_sacrifice(numOf(data));
    if (tag == collectTouched) event_collect();
    if (tag == sellTouched) event_sell();
    if (tag == ruleTouched) pushPanel(panel::dragonballRule);
    if (tag == entranceTouched) pushPanel(panel::dragonballBag);
}

void ZV_UIDragonball::event_sacrifice(int type) {
    if (awaits(this, reply::dragonball::get_tmp_dragonball_basic_info)) return;
    if (!find_first_empty_cell(0)) return showHint("格子满");
    const auto offer = [type] { server()->sendSacrifice(box<unsigned char>(type)); };
    if (type == normalOffering) return askSpend("是否花费100万铜钱进行上供？", "ZV_UIDragonball_normal", offer);
    const auto question = [this] {
        const int ingots = highOfferingIngots(ZVCommonFunctions::getVipLevel(), high_.left);
        return formatText("是否花费%d元宝，100万铜钱进行上供？", ingots);
    };
    askSpend({this, question}, "ZV_UIDragonball_high", offer);
}

void ZV_UIDragonball::event_collect() {
    if (awaits(this, reply::dragonball::get_tmp_dragonball_basic_info)) return;
    std::vector<int> ids;
    for (ZV_UIDragonball_cell* cell : cells_)
        if (cell->ball() && !isOnlySold(cell->ball())) ids.push_back(idOf(cell->ball()));
    if (!ids.empty()) server()->sendCollect_dragonball(boxedList(ids));
}

void ZV_UIDragonball::event_sell() {
    if (awaits(this, reply::dragonball::get_tmp_dragonball_basic_info)) return;
    std::vector<int> ids;
    for (ZV_UIDragonball_cell* cell : cells_)
        if (isOnlySold(cell->ball())) ids.push_back(idOf(cell->ball()));
    if (!ids.empty()) server()->sendSell_dragonball(boxedList(ids));
}

// Replies

void ZV_UIDragonball::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::dragonball::get_tmp_dragonball_basic_info) async_handle_basicinfo(reply);
    if (tag == reply::dragonball::collect_dragonball) async_handle_collect(reply);
    if (tag == reply::dragonball::sacrifice) async_handle_sacrifice(reply);
    if (tag == reply::dragonball::sell_dragonball) async_handle_sell(reply);
}

void ZV_UIDragonball::async_handle_basicinfo(Dictionary* reply) {
    update_buff_cd(numOf(reply, "buff_time"), numOf(reply, "buff_id"));
    normal_.setLeft(numOf(reply, "remain_normal_count"));
    high_.setLeft(numOf(reply, "remain_high_level_count"));

    for (ZV_UIDragonball_cell* cell : cells_) cell->update_cell_with_info(nullptr);
    for (const Entry& ball : sortedEntries(dictOf(reply, "tmp_grid_dragon_ball_list"), isOlder)) {
        ZV_UIDragonball_cell* cell = find_first_empty_cell(0);
        if (!cell || ball.key >= int(cells_.size())) continue;
        cell->update_cell_with_info(dictOf(ball.value));
        cell->setVisible(std::ranges::none_of(
            pendingCardBalls_, [&](const Ref<Object>& onCard) { return isSameBall(onCard.get(), ball.value); }));
    }
}

void ZV_UIDragonball::update_buff_cd(int seconds, int buffId) {
    const char* text = seconds > 0 ? itemAt(buffTexts, buffId - 1) : nullptr;
    buffCountdown_->stop();
    buffCountdown_->setVisible(text != nullptr);
    if (!text) return buffIcon_->setDisplayFrame(nullptr);
    buffCountdown_->setPrefix(formatText("%s\n消失倒计时 ", text));
    buffCountdown_->setTime(seconds);
    buffCountdown_->start();
    const Size countdown = buffCountdown_->getContentSize();
    buffIcon_->set_frame(sheet, formatText("pearl_buff%d.png", buffId));
    buffIcon_->setAnchorPoint(bottomCenter);
    buffIcon_->setPosition(buffCountdown_->getPosition() + Point(-countdown.width / 2, countdown.height / 2));
}

void ZV_UIDragonball::async_handle_sacrifice(Dictionary* reply) {
    if (showResult(reply, {{3, "功能未开放"}, {6, "格子不足"}, {7, "铜钱不足"}, {8, "元宝不足"}, {9, "次数用尽"}}) != 0)
        return;
    if (!isRunning()) return;
    const auto balls =
        sortedEntries(dictOf(reply, "dragon_ball_list"), [](Object* a, Object* b) { return isOlder(b, a); });
    const int count = int(std::min(balls.size(), cells_.size()));
    for (int i = 0; i < count; ++i) {
        const Point offset((float(i) - float(count - 1) / 2) * getFloatConfig("card_space"),
                           getFloatConfig("card_appear_y"));
        show_sacrifice_ball_ani(balls[i].value, i, middleOf(this) + offset);
    }
    getInfo();
}

void ZV_UIDragonball::show_sacrifice_ball_ani(Object* ball, int index, const Point& at) {
    pendingCardBalls_.emplace_back(ball);
    ZV_UIDragonball_cell* cell = find_first_empty_cell(index);
    if (!cell) cell = cells_.back();
    const Point goal = cell->getParent()->toWorld(cell->getPosition());
    pushPanel(panel::dragonballCard, ZV_DLG_INFO::with(record({{"posX", box(at.x)},
                                                               {"posY", box(at.y)},
                                                               {"info", ball},
                                                               {"appear_ani", box(true)},
                                                               {"disappear_ani", box(true)},
                                                               {"dis_posX", box(goal.x)},
                                                               {"dis_posY", box(goal.y)}})));
}

void ZV_UIDragonball::async_handle_collect(Dictionary* reply) {
    showResult(reply, {{1, "背包满"}, {2, "龙珠无效"}, {3, "功能未开放"}});
    show_collect_ani(dictOf(reply, "dragon_ball_list"));
    getInfo();
}

void ZV_UIDragonball::show_collect_ani(Dictionary* balls) {
    for (const Entry& collected : entriesOf(balls))
        for (ZV_UIDragonball_cell* cell : cells_)
            if (cell->ball() && idOf(cell->ball()) == idOf(collected.value)) flyToBag(cell);
}

void ZV_UIDragonball::flyToBag(ZV_UIDragonball_cell* cell) {
    Node* stand = cell->getParent();
    const Point from = middleOf(stand);
    const Point to = stand->toLocal(entranceButton_->toWorld(middleOf(entranceButton_))) - Point(from.x, 0);
    ZV_UIDragonball_cell* flying = place(cell->likeness(), center, from.x, from.y, stand);
    flying->run(Sequence::create({MoveTo::create((to.x - from.x) / getFloatConfig("icon_bg_diff") * secondsPerCell, to),
                                  callClosure([flying] { flying->removeFromParent(); })}));
    cell->update_cell_with_info(nullptr);
}

void ZV_UIDragonball::async_handle_sell(Dictionary* reply) {
    if (showResult(reply, {{3, "功能为开放"}, {21, "出售失败"}, {22, "龙珠不存在"}}) != 0) return;
    for (ZV_UIDragonball_cell* cell : cells_) {
        if (!isOnlySold(cell->ball())) continue;
        if (const int price = numOf(kindOfBall(cell->ball()), "price"))
            floatText(this, toLocal(cell->toWorld(middleOf(cell))), formatText("%d铜钱", price), green, 10, 1.3f);
        cell->update_cell_with_info(nullptr);
    }
    getInfo();
}

}  // namespace Zelvan
