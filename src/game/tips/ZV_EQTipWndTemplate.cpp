/*
 * Shows a piece that the player owns, with buttons to wear, take off, sell or drop it.
 * loadUIFace() asks the server for the souls and draws the tip at once without them; when the
 * reply comes, asyncProcessData() sums the souls and draws everything again. A touched button
 * reaches ZVOnTouch() with its tag and the piece's place, and the matching handler passes the
 * action on.
 */
#include "game/tips/ZV_EQTipWndTemplate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Array.h"
#include "game/SoulText.h"
#include "game/items/BagActions.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Role.h"
#include "protocol/Module_Seal_soul.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <limits>

namespace Zelvan {

namespace {
enum { sellTouched = 1, removeTouched, wearTouched, dropTouched };
constexpr float roomWithButtons = 110;

struct SoulSum {
    int type, attributeId;  // the first attribute met of this type
    long long value;
};

// One sum for each type of attribute, in the order in which the types are met.
std::vector<SoulSum> sumsOf(Dictionary* souls) {
    std::vector<SoulSum> sums;
    for (const Entry& entry : entriesOf(souls)) {
        Dictionary* soul = dictOf(entry.value, "player_soul");
        for (int line = 1; line <= SoulText::linesPerSoul; ++line) {
            // The lookup key is the attribute's id, while sums are kept by type, so different
            // attributes of one type end up together.
            const int id = numOf(soul, formatText("location_%d_attribute_id", line));
            const Array* types = arrayOf(gameTable("map_soul_warAttributeid.plist"), std::to_string(id));
            // Skips an unused line of the soul, and an attribute for which the table names no
            // type.
            if (id <= 0 || !types || !types->first()) continue;
            const int type = numOf(types->first());
            auto sum = std::ranges::find(sums, type, &SoulSum::type);
            // insert() may move the whole vector, so the iterator it returns must replace the old
            // one. If attributes 5 and 8 are both of type 2, with values 30 and 20, the result is
            // one entry with attribute 5 and value 50.
            if (sum == sums.end()) sum = sums.insert(sum, {type, id, 0});
            sum->value += numOf(soul, formatText("location_%d_attribute_value", line));
        }
    }
    return sums;
}

std::vector<std::string> soulLinesOf(Dictionary* souls) {
    std::vector<std::string> lines;
    for (const SoulSum& sum : sumsOf(souls)) {
        // The sum is 64 bits wide so that many souls can't overflow it; it is cut to the largest
        // int only here, for the text.
        const int value = int(std::min<long long>(sum.value, std::numeric_limits<int>::max()));
        // A sum for which SoulText has no wording gives no line.
        if (const auto line = SoulText::getAttributeStringAndColorId(sum.attributeId, value, 0))
            lines.push_back(line->text);
    }
    return lines;
}
}  // namespace

void ZV_EQTipWndTemplate::loadUIFace() {
    askServer();
    // Without soul lines the soul block is left out, so the tip can be used before the server
    // answers.
    showEQInfos({});
    scalePanel(this);
}

void ZV_EQTipWndTemplate::askServer() {
    askForSouls(dictOf(templateData(), "item_info_db"), numOf(valueAt(templateData(), "item_info/player_item_id")));
}

// Serves both the first drawing and the one after the reply. It always sets a price, so the level
// and price rows are shown here.
void ZV_EQTipWndTemplate::showEQInfos(std::vector<std::string> soulLines) {
    Dictionary *data = templateData(), *item = dictOf(data, "item_info");
    const Piece piece{.row = dictOf(data, "item_info_db"),
                      .upgradeLevel = numOf(item, "upgrade_level"),
                      .goldOilId = numOf(item, "gold_oil_id"),
                      .roleJob = numOf(data, "player_role_job_id"),
                      .price = numOf(item, "price"),
                      .soulLines = std::move(soulLines)};
    // showPiece() has just emptied the rows, so the buttons are made anew and start where the
    // texts end.
    addButtons(showPiece(piece, roomWithButtons));
}

void ZV_EQTipWndTemplate::addButtons(float top) {
    Dictionary* data = templateData();
    const float middle = getFloatConfig("width") / 2;
    if (boolOf(data, "is_wear")) {
        // A worn piece is named by its equipment position, not by a bag cell, and has this one
        // button alone in the middle.
        place(smallButton("卸下", this, removeTouched, memberOf(data, "eq_position")), topCenter, middle, top, rows());
        return;
    }
    Object* grid = memberOf(data, "grid_id");
    ZVButton* first = boolOf(data, "in_role_bag") ? smallButton("装备", this, wearTouched, grid)
                                                  : smallButton("出售", this, sellTouched, grid);
    // The right corner of one button and the left corner of the other meet at the middle, so they
    // stand side by side.
    place(first, topRight, middle, top, rows());
    place(smallButton("丢弃", this, dropTouched, grid), topLeft, middle, top, rows());
}

void ZV_EQTipWndTemplate::ZVOnTouch(Object* data, int tag) {
    // Either a bag cell or, for removeTouched, an equipment position: whatever addButtons() gave
    // the button.
    const auto place = numOf<short>(data);
    switch (tag) {
        case sellTouched: return onEQSell(place);
        case removeTouched: return onEQRemove(place);
        case wearTouched: return onEQWear(place);
        case dropTouched: return onEQDrop(place);
    }
}

void ZV_EQTipWndTemplate::asyncProcessData(Dictionary* souls, int tag) {
    if (tag != reply::seal_soul::get_item_info_by_player_item_id) return;
    // The reply may be about another piece than the one shown now, and its souls must not appear
    // here.
    if (!isAbout("player_item_id", numOf(valueAt(templateData(), "item_info/player_item_id")))) return;
    showEQInfos(soulLinesOf(souls));
    // The new size is known only after the rows are rebuilt, so the window is fitted last.
    refitWindow();
}

void ZV_EQTipWndTemplate::onEQSell(short gridId) {
    // Closing may take this tip with it. What follows uses only the number passed by value and no
    // members; the handlers for taking off and wearing keep to the same order.
    closeWindow();
    askToSell(gridId);
}

void ZV_EQTipWndTemplate::onEQRemove(short slot) {
    closeWindow();
    tellBag(panel::roleBag, bagAction::takeOff, slot);
}

// The bag waits for the same, but a button that has gone with its tip can't go on.
void ZV_EQTipWndTemplate::onEQWear(short gridId) {
    const ZVContentPlaneBase* bag = findPanel(panel::roleBag);
    // While either reply is due the touch does nothing and the tip stays open, so the player can
    // press again.
    if (awaits(bag, reply::role::get_role_list_roleBag)) return;
    if (awaits(bag, reply::item::get_role_equip_list_roleBag)) return;
    closeWindow();
    tellBag(panel::roleBag, bagAction::wear, gridId);
}

void ZV_EQTipWndTemplate::onEQDrop(short gridId) {
    // The bag is chosen now and captured by value with the cell, because the tip and its data may
    // be gone when the player answers the question.
    const int bag = boolOf(templateData(), "in_role_bag") ? panel::roleBag : panel::propShop;
    askOk("确定要丢弃吗？", [bag, gridId] { tellBag(bag, bagAction::drop, gridId); });
}

}  // namespace Zelvan
