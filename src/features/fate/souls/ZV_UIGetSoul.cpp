#include "features/fate/souls/ZV_UIGetSoul.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Tables.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/souls/SoulLooks.h"
#include "features/fate/souls/ZV_UIGetSoulCell.h"
#include "protocol/Module_Item.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int tokenItem = 1197, bought = 49;
constexpr int columns = 2, rows = 4, countRun = 1;
constexpr float tokensWidth = 200;
constexpr Color3 amber(250, 149, 0);

void askForTokens() {
    Module_Item::_instance()->sendGet_the_item_num(box(tokenItem));
}
}  // namespace

int ZV_UIGetSoul::getTownNpcId() const {
    return numOf(get("town_npc_id"));
}

void ZV_UIGetSoul::config() {
    ZVWindows::config();
    setConstants({{"sep_y", 169}, {"sep_y_inc", 104}, {"number_x", 48}, {"number_y", 57}});
    setConstants({{"cell_x", 60}, {"cell_y", 470}, {"cell_x_off", 352}, {"cell_y_off", 108}});
}

void ZV_UIGetSoul::loadUIFace() {
    setBackground("ui_windows_787_564", "windows_787_564.png");
    setTitle("ui_soulcommon", "灵件兑换文字.png");
    for (int i = 0; i < rows - 1; ++i)
        place(soulSeparator(), bottomCenter, getContentSize().width / 2,
              getFloatConfig("sep_y") + float(i) * getFloatConfig("sep_y_inc"), this);

    tokens_ = placeAt(ZV_UITextSprite::object(), centerLeft, "number", this);
    tokens_->addText("我的天地玉牌", amber);
    tokens_->addText("", amber);
    tokens_->setFixedWidth(tokensWidth);
    tokens_->generate();

    addCells();
    scalePanel(this);
}

void ZV_UIGetSoul::appearDidFinish() {
    askForTokens();
}

// As many as the window holds.
void ZV_UIGetSoul::addCells() {
    const Array* offers = arrayOf(gameTable("map_tiandi.plist"), std::to_string(worldNum(key::town_id)));
    const int count = offers ? std::min(offers->count(), columns * rows) : 0;
    for (int i = 0; i < count; ++i) {
        const Point at = gridPlace(i, columns, {getFloatConfig("cell_x"), getFloatConfig("cell_y")},
                                   {getFloatConfig("cell_x_off"), -getFloatConfig("cell_y_off")});
        place(autoreleased(new ZV_UIGetSoulCell(numOf(offers->at(i)))), topLeft, at.x, at.y, this);
    }
}

void ZV_UIGetSoul::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::item::get_soul) async_handle_get_soul(reply);
    if (tag == reply::item::get_the_item_num) async_handle_get_the_item_num(reply);
}

void ZV_UIGetSoul::async_handle_get_soul(Dictionary* reply) {
    const int result =
        showResult(reply, {{bought, "兑换成功", successIcon}, {53, "玉牌不足"}, {54, "灵件格子已满"}, {55, "NPC不对"}});
    if (result == bought) askForTokens();
}

void ZV_UIGetSoul::async_handle_get_the_item_num(Dictionary* reply) {
    tokens_->setText(textOf(reply, "total_num"), countRun);
    tokens_->generate();
}

}  // namespace Zelvan
