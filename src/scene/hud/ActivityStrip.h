// The row of activity entrances at the top of the screen, as replies, scenes and other features see it.
// The activities bring the real one: UILayer_Main::registerActivityStrip.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

enum ActivityCellType {
    superGiftCell = 0,
    factionWarGiftCell = 1,
    nimbusCell = 2,
    campSalaryCell = 3,
    sealStoneCell = 4,
    loginChestCell = 5,
    serverContestCell = 6,
    worldFactionWarCell = 7,
    serverNewsCell = 8,
    moneyRuneCell = 9,
    treasureBowlCell = 10,
    activityBoardCell = 11,
    lanternCell = 13,
    arenaCell = 14,
    dailyActivityCell = 15
};

// The tags of the replies that the strip gets itself, through asyncProcessData.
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

class ActivityStrip : public ZVContentPlaneBase {
public:
    virtual void showCell(int type, bool visible) = 0;
    virtual void setCellCount(int type, int count) = 0;  // 0: no badge
    virtual void determine_dailyActivity() = 0;          // from the world's activity flags
    virtual void refresh_particle() = 0;                 // asks the server what is waiting
};

}  // namespace Zelvan
