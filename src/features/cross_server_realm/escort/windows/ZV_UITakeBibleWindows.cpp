#include "features/cross_server_realm/escort/windows/ZV_UITakeBibleWindows.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "features/cross_server_realm/CrossServerRealmPanels.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "game/OwnPlayer.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_St_rulai.h"
#include "protocol/Module_St_take_bible.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

using namespace escort;

namespace {
enum Touched { summonTouched = 10, blessTouched, refreshTouched, startTouched, envoyTouched };
enum Refusal { tooPoor = 10, noVip = 11, underWay = 12, tooPoorOnMain = 15, noVipOnMain = 16 };
constexpr Color3 brown(150, 110, 60);
constexpr float textSize = 21, lineStep = textSize + 10, leftMargin = 80, lineWidth = 500, refreshX = 720;
constexpr float rollSeconds = 0.2f;
constexpr int rollTimer = 1, fullBlessing = 100;

bool isPurchaseRefused(Dictionary* reply) {
    const int result = showResult(
        reply,
        {{tooPoor, "元宝不足"}, {tooPoorOnMain, "元宝不足"}, {noVip, vipRefusal()}, {noVipOnMain, vipRefusal()}});
    return result == tooPoor || result == tooPoorOnMain || result == noVip || result == noVipOnMain;
}

// He has paid for this one, and closed the window.
void tellEnvoy(int index) {
    showHint(formatText("当前取经使者【%s】", envoyName(index).c_str()), successIcon);
}

Color3 colourOfGrade(int grade) {
    return ZVCommonFunctions::itemNameColorByQuality(grade + 1, 0);
}

// Outside the realm nothing is asked.
Answer purchase(bool (Module_St_take_bible::*send)()) {
    return [send] {
        if (inRealm()) (Module_St_take_bible::_instance()->*send)();
    };
}

void write(ZV_UITextSprite* line, const std::string& head, const std::string& value = "", const Color3& color = brown) {
    line->removeAllText();
    line->addText(head, brown);
    if (!value.empty()) line->addText(value, color);
    line->generate();
}
}  // namespace

ZV_UITakeBibleWindows::ZV_UITakeBibleWindows() = default;
ZV_UITakeBibleWindows::~ZV_UITakeBibleWindows() = default;

void ZV_UITakeBibleWindows::config() {
    ZVWindows::config();
    setConstants({{"tip_w", 280}});
}

void ZV_UITakeBibleWindows::loadUIFace() {
    isVip_ = ZVCommonFunctions::getVipLevel() >= vipLevelForExtras;
    setBackground("ui_takebible_wnd", "刷新使者框.png");
    setTitle(sheet, "弹出框护送取经.png");
    addEnvoys();
    addLines();
    blessButton_ = place(spendButton("鼓舞", this, blessTouched), center, 480, blessingLine_->getY() - 20.5f, this);
    blessButton_->setVisible(isVip_);
    refreshButton_ =
        place(pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, refreshTouched), center,
              refreshX, 220, this);
    place(label("有机会开启更高级的使者", textSize, brown), topCenter, refreshX, 180, this);
    place(bigButton("开始护送", this, startTouched), bottomCenter, getContentSize().width / 2, 60, this);
    scalePanel(this);
}

void ZV_UITakeBibleWindows::addEnvoys() {
    float x = leftMargin;
    for (int grade = 0; grade < grades; ++grade) {
        ZVOption* envoy = place(ZVOption::object(), bottomLeft, x, getContentSize().height - 320, this);
        envoy->setEnableTouch(false);
        envoy->setFrame(sheet, envoyPicture(grade, "未召唤"), envoyPicture(grade, "已召唤"));
        const Size size = envoy->getSize();
        place(blankButton(size, this, envoyTouched, box(grade)), center, size.width / 2, size.height / 2, envoy);
        envoys_.push_back(envoy);
        x += size.width;
    }
    ZVButton* monkOption = envoys_.back();
    summonButton_ =
        place(spendButton("召唤", this, summonTouched), {0.5f, 0.3f}, monkOption->getWidth() / 2 + 16, 0, monkOption);
    summonButton_->setVisible(isVip_);
    // It reaches into the monk's picture, whose tip must not open with it.
    summonButton_->changeTouchPriority(touchBase::button - 1);
    summonButton_->setSwallowsTouches(true);
}

