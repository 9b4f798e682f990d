// One realm of the nine regions: its ten levels, as far as the player has come. It lies on the map, from which it
// takes the level to be fought.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"
#include "battle/ZV_BattleDelegate.h"
#include "features/challenges/regions/RegionLayouts.h"

namespace Zelvan {

class ZV_UINineRegionsDetail : public ZVWindows, public ZV_BattleDelegate, public AsksServer {
public:
    ZV_UINineRegionsDetail();

    void config() override;
    void loadUIFace() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void exitFight() override;
    void catchUp();  // with the map, when a victory was told to it alone

private:
    void addRealm();
    void addEdge(int number, Node* map);
    void addLevel(int level, Node* map);
    std::string realmSheet() const;
    void passLevel();
    void setLevel(int level, bool isPassed);
    void effectEdge(int index);

    void eventDeploy();
    void eventLevel();

    void asyncHandleFightRegion(Dictionary* reply);

    // On the realm's map.
    std::vector<ZVButton*> levelButtons_;
    std::vector<ZVUIBase*> edges_, passLabels_;

    NineRegionsType region_ = 0;
    int level_ = 0;  // the one to fight
    std::string regionName_;
    RegionLayout layout_;
    int wonLevel_ = 0;  // by the battles on the stage
};

}  // namespace Zelvan
