#include "features/farm/dragon_fish/ZV_UIFindImmortalExchange.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "protocol/Module_Find_immortal.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_find_immortal";
constexpr int rowTouched = 1, fullFame = 1200000, famePerToken = 200, allAffordable = 0;
constexpr float textSize = 17.85f, usedWidth = 450;
constexpr Color3 tan(205, 160, 92);

constexpr int offers[] = {10, 100, 1000, allAffordable};  // tokens

int usableOf(int fame) {
    return std::max(fame, fullFame) - fullFame;
}

void write(ZV_UITextSprite* line, const std::string& text, const Color3& colour) {
    line->removeAllText();
    line->addText(text, colour, textSize);
    line->generate();
}
}  // namespace

void ZV_UIFindImmortalExchange::config() {
    ZVWindows::config();
    setConstants({{"fame_have_x", 60}, {"fame_have_y", 479}, {"fame_used_x", 250}, {"fame_used_y", 479}});
    setConstants({{"cell_y", 402}, {"cell_y_off", 94}, {"cell_w", 406}, {"cell_h", 94}, {"desc_y", 52}});
    setConstants({{"cell_bg_x", 63}, {"cell_text_x", 123}, {"cell_exchange_x", 327}});
}

void ZV_UIFindImmortalExchange::loadUIFace() {
    setBackground(sheet, "喜从天降_兑换仙令_底框.png");
    setWndTitle("io_find_immortal", "喜从天降_兑换仙令_标题.png");
    usableLabel_ = placeAt(ZV_UITextSprite::object(), centerLeft, "fame_have", this);
    usedLabel_ = placeAt(ZV_UITextSprite::object(), centerLeft, "fame_used", this);
    usedLabel_->setFixedWidth(usedWidth);
    for (int row = 0; row < std::ssize(offers); ++row) addRow(row);
    write(place(ZV_UITextSprite::object(), center, getContentSize().width / 2, getFloatConfig("desc_y"), this),
          "(声望达到120万为满，超出的声望可兑换仙令)", tan);
    watch(key::player_fame, this, [this](int fame) { notify_fame(fame); });
    refresh_used_fame();
    scalePanel(this);
}

void ZV_UIFindImmortalExchange::addRow(int row) {
    ZVUIBase* cell = place(ZVUIBase::object(), center, getContentSize().width / 2,
                           getFloatConfig("cell_y") - row * getFloatConfig("cell_y_off"), this);
    cell->setContentSize({getFloatConfig("cell_w"), getFloatConfig("cell_h")});
    const float middle = cell->getHeight() / 2;
    auto* frame =
        place(picture("ui_common2", "制作卷轴_物品框.png"), center, getFloatConfig("cell_bg_x"), middle, cell);
    place(picture(sheet, "喜从天降_兑换仙令_仙令.png"), center, frame->getWidth() / 2, frame->getHeight() / 2, frame);

    auto* text = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("cell_text_x"), middle, cell);
    const int tokens = offers[row];
    text->addText(tokens == allAffordable ? "仙令\n" : formatText("仙令X%d\n", tokens), yellow);
    text->addText(tokens == allAffordable ? "最大数量" : formatText("声望 %d", tokens * famePerToken));
    text->generate();
    place(smallButton("兑换", this, rowTouched, box(row)), center, getFloatConfig("cell_exchange_x"), middle, cell);
}

void ZV_UIFindImmortalExchange::notify_fame(int fame) {
    write(usableLabel_, formatText("可用声望 %d", usableOf(fame)), orange);
}

void ZV_UIFindImmortalExchange::refresh_used_fame() {
    write(usedLabel_, formatText("消耗声望 %lld", usedFame_), orange);
}

void ZV_UIFindImmortalExchange::ZVOnTouch(Object* data, int tag) {
    if (tag == closeTouched) return closePanel(panel::findImmortalExchange);
    event_exchange(numOf(data));
}

void ZV_UIFindImmortalExchange::event_exchange(int row) {
    const int affordable = usableOf(worldNum(key::player_fame)) / famePerToken;
    if (affordable < 1) return showHint("声望低于120万，无法兑换");
    const int tokens = offers[row] == allAffordable ? affordable : offers[row];
    if (tokens > affordable) return showHint("声望不足");
    askOk({this, [tokens] { return formatText("消耗%d声望兑换仙令？", tokens * famePerToken); }},
          [tokens] { Module_Find_immortal::_instance()->sendExchange_xian_ling(box(tokens)); });
}

void ZV_UIFindImmortalExchange::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::find_immortal::exchange_xian_ling) async_handle_exchange_xian_ling(reply);
}

void ZV_UIFindImmortalExchange::async_handle_exchange_xian_ling(Dictionary* reply) {
    if (showResult(reply, {{0, "兑换成功", successIcon}, {5, "兑换失败"}, {7, "声望不足"}}) != 0) return;
    usedFame_ += numOf<long long>(asked(), "count") * famePerToken;
    refresh_used_fame();
    Module_Find_immortal::_instance()->sendGet_player_xiu_wei();
}

}  // namespace Zelvan
