#include "features/partners/inheritance/ZV_UIInherit.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/objects/Dictionary.h"
#include "features/partners/inheritance/ZV_UIInheritContentTemplate.h"
#include "features/partners/inheritance/ZV_UIInheritDialog.h"
#include "features/partners/inheritance/ZV_UInheritRighttTemplate.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Inherit.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
enum Touched { receiverTouched = 10, coinWayTouched, ingotWayTouched };
constexpr int ingotWayVipLevel = 5;
constexpr float cardGap = 4, buttonGap = 20, buttonY = 20, headRise = 102, slideSeconds = 0.9f, fadeSeconds = 0.2f;
constexpr Size headArea(100, 100);

void showIfListed(ZV_UIInheritContentTemplate* card, Dictionary* roles, int playerRoleId) {
    for (const Entry& role : entriesOf(roles))
        if (numOf(role.value, "player_role_id") == playerRoleId) return card->set_info(role.value);
}

void tellSuccess() {
    const auto closeBoth = [] {
        closePanel(panel::inheritDialog);
        closePanel(panel::inherit);
    };
    askOk("传承成功", closeBoth, closeBoth, true);
}
}  // namespace

ZV_UIInherit::ZV_UIInherit() : giver_(worldNum(key::main_player_role_id)) {}

ZV_UIInherit::~ZV_UIInherit() = default;

void ZV_UIInherit::config() {
    ZVWindows::config();
    setConstants({{"exchange_y", 327}, {"exchange_ani_x_start", 269}, {"exchange_ani_x_end", 590}});
}

void ZV_UIInherit::setDialogInfo(ZV_DLG_INFO* info) {
    if (const int role = numOf(info->getAppendData())) giver_ = role;
    askServer();
}

void ZV_UIInherit::askServer() {
    requestAttributes(giver_);
    requestList(givers);
    requestList(receivers);
    if (receiver_ != 0) requestReceiver();
}

void ZV_UIInherit::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle("ui_inherit", "传承.png");
    addCards();
    addButtons();
    scalePanel(this);
}

void ZV_UIInherit::addCards() {
    ZVUIBase* plane = placeInMiddle(picture("ui_inherit_template", "层底.png"), this);
    const float x = plane->getWidth() / 2, y = plane->getHeight() / 2;
    giverCard_ = place(autoreleased(new ZV_UIInheritContentTemplate("传承者")), centerRight, x - cardGap, y, plane);
    receiverCard_ = place(autoreleased(new ZV_UIInheritContentTemplate("被传承者")), centerLeft, x + cardGap, y, plane);
    receiverCard_->setVisible(false);
    placeholder_ = place(autoreleased(new ZV_UInheritRighttTemplate), centerLeft, x + cardGap, y, plane);

    // Over the receiver's head, or the place that waits for it.
    place(blankButton(headArea, this, receiverTouched), center, x + cardGap + placeholder_->getWidth() / 2,
          y + headRise, plane);
    arrow_ = place(picture("ui_inherit", "绿箭头.png"), centerRight, getFloatConfig("exchange_ani_x_end"),
                   getFloatConfig("exchange_y"), plane);
}

void ZV_UIInherit::addButtons() {
    const float middle = getContentSize().width / 2;
    ZVButton* coinWay = place(bigButton("开始传承", this, coinWayTouched), bottomCenter, middle, buttonY, this);
    ZVButton* ingotWay =
        pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, ingotWayTouched);
    place(ingotWay, bottomLeft, middle + buttonGap, buttonY, this)->setString("元宝传承", 21);
    watch(key::vip_level, this, [=](int vip) {
        const bool hasBoth = vip >= ingotWayVipLevel;
        ingotWay->setVisible(hasBoth);
        coinWay->setX(hasBoth ? middle - buttonGap - coinWay->getWidth() / 2 : middle);
    });
}

void ZV_UIInherit::requestAttributes(int playerRoleId) {
    Module_Inherit::_instance()->sendRole_attribute(box(playerRoleId));
}

void ZV_UIInherit::requestReceiver() const {
    requestAttributes(receiver_);
    Module_Inherit::_instance()->sendAttribute_after_inherit(box(giver_), box(receiver_));
}

