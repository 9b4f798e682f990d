// A member's own faction: its figures and notice on the left; members, log, activities or requests on the right.
#pragma once

#include "features/faction/common/FactionPageHost.h"

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIFactionMine : public FactionPageHost {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addTabs();
    bool showPage(int index);  // false when it is there already
    void event_option(int index);
    void event_manage();
    void event_agora();
    void async_handle_my_faction_info(Dictionary* reply);

    // Children.
    Label *name_ = nullptr, *contribution_ = nullptr;
    ZV_UITextSprite *facts_ = nullptr, *notice_ = nullptr;
    std::vector<ZVButton*> tabs_;
};

}  // namespace Zelvan
