// The lantern festival: a spin a day is free, more cost ingots. While it is open the server tells what everybody wins.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "game/LanternPanel.h"

namespace Zelvan {

class ZV_UILanternFestivalContent;
class ZV_UILanternFestivalReport;

class ZV_UILanternFestival : public ZVWindows, public LanternPanel {
public:
    ZV_UILanternFestival();
    ~ZV_UILanternFestival() override;

    void async_handle_award_notify(Dictionary* push) override;

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;
    void onExit() override;

private:
    void addRules();
    void refresh_free_times();
    void show_award_notify();

    void async_handle_info(Dictionary* reply);
    void async_handle_getaward(Dictionary* reply);
    void async_handle_report(Dictionary* report);

    // Children.
    ZV_UILanternFestivalReport* reports_ = nullptr;
    ZV_UILanternFestivalContent* lantern_ = nullptr;
    Label* freeSpins_ = nullptr;

    // They would give the player's award away while the lantern still turns.
    Ref<Dictionary> ownReport_, ownNotice_;
};

}  // namespace Zelvan
