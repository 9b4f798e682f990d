// The small tile in the town's quest tracker that points to the dungeon of the quest being followed.
#pragma once

#include "features/story/missions/ZV_UIMissionCell.h"

namespace Zelvan {

struct GuideCellFace;

class ZV_UIMissionGuideCell : public ZV_UIMissionCell {
public:
    ZV_UIMissionGuideCell();
    static ZV_UIMissionGuideCell* object();
    static ZVUIBase* create(const GuideCellFace& face, ZVTouchSelector* target);  // ready for the tracker

    void useGuideBg();
    void setMonster(const std::string& town, const std::string& picture);  // without either: the default icon

    void config() override;
};

}  // namespace Zelvan
