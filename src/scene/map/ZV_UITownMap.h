// The window by which the player travels: the map of the world and that of the sky, with clouds between them.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIMapBase;

class ZV_UITownMap : public ZVWindows {
public:
    static int getCurrentTown();  // in the faction's town, the one he came from

    void enterTown(int townId);  // he walks there on his own; 0: he only looks
    void swap_map(int townId);   // and then on to that town, unless it is 0

    // While he is being led, or the maps change, touches do nothing.
    bool lockTouch() const { return finder_ || fading_; }
    bool getFinder() const { return finder_; }
    void setFinder(bool finder);

    void loadUIFace() override;

private:
    ZV_UIMapBase* shownMap() const;
    void addClouds();
    void finishSwap(ZV_UIMapBase* from, ZV_UIMapBase* to, int townId);

    ZV_UIMapBase *worldMap_ = nullptr, *skyMap_ = nullptr;  // children
    bool finder_ = false, fading_ = false;
};

}  // namespace Zelvan
