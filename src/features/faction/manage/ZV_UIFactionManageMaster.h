// The master's management dialog: he hands the faction to a vice master, disbands it, or changes its texts.
#pragma once

#include "engine/objects/Dictionary.h"
#include "features/faction/manage/ZV_UIFactionManageBase.h"

namespace Zelvan {

class ZV_UIFactionManageMaster : public ZV_UIFactionManageBase {
public:
    void showHeirs();  // of the window's member list; the window calls it when that has come

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void ui_transfer();
    void listHeirs();
    ZVUIBase* heirRow(int index);
    void ui_disband();
    void ui_settings();
    void event_checkbox(int index);
    void event_transfer();
    void event_disband();
    void async_handle_master_transfer(Dictionary* reply);
    void async_handle_disband_faction(Dictionary* reply);

    static constexpr int nobody = -1;
    std::vector<Ref<Dictionary>> heirs_;  // the vice masters
    int ticked_ = nobody;

    // Children.
    ZVUIBase* transfer_ = nullptr;
    std::vector<ZVButton*> boxes_;
    ZVContentPlaneBase* settings_ = nullptr;
};

}  // namespace Zelvan
