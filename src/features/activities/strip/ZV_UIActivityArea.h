// The strip of entrances at the top of the town: activities that are open, rewards that wait. It asks the server every
// minute what there is.
#pragma once

#include "scene/hud/ActivityStrip.h"

#include <map>
#include <set>

namespace Zelvan {

class ZV_UIActivityCell;

class ZV_UIActivityArea : public ActivityStrip {
public:
    ZV_UIActivityArea();
    ~ZV_UIActivityArea() override;
    static ZV_UIActivityArea* object();
    static ZV_UIActivityArea* current();  // of the current scene, or null
    static void registerEntrances();

    ZV_UIActivityCell* cell(int type) const;
    // In a town only. The row closes up a moment later.
    void showCell(int type, bool visible) override;
    void setCellCount(int type, int count) override;
    void determine_dailyActivity() override;
    void refresh_particle() override;

    // Which tabs of the activity board have something waiting.
    bool getParticleWorld() const { return particleWorld_; }
    bool getParticleFaction() const { return particleFaction_; }
    bool getParticleAssistant() const { return particleAssistant_; }
    void setParticleAssistant(bool waiting) { particleAssistant_ = waiting; }

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override { event_cell(tag); }
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void special_set_visible();
    void position_cells();
    void determine_particle();
    void tick(float) { refresh_particle(); }

    void event_cell(int type);
    void event_claim(int type);
    void event_contest();

    void async_handle_race_step(Dictionary* reply);
    void async_handle_gift_list(Dictionary* reply);
    void async_handle_gift_taken(Dictionary* reply);
    void async_handle_salary(Dictionary* reply);
    void async_handle_nimbus_times(Dictionary* reply);
    void async_handle_faction_level(Dictionary* reply);
    void async_handle_feast(Dictionary* reply);

    std::map<int, ZV_UIActivityCell*> cells_;  // children, by type
    std::set<int> wished_;                     // the types that want to be shown
    Ref<Dictionary> gift_;                     // the first of those that wait
    int raceStep_, playerStep_, raceGroup_;    // of the server contest
    bool particleWorld_ = false, particleFaction_ = false, particleAssistant_ = false;
};

}  // namespace Zelvan