void ZV_UITakeBibleWindows::addLines() {
    const Size face = getContentSize();
    envoyLine_ = place(ZV_UITextSprite::object(), topCenter, face.width / 2, face.height - 120, this);
    timeLine_ = place(ZV_UITextSprite::object(), topLeft, leftMargin, 240, this);
    rewardLine_ = place(ZV_UITextSprite::object(), topLeft, leftMargin, timeLine_->getY() - lineStep, this);
    blessingLine_ = place(ZV_UITextSprite::object(), topLeft, leftMargin, rewardLine_->getY() - lineStep, this);
    for (ZV_UITextSprite* line : {rewardLine_, blessingLine_}) line->setFixedWidth(lineWidth);
    write(envoyLine_, "当前取经使者");
    write(timeLine_, "护送时间：");
    write(rewardLine_, "护送奖励：");
    write(blessingLine_, "神仙保佑：");
}

void ZV_UITakeBibleWindows::appearDidFinish() {
    if (inRealm()) Module_St_take_bible::_instance()->sendGet_take_bible_info();
}

Dictionary* ZV_UITakeBibleWindows::offerOf(int index) const {
    return dictOf(offers_.get(), std::to_string(index));
}

void ZV_UITakeBibleWindows::setProtecter(int number) {
    const int index = envoyIndex(number);
    const bool isBest = index == monk, mayBeBlessed = !isBest || inRealm();
    selectOnly(envoys_, itemAt(envoys_, index));
    showBlessing(mayBeBlessed);
    showOffer(offerOf(index));
    showName(index, offerOf(index));

    isFree_ = index < 0;
    canRefresh_ = !isBest;
    blessButton_->setVisible(isVip_ && bless_ < fullBlessing && mayBeBlessed);
    summonButton_->setVisible(isVip_ && !isBest);
    if (isBest)
        refreshButton_->setFrame("ui_common", "灰色按钮_148_53.png");
    else
        refreshButton_->setFrame("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png");
    refreshButton_->setString(isFree_ ? "免费刷新" : "刷新使者", textSize);
}

void ZV_UITakeBibleWindows::showBlessing(bool isPossible) {
    write(blessingLine_, "神仙保佑：", isPossible ? formatText("+%d%%生命和战力", bless_) : "无",
          isPossible ? green : white);
    ZV_UITakeBible* road = ZV_UITakeBible::open();
    if (!road) return;
    road->setHaveBless(isPossible ? bless_ : 0);
    if (!isPossible) road->enable_god_icon();
}

void ZV_UITakeBibleWindows::showOffer(Dictionary* offer) {
    if (!offer) return;
    const ZV_UITakeBible* road = ZV_UITakeBible::open();
    const int bonus = road ? road->getRulaiAddition() : 0;
    const int fame = numOf<unsigned short>(offer, "award_fame") * (100 + bonus) / 100;
    write(timeLine_, "护送时间：", formatText("%d分钟", numOf(offer, "take_time")));
    write(rewardLine_, "护送奖励：", formatText("%d万铜钱　%d声望(+%d%%)", numOf(offer, "award_coin"), fame, bonus),
          green);
}

void ZV_UITakeBibleWindows::showName(int index, Dictionary* offer) {
    const std::string name = envoyName(index);
    Object* level = inRealm() ? memberOf(offer, "npc_level") : nullptr;
    write(envoyLine_, "当前取经使者 ",
          level ? formatText("【%s.LV%d】", name.c_str(), numOf(level)) : formatText("【%s】", name.c_str()),
          colourOfGrade(index));
}

// Once through all envoys, then on to the one that was drawn.
void ZV_UITakeBibleWindows::show_refresh_ani(int target, int step) {
    setProtecter(step % grades + 1);
    isRefreshing_ = step + 1 < grades + target;
    if (!isRefreshing_) return;
    canRefresh_ = false;
    after(
        this, rollSeconds,
        [=, this] {
            if (isRefreshing_) show_refresh_ani(target, step + 1);
        },
        rollTimer);
}

// Touches

void ZV_UITakeBibleWindows::ZVOnTouch(Object* data, int tag) {
    const bool isOffer = tag == summonTouched || tag == blessTouched || tag == refreshTouched || tag == startTouched;
    if (isOffer && awaits(this, reply::st_take_bible::get_take_bible_info)) return;
    switch (tag) {
        case summonTouched:  // the pictures may still be rolling when the monk has been drawn
            return askSpend({this, [this] { return hasMonk_ ? "" : "是否花费500元宝召唤唐僧?"; }}, "call_protecter",
                            purchase(&Module_St_take_bible::sendBuy_protection));
        case blessTouched:
            return askSpend({this, [this] { return bless_ < fullBlessing ? "是否花费15元宝购买神仙保佑?" : ""; }},
                            "refresh_bless", purchase(&Module_St_take_bible::sendBuy_bless));
        case refreshTouched: return onTouchRefresh();
        case startTouched: return onTouchProtect();
        case envoyTouched: return event_show_tip(numOf(data));
        default: ZVWindows::ZVOnTouch(data, tag);
    }
}

