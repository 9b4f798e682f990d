// A place for one soul: a cell of the pack or a socket of a weapon. Its tag is its number there, from 1.
#pragma once

#include "UI/drag/ZV_UIEasyDragDrop.h"

namespace Zelvan {

class ZV_UITextSprite;

class SoulCell : public ZV_UIEasyDragDrop {
public:
    static constexpr int touched = 10;  // its parent gets ZVOnTouch and ZVOnDbTouch with the cell and this tag

    // Of the kind soulBag or soulSlot. Whoever binds the swap handler has the cell redrawn there.
    SoulCell(e_DragDropType type, int number, Handler dropped);
    void addTo(ZVUIBase* parent, const Point& middle, const Size& size);

    bool isSocket() const { return getSourceTag() == dragKind::soulSlot; }
    Dictionary* soul() const;  // null: empty
    Dictionary* kind() const;  // null too for a soul that the table lacks
    int soulId() const;        // the player's own number for it

    void setSoul(Dictionary* soul);
    void setEmptyPicture(const std::string& frame);
    void redraw();
    void showTipWindows();

private:
    ZV_UITextSprite* name_ = nullptr;  // child
    std::string emptyFrame_;
};

}  // namespace Zelvan
