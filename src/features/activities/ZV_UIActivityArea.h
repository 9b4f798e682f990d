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

// The tags of the replies that the strip gets itself.
enum ActivityReply {
    contestStepReply = 190,
    superGiftReply = 306,
    factionWarGiftReply = 307,
    takenGiftReply = 308,
    campSalaryReply = 309,
    giftItemsReply = 310,
    factionLevelReply = 311,
    factionFeastReply = 312,
    loginSignReply = 421,
    nimbusReply = 451,
    nimbusTimesReply = 452,
    lanternReply = 496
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
