// The treasure box at the end of a dungeon. A touch opens it, once, and the dungeon shows the loot.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVButton;

class ZV_UIAwardBox : public ZVUIBase {
public:
    ZV_UIAwardBox();
    static ZV_UIAwardBox* object();

    void openBox();
    void ZVOnTouch(Object*, int) override { openBox(); }

private:
    ZVButton* addChest(const char* frame, const char* pressedFrame);
    void addPointer();

    ZVButton *open_, *closed_;  // children
};

}  // namespace Zelvan
