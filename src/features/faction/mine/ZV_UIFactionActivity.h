// The faction's level, and the activities that it opens. A touch only tells of one; the activity board leads there.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVProgressBar;
class ZV_UITextSprite;

class ZV_UIFactionActivity : public ZVContentPlaneBase {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addExperienceBar();
    void addCell(int index);
    void showFaction(Dictionary* faction);
    void event_cell(int index);
    void async_handle_my_faction_info(Dictionary* reply);

    // Children.
    ZV_UITextSprite* levelText_ = nullptr;
    ZVProgressBar* bar_ = nullptr;
    Label *experience_ = nullptr, *description_ = nullptr;
    std::vector<ZVUIBase*> icons_;  // with their frames

    int level_ = 0;
};

}  // namespace Zelvan
