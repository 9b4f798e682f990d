/*
 * Builds the rows of an equipment tip from top to bottom: title, attributes, soul lines if there
 * are some, then requirements and price. showPiece() passes a falling y through addText() and
 * addSeparator(), each of which places one row and answers where the next may start. At the end it
 * sizes the tip and hangs the rows from its top edge. A subclass calls it again to replace
 * everything.
 */
#include "game/tips/EquipmentTip.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "game/GoldOil.h"
#include "game/ItemRules.h"
#include "game/ZVCommonFunctions.h"
#include "game/items/ZVGoodsConfig.h"
#include "network/ZVGateway.h"
#include "protocol/Module_Seal_soul.h"

namespace Zelvan {

namespace {
constexpr int firstStarredOil = 2;
constexpr float underLetters = 3;  // or the line above which a text ends would underline it

// An id of 0 means no oil and isn't looked up; a level below 2 earns no stars.
std::string starsOf(int goldOilId) {
    const int level = goldOilId != 0 ? GoldOil::oil_lv_by_id(goldOilId) : 0;
    return level >= firstStarredOil ? GoldOil::star_text_by_lv(level) : "";
}

std::string jobNames(Dictionary* row) {
    std::string names;
    for (const int job : jobsOfItem(row)) names += ZVGoodsConfig::jobNameById(job) + " ";
    return names;
}

std::string joinedLines(const Array* lines) {
    std::string text;
    if (!lines) return text;
    for (Object* line : *lines) text += (text.empty() ? "" : "\n") + textOf(line);
    return text;
}
}  // namespace

EquipmentTip::EquipmentTip() : rows_(Node::create()) {
    // A virtual call inside a constructor reaches this class's version, so a subclass's override
    // of config() isn't run here.
    config();
    addChild(rows_);
}

void EquipmentTip::config() {
    TipBody::config();
    setConstants({{"width", 235}, {"delta_w", 20}});
}

void EquipmentTip::askForSouls(Dictionary* row, int playerItemId) {
    // An id of 0 means that there is no owned piece to ask about.
    if (slotOfType(numOf(row, "type_id")) != slot::weapon || playerItemId == 0) return;
    ZVGateway::forgetLastRequest();  // the player may look at the same weapon again and again
    Module_Seal_soul::_instance()->sendGet_item_info_by_player_item_id(box(playerItemId));
}

float EquipmentTip::showPiece(const Piece& piece, float room) {
    // Takes away whatever else was put into rows(), such as a subclass's buttons, so these must be
    // added again after each call.
    rows_->removeAllChildren();
    // Half of 20, so 10 between blocks and at the left edge.
    const float gap = getFloatConfig("delta_w") / 2;
    const Color3 colour = ZVCommonFunctions::itemNameColorByQuality(numOf(piece.row, "quality"), piece.goldOilId);

    ZV_UITextSprite* title = textBlock();
    title->addText(textOf(piece.row, "name") + starsOf(piece.goldOilId) + "\n", colour);
    // Tests whether a price is given, not its value: an owned piece with price 0 still tells its
    // level.
    if (piece.price)
        title->addText(formatText("装备等级 %s", ZVCommonFunctions::getEqLevelStringByLv(piece.upgradeLevel).c_str()));
    float y = addSeparator(addText(title, -gap));

    ZV_UITextSprite* attributes = textBlock();
    const int job = shownJobOfItem(piece.row, piece.roleJob);
    attributes->addText(
        joinedLines(ZVCommonFunctions::getEqInfoByItemDBInfo(piece.row, piece.upgradeLevel, piece.goldOilId, job)),
        orange);
    y = addText(attributes, y - gap) - gap;
    // Kept apart from y, since only the soul block starts below this line; without souls the next
    // text is measured from y.
    const float belowSeparator = addSeparator(y);

    if (!piece.soulLines.empty()) {
        ZV_UITextSprite* souls = textBlock();
        for (const std::string& line : piece.soulLines) souls->addText(line + "\n", colour);
        y = addSeparator(addText(souls, belowSeparator - gap) - gap);
        // The caller's room doesn't know of the souls, so the tip grows by what they take: a block
        // of 40, a gap of 10 and a line of 2 add 52.
        room += belowSeparator - gap - y;
    }

    ZV_UITextSprite* needs = textBlock();
    needs->addText(formatText("等级需求 %d级\n", numOf(piece.row, "require_level")));
    needs->addText(formatText("职业需求 %s\n", jobNames(piece.row).c_str()));
    if (piece.price) needs->addText(formatText("售价 %d铜币\n", *piece.price), yellow);
    y = addText(needs, y - gap);

    // Needs the heights of the finished blocks, so it comes after the last addText(). TipBody also
    // resets the touch area to this size.
    setContentSize({getFloatConfig("width"), title->getHeight() + attributes->getHeight() + needs->getHeight() + room});
    // y is 0 at the top edge and negative below it, so the rows must move whenever the height
    // changes.
    rows_->setPosition(0, getContentSize().height);
    return y;
}

// Both answer where the row ends.
float EquipmentTip::addText(ZV_UITextSprite* text, float top) {
    // The text is laid out first, because the height read below depends on it.
    text->generate();
    place(text, topLeft, getFloatConfig("delta_w") / 2, top, rows_);
    return top - text->getHeight();
}

float EquipmentTip::addSeparator(float y) {
    const float width = getFloatConfig("width");
    // The picture sits 3 lower than y, but the answer leaves that shift out.
    ZVUIBase* line = place(picture("ui_rolebag_common", "分割线.png"), center, width / 2, y - underLetters, rows_);
    fitNode(line, width - getFloatConfig("delta_w"), line->getHeight());
    return y - line->getHeight();
}

}  // namespace Zelvan
