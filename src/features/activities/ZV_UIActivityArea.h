// The strip of activity entrances on the main screen.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZV_UIActivityCell;

// The entrances that replies show, hide or count.
enum ActivityCellType {
    campSalaryCell = 3,
    sealStoneCell = 4,
    moneyRuneCell = 9,
    treasureBowlCell = 10,
    dailyActivityCell = 15
};

class ZV_UIActivityArea {
public:
    virtual ~ZV_UIActivityArea() = default;

    virtual void asyncProcessData(Dictionary* reply, int tag) {}
    virtual void showCell(int type, bool visible) {}
    virtual ZV_UIActivityCell* cell(int type) const { return nullptr; }
    virtual void determine_dailyActivity() {}  // from the world's activity flags
};

}  // namespace Zelvan
