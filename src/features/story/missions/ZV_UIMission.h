// The dungeons of one town, ordinary ones or those for heroes: the list that the server sends decides which.
// Its property "town_id" names the town that was asked for last.
#pragma once

#include "UI/panels/AsksServer.h"
#include "features/story/missions/StaminaPanel.h"

namespace Zelvan {

class ZV_UIMissionContent;
class ZV_UIMissionNavBar;

class ZV_UIMission : public StaminaPanel, public AsksServer {
public:
    ZV_UIMission();

    static Dictionary* hero_instance_map_by_townid(int town_id);
    static int shownTown();  // whose missions are listed; 0 while the panel is not open

    ZV_UIMissionContent* getContent() const;
    ZV_UIMissionNavBar* getNavBar() const;
    void set_label_info_visible(bool visible);
    void buyHeroChallenge();

    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    IntervalAction* disappearAnimate(UIAnimateTag_ tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    Label* sweepHint_ = nullptr;  // child
    int listedTown_ = 0, refreshPrice_ = 0;
};

}  // namespace Zelvan
