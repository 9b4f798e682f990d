// The map of the nine regions, which are fought strictly in order, and of the hidden level that is offered now and
// then. It stands alone in the empty scene.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"
#include "battle/ZV_BattleDelegate.h"
#include "features/challenges/regions/Regions.h"

#include <array>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UINineRegions : public ZVWindows, public ZV_BattleDelegate, public AsksServer {
public:
    struct Level {
        NineRegionsType region = 0;
        int level = 0;
    };

    static std::string getNameByType(NineRegionsType type);  // empty for an unknown one
    Level getNextRegionLevel() const;                        // the one to fight

    void config() override;
    void loadUIFace() override;
    void askServer() override { askProgress(); }
    void ZVOnTouch(Object* data, int tag) override;
    void onCloseWindows(Object* data) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void exitFight() override;
    void askProgress();

    // Unused.
    int getCurrentRegion() const { return region_; }  // 0 until the server has told
    int getCurrentLevel() const { return passedLevels_; }

private:
    struct Site {  // on the map
        ZVButton* button;
        ZVUIBase* nameBar;
        ZV_UITextSprite* name;
    };

    void addSite(NineRegionsType type, Node* map);
    void setInfo(NineRegionsType type, bool isVisible, int passedLevels);

    void eventRegion(NineRegionsType type);

    void asyncHandleOpenPanel(Dictionary* reply);
    void asyncHandleStartChallenge(Dictionary* reply);
    void asyncHandleChallengeHiddenLevel(Dictionary* reply);

    std::array<Site, regions::last + 1> sites_{};
    NineRegionsType region_ = 0;
    int passedLevels_ = 0;
    int hiddenLevelId_ = 0;  // also the realm whose name and scenery it has
};

}  // namespace Zelvan
