#include "features/fate/souls/ZV_UISoulRestWnd.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/SoulLooks.h"
#include "features/fate/souls/ZV_UISoulPlane.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Seal_soul.h"

namespace Zelvan {

namespace {
constexpr int done = 0;
constexpr float lineWidth = 300, lineSize = 17, closedLineSize = 20;
constexpr Color3 brown(150, 110, 60);

// By whether it is a batch, and whether ingots pay for it.
constexpr struct {
    const char *normal, *pressed;
} buttonFrames[2][2] = {
    {{"人物界面小按钮.png", "人物界面小按钮sel.png"}, {"小消费按钮104_47.png", "小消费按钮发光104_47.png"}},
    {{"人物界面大按钮.png", "人物界面大按钮sel.png"}, {"橙色按钮_148_53.png", "橙色按钮sel_148_53.png"}},
};
}  // namespace

void ZV_UISoulRestWnd::config() {
    ZVWindows::config();
    setConstants({{"soul_x", 232}, {"soul_y", 354}, {"attr_x", 74}, {"attr_y", 269}, {"attr_delta_y", 48}});
    setConstants({{"op_x", 300}, {"text_y", 128}, {"rest_btn_y", 32}});
}

void ZV_UISoulRestWnd::setDialogInfo(ZV_DLG_INFO* info) {
    Object* data = info ? info->getAppendData() : nullptr;
    soul_ = dictOf(data, "soul_info");
    kind_ = dictOf(data, "soul_base_info");
}

int ZV_UISoulRestWnd::soulId() const {
    return numOf(soul_.get(), "id");
}

// The face

void ZV_UISoulRestWnd::loadUIFace() {
    initControls();
    setTitle("ui_soulcommon", "洗炼文字.png");
    refreshAttrs();
    rerollButton_->setVisible(false);  // until its price is known: stones are spent without a question
    scalePanel(this);
}

void ZV_UISoulRestWnd::initControls() {
    setBackground("ui_soulrest_wnd", "单次洗炼窗口.png");
    const float middle = getContentSize().width / 2, buttonsY = getFloatConfig("rest_btn_y");
    price_ = place(priceLabel(), center, middle, getFloatConfig("text_y"), this);
    addSoul(this, {getFloatConfig("soul_x"), getFloatConfig("soul_y")});
    rerollButton_ = place(smallButton("洗炼", this, leftTouched), bottomRight, middle, buttonsY, this);
    place(smallButton("批量洗炼", this, rightTouched), bottomLeft, middle, buttonsY, this);

    for (int number = 1; number <= SoulText::linesPerSoul; ++number) {
        const float y = getFloatConfig("attr_y") - float(number - 1) * getFloatConfig("attr_delta_y");
        const Line& line = addLine(number);
        place(line.text, centerLeft, getFloatConfig("attr_x"), y, this);
        place(line.lock, centerLeft, getFloatConfig("op_x"), y, this);
        place(label("锁定", 21, orange), centerLeft, line.lock->getWidth(), line.lock->getHeight() / 2, line.lock);
        place(line.activate, centerLeft, getFloatConfig("op_x"), y, this);
    }
}

Label* ZV_UISoulRestWnd::priceLabel() {
    return label("", 21, brown);
}

void ZV_UISoulRestWnd::addSoul(Node* parent, const Point& middle) {
    soulIcon_ = place(soulPicture(kind_.get()), center, middle.x, middle.y, parent);
    auto* name = place(ZV_UITextSprite::object(), {0.5f, 0.7f}, soulIcon_->getWidth() / 2, 0, soulIcon_);
    name->addText(textOf(kind_.get(), "name"), soulColour(kind_.get()), soulNameSize);
    name->generate();
    addStarIcon(soulIcon_);
}

ZV_UISoulRestWnd::Line& ZV_UISoulRestWnd::addLine(int number) {
    Line& line = lines_[number - 1];
    line.text = ZV_UITextSprite::object();
    line.text->setFontSize(isBatch() ? 21 : lineSize);
    line.text->setFixedWidth(lineWidth);
    line.lock = ZVOption::object();
    line.lock->setFrame("ui_common", "勾选框.png", "勾选框选中.png");
    line.lock->setSelCanTouch(true);
    line.lock->bindOnTouchWithTarget(this, box(number), lockTouched);
    line.activate = spendButton("激活", this, activateTouched);
    return line;
}

void ZV_UISoulRestWnd::refreshAttrs() {
    setStar(soulIcon_, soul_.get());
    for (int number = 1; number <= SoulText::linesPerSoul; ++number) showLine(number);
    showLocks();
}

void ZV_UISoulRestWnd::showLine(int number) {
    Line& line = lines_[number - 1];
    line.isOpen = hasLine(soul_.get(), number);
    line.text->removeAllText();
    if (!line.isOpen) line.text->addText("未激活", white, closedLineSize);
    if (const auto attribute = SoulText::lineOf(soul_.get(), number, soulQuality(kind_.get()))) {
        line.text->addText(attribute->text, ZVCommonFunctions::soulNameColorByQuality(attribute->colorId));
        if (!isBatch()) line.text->addText(attribute->range);
    }
    line.text->generate();
}

// One open line always stays free to be rerolled.
void ZV_UISoulRestWnd::showLocks() {
    const bool mayLockMore = locks_.count() + 1 < std::ranges::count(lines_, true, &Line::isOpen);
    for (int number = 1; const Line& line : lines_) {
        const bool isLocked = locks_.has(number++);
        if (line.lock->getStateNormal() == isLocked) line.lock->switchState();
        line.lock->setVisible(line.isOpen && (isLocked || mayLockMore));
        line.activate->setVisible(!line.isOpen);
    }
}

// The price

void ZV_UISoulRestWnd::askPrice() {
    Module_Seal_soul::_instance()->sendGet_stone_count();
    Module_Seal_soul::_instance()->sendGet_reset_count();
}

RerollPrice ZV_UISoulRestWnd::price() const {
    return rerollPrice(soulQuality(kind_.get()), locks_.count(), times_, rerollsToday_, stones_);
}

void ZV_UISoulRestWnd::setRestString() {
    if (!hasHeard(reply::seal_soul::get_stone_count) || !hasHeard(reply::seal_soul::get_reset_count)) return;
    rerollButton_->standsFor(price().freeLeft > 0 ? 0 : price().ingots > 0 ? 2 : 1);  // free, for stones, for ingots
    price_->setString(price().text());
    rerollButton_->setVisible(true);
    const auto& frames = buttonFrames[isBatch()][price().ingots > 0];
    if (!rerollButton_->getStateNormal()) return;  // a finger is on it
    rerollButton_->setFrame("ui_common", frames.normal, frames.pressed);
    rerollButton_->getString()->setPosition(rerollButton_->getWidth() / 2, rerollButton_->getHeight() / 2);
}

void ZV_UISoulRestWnd::appearDidFinish() {
    askPrice();
}

void ZV_UISoulRestWnd::askServer() {
    askPrice();
    fetchSoul();
}

// Touches

void ZV_UISoulRestWnd::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case leftTouched: return onTouchReset();
        case rightTouched: return goToBatch();
        case lockTouched: return onTouchCheckbox(numOf(data));
        case activateTouched: return onTouchOpenAttr();
        default: return ZVWindows::ZVOnTouch(data, tag);
    }
}

