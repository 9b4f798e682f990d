// Everybody who has hurt the boss of the current scene, and the player's own rank.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "features/bosses/raid/Damage.h"

namespace Zelvan {

class RowList;
class ZVScroll;

class ZV_UIWorldBossHurtRanking : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override { askForRecords(); }
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    struct Cell {
        std::string text;
        const char* column;  // the layout constant of its x
    };

    void askForRecords();
    ZVUIBase* rowOf(int rank, const Cell& name, const Cell& hurt) const;
    void showRows(RowList& rows);
    void showOwnLine(const std::string& text, const Point& anchor, float x);
    void async_handle_get_defeat_record_list(Dictionary* reply);
    void async_handle_st_boss_get_defeat_record_list(Dictionary* reply);

    // Children.
    ZVScroll* scroll_ = nullptr;
    Label* ownLine_ = nullptr;
};

}  // namespace Zelvan
