// The festival's visits: two NPCs and any friend each have a red envelope a day. Their names lead to them.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <array>

namespace Zelvan {

class ZV_UILink;

class ZV_UINewYearVisit : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addTexts();
    void async_handle_get_envelopes_info(Dictionary* reply);

    // Children.
    Label* received_ = nullptr;
    std::array<ZV_UILink*, 2> npcs_{};
    ZV_UILink* friend_ = nullptr;
};

}  // namespace Zelvan
