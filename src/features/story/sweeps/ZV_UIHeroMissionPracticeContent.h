// The body of the hero missions' sweep: each one that is swept leaves the list for the log.
#pragma once

#include "features/story/sweeps/ZV_UIMissionPracticeBaseContent.h"

namespace Zelvan {

class ZV_UIHeroMissionPracticeContent : public ZV_UIMissionPracticeBaseContent {
public:
    ZV_UIHeroMissionPracticeContent();
    static ZV_UIHeroMissionPracticeContent* object();

    void setTownId(int town) { town_ = town; }
    void setMissions(const std::vector<int>& missions);
    void requestStop() override;

    void config() override;
    void loadUIFace() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void start() override;
    std::string nameOf(int mission) const;
    void showMissions();
    void async_handle_start_practice(Dictionary* reply);
    void async_handle_notify(Dictionary* reply);
    void logMission(Object* report, Object* award);

    int town_ = 0;
    std::vector<int> missions_;  // still to sweep
};

}  // namespace Zelvan