void ZV_UIInherit::requestList(ListType type) {
    Module_Inherit::_instance()->sendRole_list(box<int>(type));
}

// Touches

void ZV_UIInherit::ZVOnTouch(Object* data, int tag) {
    if (isDone_) return;  // it closes by itself
    ZVWindows::ZVOnTouch(data, tag);
    if (tag == receiverTouched) onTouchInheritableRoleInfo();
    if (tag == coinWayTouched) event_inherit(withCoins);
    if (tag == ingotWayTouched) event_inherit(withIngots);
}

void ZV_UIInherit::onTouchInheritableRoleInfo() {
    pushPanel(panel::inheritDialog);
    requestList(receivers);
}

void ZV_UIInherit::chooseReceiver(int playerRoleId) {
    if (isDone_) return;
    receiver_ = playerRoleId;
    prices_.reset();
    forgetHeard();  // it was about another one
    placeholder_->setVisible(false);
    receiverCard_->clear();
    receiverCard_->setVisible(true);
    showReceivers();
    requestReceiver();
}

void ZV_UIInherit::event_inherit(Way way) {
    if (receiver_ == 0) return showHint("未选择被传承的人物");
    if (awaits(this, reply::inherit::attribute_after_inherit) || !prices_) return;
    const bool spendsIngots = way == withIngots;
    const std::string question = spendsIngots ? prices_->ingotQuestion() : prices_->coinQuestion();
    if (question.empty()) return showHint(spendsIngots ? "元宝传承无效果" : "传承无效果");

    askSpend(question, spendsIngots ? "mention_ingot_consumer" : "mention_coin_consumer", ifAlive(this, [this, way] {
                 Module_Inherit::_instance()->sendInherit(box(giver_), box(receiver_), box<int>(way));
             }));
}

// Replies

void ZV_UIInherit::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::inherit::role_attribute) async_handle_role_attribute(reply);
    if (tag == reply::inherit::role_list) async_handle_role_list(reply);
    if (tag == reply::inherit::attribute_after_inherit) async_handle_attribute_after_inherit(reply);
    if (tag == reply::inherit::inherit) async_handle_inherit(reply);
}

void ZV_UIInherit::async_handle_role_attribute(Dictionary* reply) {
    const int role = numOf(asked(), "player_role_id");
    if (role == giver_) giverCard_->showAttributes(attributeTableOf(reply), true);
    if (role == receiver_) receiverCard_->showAttributes(attributeTableOf(reply), false);
}

void ZV_UIInherit::async_handle_role_list(Dictionary* reply) {
    Dictionary* roles = dictOf(reply, "player_role_list");
    if (numOf(asked(), "type") == givers) return showIfListed(giverCard_, roles, giver_);
    receivers_ = roles;
    showReceivers();
}

void ZV_UIInherit::showReceivers() {
    if (!receivers_) return;
    if (receiver_ != 0) showIfListed(receiverCard_, receivers_.get(), receiver_);
    if (auto* picker = openPanel<ZV_UIInheritDialog>(panel::inheritDialog)) picker->showRoles(receivers_.get(), giver_);
}

void ZV_UIInherit::async_handle_attribute_after_inherit(Dictionary* reply) {
    if (!isAbout("from_player_role_id", giver_) || !isAbout("to_player_role_id", receiver_)) return;
    prices_ = InheritancePrices::of(reply);
    receiverCard_->set_upgrade(numOf(reply, "unuseingotnewlevel"));
    receiverCard_->showGains(attributeTableOf(reply));
}

void ZV_UIInherit::async_handle_inherit(Dictionary* reply) {
    if (showResult(reply, {{1, "铜钱不足"}, {2, "阅历不足"}, {3, "元宝不足"}}) != 0) return;
    requestRoleList();
    if (!isRunning()) return;
    isDone_ = true;
    const Point home = arrow_->getPosition();
    arrow_->setX(getFloatConfig("exchange_ani_x_start") + arrow_->getWidth());
    arrow_->run(Sequence::create(
        {MoveTo::create(slideSeconds, home), FadeTo::create(fadeSeconds, 0), callClosure(tellSuccess)}));
}

}  // namespace Zelvan
