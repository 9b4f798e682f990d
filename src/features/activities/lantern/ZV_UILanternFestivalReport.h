// The band over the festival's lantern, through which everybody's awards pass from right to left.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <deque>

namespace Zelvan {

class ZV_UILanternFestivalReport : public ZVContentPlaneBase {
public:
    ZV_UILanternFestivalReport();
    static ZV_UILanternFestivalReport* object();

    void async_handle_getawardreport(Dictionary* report);

    void config() override;
    void loadUIFace() override;

private:
    void show_award_report();

    std::deque<std::string> pending_;  // the oldest first
    bool showing_ = false;
};

}  // namespace Zelvan
