// The activity board: the way to the game's recurring activities, in tabs.
#pragma once

#include "features/activities/board/ZV_UIActivityNavBar.h"

#include <array>

namespace Zelvan {

class ZV_UIActivityBoard : public ZVContentPlaneBase {
public:
    // A tab is built when it is first chosen, and comes back as it was left. False when it has nothing to show.
    bool change_content(int index);

    ZV_UIActivityNavBar* getNavBar() const { return bar_; }
    ZVContentPlaneBase* getContentWorld() const { return tabs_[ZV_UIActivityNavBar::worldTab]; }
    // Null until chosen.
    ZVContentPlaneBase* getContentFaction() const { return tabs_[ZV_UIActivityNavBar::factionTab]; }
    ZVContentPlaneBase* getContentAssistant() const { return tabs_[ZV_UIActivityNavBar::assistantTab]; }
    ZVContentPlaneBase* getContentNewYear() const { return tabs_[ZV_UIActivityNavBar::festivalTab]; }

    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;
    void onExit() override;

private:
    ZVContentPlaneBase* buildTab(int index);
    ZVContentPlaneBase* receiverOf(int tag) const;

    ZV_UIActivityNavBar* bar_ = nullptr;
    std::array<ZVContentPlaneBase*, ZV_UIActivityNavBar::tabCount> tabs_{};  // children
    ZVContentPlaneBase* current_ = nullptr;
};

}  // namespace Zelvan
