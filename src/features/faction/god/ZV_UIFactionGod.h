// The faction's god: members burn incense for him, which brings them blessings and fame, and him experience.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <array>

namespace Zelvan {

class ZVScroll;

class ZV_UIFactionGod : public ZVWindows {
public:
    ZV_UIFactionGod();

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    struct Buttons {  // children in one place; at most one is seen
        ZVButton *open, *shut;
    };

    void addIncense(int index);
    void showButtons(bool hasChance);

    void event_burn(int index);
    void event_refused(int index);

    void async_handle_faction_god_info(Dictionary* reply);
    void async_handle_incense(Dictionary* reply);
    void showLog(Dictionary* log);

    std::array<Buttons, 3> buttons_{};
    // Children.
    Label *level_ = nullptr, *experience_ = nullptr;
    ZVScroll* log_ = nullptr;
};

}  // namespace Zelvan