void ZV_UITakeBibleWindows::onTouchRefresh() {
    if (!canRefresh_) return;
    const Answer refresh = purchase(&Module_St_take_bible::sendRefresh);
    if (isFree_) return refresh();
    const auto question = [this] { return formatText("是否花费%d元宝刷新护送对象?", refreshPrice_); };
    askSpend({this, question}, "refresh_protecter", refresh);
}

void ZV_UITakeBibleWindows::onTouchProtect() {
    if (isRefreshing_ || isOut("st_take_bible.refresh")) return;
    if (isFree_) return showHint("刷新使者先");
    const bool isSent = !inRealm() || Module_St_take_bible::_instance()->sendStart_take_bible();
    if (isSent) closePanel(panel::takeBibleWindows);
}

void ZV_UITakeBibleWindows::event_show_tip(int index) {
    Dictionary* offer = offerOf(index);
    if (!inRealm() || !offer) return;
    const Color3 color = colourOfGrade(index);
    const std::string text = formatText(
        "<c:%d>【%s Lv%d】</c>\n经验 <c:G>%d</c>\n护送奖励\n铜钱 <c:Y>%d万</c>\n声望 <c:Y>%d</c>",
        color.r << 16 | color.g << 8 | color.b, envoyName(envoyIndex(numOf(offer, "protection"))).c_str(),
        numOf(offer, "npc_level"), numOf(offer, "npc_expe"), numOf(offer, "award_coin"), numOf(offer, "award_fame"));
    showTextTip(itemAt(envoys_, index), {TipDir_Down, TipDir_Up}, text, getFloatConfig("tip_w"));
}

// Replies

void ZV_UITakeBibleWindows::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::st_take_bible::get_take_bible_info) async_handle_offer(reply);
    if (tag == reply::st_take_bible::refresh) async_handle_refresh(reply);
    if (tag == reply::st_take_bible::buy_bless) async_handle_bless(reply);
    if (tag == reply::st_take_bible::buy_protection) async_handle_summons(reply);
    if (tag == reply::st_rulai::get_player_incense_type) async_handle_incense();
}

void ZV_UITakeBibleWindows::async_handle_offer(Dictionary* reply) {
    offers_ = dictOf(reply, "protection_list");
    refreshPrice_ = numOf<unsigned short>(reply, "refresh_price");
    bless_ = numOf(reply, "bless");
    const int number = envoyNumber(memberOf(reply, "can_protectioin"));
    hasMonk_ = envoyIndex(number) == monk;
    isRefreshing_ = false;  // a draw that still rolls may be an earlier one
    setProtecter(number);
}

// The road has taken over the bonus that an envoy's fame shows.
void ZV_UITakeBibleWindows::async_handle_incense() {
    for (int index = 0; index < grades; ++index)
        if (!envoys_[index]->getStateNormal()) showOffer(offerOf(index));
}

void ZV_UITakeBibleWindows::async_handle_refresh(Dictionary* reply) {
    const int result =
        showResult(reply, {{tooPoor, "元宝不足"}, {tooPoorOnMain, "元宝不足"}, {underWay, "护送取经状态不能刷新"}});
    if (result == tooPoor || result == tooPoorOnMain || result == underWay) return;
    refreshPrice_ = numOf<unsigned short>(reply, "next_price");
    const int number = envoyNumber(memberOf(reply, "new_protection"));
    hasMonk_ = envoyIndex(number) == monk;
    if (!isRunning()) return tellEnvoy(envoyIndex(number));
    if (!inRealm()) return setProtecter(number);
    show_refresh_ani(std::clamp(number, 1, grades));
}

void ZV_UITakeBibleWindows::async_handle_bless(Dictionary* reply) {
    if (isPurchaseRefused(reply)) return;
    bless_ = numOf(reply, "new_bless");
    showBlessing(true);
    if (!isRunning()) showHint(formatText("神仙保佑：+%d%%生命和战力", bless_), successIcon);
    blessButton_->setVisible(bless_ < fullBlessing);
    if (ZV_UITakeBible* road = ZV_UITakeBible::open()) road->refreshToolBar();
}

void ZV_UITakeBibleWindows::async_handle_summons(Dictionary* reply) {
    if (isPurchaseRefused(reply)) return;
    hasMonk_ = true;
    if (!isRunning()) return tellEnvoy(monk);
    isRefreshing_ = false;  // or a draw that still rolls would end on another envoy than the one paid for
    setProtecter(inRealm() ? monk + 1 : monk);
}

}  // namespace Zelvan
