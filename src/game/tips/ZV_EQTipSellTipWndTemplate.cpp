/*
 * Shows a piece that a shop offers: it may ask for a weapon's souls, then fills the shared
 * equipment rows from the offer and scales the panel.
 */
#include "game/tips/ZV_EQTipSellTipWndTemplate.h"

#include "UI/Panels.h"
#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float roomWithoutButtons = 70;
}

void ZV_EQTipSellTipWndTemplate::loadUIFace() {
    Dictionary* owned = dictOf(templateData(), "item_info_db");
    askForSouls(owned, numOf(owned, "player_item_id"));
    showEQInfos();
    scalePanel(this);
}

void ZV_EQTipSellTipWndTemplate::showEQInfos() {
    Dictionary *info = dictOf(templateData(), "info"), *offer = dictOf(info, "base_info");
    // The price stays unset, so showPiece() leaves out the level and the selling price.
    Piece piece;
    piece.row = dictOf(info, "db_info");
    piece.upgradeLevel = std::max(numOf(offer, "upgrade_level"), 1);
    piece.goldOilId = numOf(offer, "gold_oil_id");
    showPiece(piece, roomWithoutButtons);
}

}  // namespace Zelvan
