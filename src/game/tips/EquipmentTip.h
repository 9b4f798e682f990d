// What the tips of a piece of equipment share, in the bag and in the shop: blocks of text with lines between them.
#pragma once

#include "game/tips/TipBody.h"

#include <optional>
#include <string>
#include <vector>

namespace Zelvan {

class EquipmentTip : public TipBody {
public:
    EquipmentTip();
    void config() override;

protected:
    struct Piece {
        Dictionary* row = nullptr;  // of the item table
        int upgradeLevel = 1, goldOilId = 0;
        int roleJob = 0;           // 0: no role is chosen
        std::optional<int> price;  // only what the player owns has one, and tells its level
        std::vector<std::string> soulLines;
    };

    // In place of all rows. The tip is as high as its texts and the room that is given; the answer is where the texts
    // end, in the space of rows().
    float showPiece(const Piece& piece, float room);
    Node* rows() const { return rows_; }

    // Nothing is asked for what isn't a weapon: only those carry souls.
    static void askForSouls(Dictionary* row, int playerItemId);

private:
    float addText(ZV_UITextSprite* text, float top);
    float addSeparator(float y);

    Node* const rows_;  // child; hangs from the top edge
};

}  // namespace Zelvan
