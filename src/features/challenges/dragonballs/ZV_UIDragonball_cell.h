// A place for one dragonball, at the altar or in the bag: its animation, name and level, and the way to unlock it.
#pragma once

#include "UI/drag/ZV_UIDragDropObject.h"

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIDragonball_cell : public ZV_UIDragDropObject {
public:
    static constexpr int cellTouched = 13;

    ZV_UIDragonball_cell();
    static ZV_UIDragonball_cell* object();
    ZV_UIDragonball_cell* likeness() const;  // the same ball, to be dragged or to fly; it takes no touches

    Dictionary* ball() const;                      // null while it is empty
    void update_cell_with_info(Dictionary* ball);  // null empties it; the cell is shown either way
    void show_unlock(bool visible);

    // The panel is told cellTouched, with the cell's index as data.
    void bindOnTouchWithTarget(ZVTouchSelector* panel, int index);
    void bindDBOnTouchWithTarget(ZVTouchSelector* panel, int index);

    void showCard();  // the plain card of its ball

    void config() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_unlock();

    // Children.
    ZVUIBase* icon_;
    ZVButton *cellButton_, *unlockButton_;
    ZV_UITextSprite* nameText_;
};

}  // namespace Zelvan
