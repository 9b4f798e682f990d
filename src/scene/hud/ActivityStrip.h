// The row of activity entrances at the top of the screen, as replies, scenes and other features see it.
// The activities bring the real one: UILayer_Main::registerActivityStrip.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <vector>

namespace Zelvan {

enum ActivityCellType {
    superGiftCell = 0,
    factionWarGiftCell = 1,
    nimbusCell = 2,
    campSalaryCell = 3,
    sealStoneCell = 4,
    loginChestCell = 5,
    serverContestCell = 6,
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

enum EntranceComing {
    comesWithRow,  // a moment after showCell, when the row closes up
    comesAtOnce,
    comesInTurn  // these share one place: the first from the left that is to be shown has it
};

// What stands in the strip. The feature that it leads to registers it beside its panels.
struct Entrance {
    struct Look {  // {"agate"}: activity_agate_icon.png and activity_agate_text.png of "ui_main_interface"
        const char* icon;
        const char* title = icon;
    };
    int type;   // for showCell: one of the above, or the type of the panel behind it
    int place;  // from left to right
    Look look;
    void (*enter)();
    // Every minute, and when functions have opened: shows it, hides it, or asks the server whether it is open.
    void (*refresh)(ActivityStrip& strip) = nullptr;
    EntranceComing coming = comesWithRow;
};
void registerEntrance(const Entrance& entrance);
const std::vector<Entrance>& entrances();  // from left to right

}  // namespace Zelvan
