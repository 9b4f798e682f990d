// Those who fight for one faction of the tournament, the strongest first.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;
class ZV_UITextSprite;

class ZV_UIWorldFactionWarMember : public ZVWindows, public AsksServer {
public:
    void set_faction_name(const std::string& name);
    void set_faction_apply_id(int applyId);  // asks the server

    void config() override;
    void loadUIFace() override;
    void askServer() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void async_handle_fight_member_list(Dictionary* reply);
    ZVUIBase* memberRow(int rank, Object* member) const;

    int applyId_ = 0;

    // Children.
    ZV_UITextSprite* name_ = nullptr;
    ZVScroll* list_ = nullptr;
};

}  // namespace Zelvan
