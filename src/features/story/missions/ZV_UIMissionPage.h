// Ten missions in two rows. A touch on one leads into its dungeon.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/story/missions/MissionList.h"

#include <span>

namespace Zelvan {

class ZV_UIMissionCell;

class ZV_UIMissionPage : public ZVContentPlaneBase {
public:
    static constexpr int cellCount = 10;

    // The number is the first one's in its town; the map has their names and pictures.
    void show(std::span<const Mission> missions, int firstNumber, Dictionary* map);
    // A bubble on that mission's cell; without a text it tells of the quest.
    void async_handle_custom_tip_box(int mission, const std::string& text);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    static void event_cell(const Mission& mission);
    static void block_event_cell(const Mission& mission);

    std::vector<ZV_UIMissionCell*> cells_;  // children
};

}  // namespace Zelvan
