// Where the master writes the faction's notice and its description.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/text/ZVKeyBoardSelector.h"

namespace Zelvan {

class ZVTextField;

class ZV_UIFactionInfoPanel : public ZVContentPlaneBase, public ZVKeyBoardSelector {
public:
    ZV_UIFactionInfoPanel();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    ZVTextField* addField(const Size& size, float y);
    void set_faction_notice(const std::string& notice, const std::string& description);
    void event_ok();
    void async_handle_modify_faction_notice(Dictionary* reply);
    void async_handle_modify_faction_desc(Dictionary* reply);

    ZVTextField *notice_ = nullptr, *description_ = nullptr;  // children
    bool isNoticeSaved_ = false;                              // until the description's reply
};

}  // namespace Zelvan
