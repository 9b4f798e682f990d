// The board to the right of the ladder: where the player stands, who waits there, what he may win and what to sell.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <array>

namespace Zelvan {

class ZVOption;
class ZV_UITextSprite;

class TowerInfoPlane : public ZVUIBase {
public:
    TowerInfoPlane();

    void showRealm(const std::string& name);
    // The entry is the floor's in the tower's table, or null.
    void showFloor(int floor, Dictionary* entry, int freeSoulSlots);

    bool sellsBlue() const;  // also as a part of all
    bool sellsAll() const;

    void ZVOnTouch(Object* data, int tag) override;

    // The name in the colour of its quality, then the ending. Nothing for an unknown one.
    static void addSoulName(ZV_UITextSprite* text, Dictionary* soul, const std::string& ending = "");

private:
    Label* addRow(int row, const char* caption, const char* value);
    ZVOption* addSaleBox(int index, const char* caption);
    void showDrops(Dictionary* entry);
    void onTouchCheckBox(int index);

    // Children.
    ZVUIBase* realmTitle_;
    Label *floor_, *monster_, *soulBag_;
    ZV_UITextSprite* drops_;
    std::array<ZVOption*, 2> saleBoxes_;
};

}  // namespace Zelvan