void ZV_UISoulRestWnd::onTouchReset() {
    reroll("wash_soulplane", [this] {
        Module_Seal_soul::_instance()->sendSoul_attribute_reset(box(soulId()), box(locks_.lines[0]),
                                                                box(locks_.lines[1]));
    });
}

// It may be free, or turn from stones to ingots: it takes both answers to tell.
void ZV_UISoulRestWnd::reroll(const std::string& questionTag, const std::function<void()>& send) {
    if (awaits(this, reply::seal_soul::get_stone_count) || awaits(this, reply::seal_soul::get_reset_count)) return;
    if (price().ingots == 0) return send();
    const auto question = [this] {
        return price().ingots == 0 ? "" : formatText("要消耗%d元宝用于本次洗炼吗?", price().ingots);
    };
    askSpend({this, question}, questionTag, ifAlive(this, send));
}

void ZV_UISoulRestWnd::goToBatch() {
    Dictionary* data = record({{"soul_info", soul_.get()},
                               {"soul_base_info", kind_.get()},
                               {"locked_loc1", box(locks_.lines[0])},
                               {"locked_loc2", box(locks_.lines[1])}});
    closePanel(panel::soulRestWnd);
    pushPanel(panel::soulBatchRestWnd, ZV_DLG_INFO::with(data));
}

void ZV_UISoulRestWnd::onTouchCheckbox(int number) {
    locks_.toggle(number);
    showLocks();
    setRestString();
}

void ZV_UISoulRestWnd::onTouchOpenAttr() {
    askSpend("是否消耗20元宝激活属性?", "activate_soulplane",
             [soul = soulId()] { Module_Seal_soul::_instance()->sendOpen_player_soul_key(box(soul)); });
}

// Replies

void ZV_UISoulRestWnd::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::seal_soul::open_player_soul_key) openSoulKey(reply);
    if (tag == reply::seal_soul::get_stone_count) stones_ = numOf(reply, "count");
    if (tag == reply::seal_soul::get_reset_count) rerollsToday_ = numOf(reply, "count");
    setRestString();
    if (tag == reply::seal_soul::soul_attribute_reset && isRerolled(reply)) fetchSoul();
    if (tag == ZV_UISoulPlane::soulRefreshed && numOf(reply, "id") == soulId()) {
        soul_ = reply;
        refreshAttrs();
        rerollButton_->standsForNew();  // the next tap throws away lines that he has paid for
    }
}

// Lines open in their order, whichever button was touched.
void ZV_UISoulRestWnd::openSoulKey(Dictionary* reply) {
    if (showResult(reply, {{1, "激活失败"}, {2, "元宝不足"}}) == done) fetchSoul();
}

bool ZV_UISoulRestWnd::isRerolled(Dictionary* reply) {
    const int result = showResult(reply, {{1, "洗炼失败"}, {2, "元宝不足"}, {3, "灵件被锁定"}, {4, "铜钱不足"}});
    askPrice();
    return result == done;
}

// The new lines come by way of the soul panel.
void ZV_UISoulRestWnd::fetchSoul() const {
    if (ZV_UISoulPlane* souls = ZV_UISoulPlane::current()) souls->resetSoulSuccess(soulId());
}

}  // namespace Zelvan
