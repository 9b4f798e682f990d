// The top bar of the faction window: its tabs ask the window for their pages.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"
#include "features/faction/window/ZV_UIFaction.h"

namespace Zelvan {

class FactionNavBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override { loadTabs({}); }  // until the server has said which tabs there are
    void onTouchClose(void*) override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    struct Tab {
        FactionTab type;
        const char* caption;
    };
    void loadTabs(std::initializer_list<Tab> tabs);  // and chooses the first

private:
    void event_button(int type);

    std::vector<ZVButton*> tabs_;  // children, tagged with their types
};

}  // namespace Zelvan
