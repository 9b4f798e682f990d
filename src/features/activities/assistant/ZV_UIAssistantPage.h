// The assistant's list of the daily chores that are open to the player.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <functional>
#include <map>

namespace Zelvan {

class ZV_UIAssistantCell;

class ZV_UIAssistantPage : public ZVContentPlaneBase {
public:
    void config() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addRows();
    void update_assistant_cell(int type, Object* counters);
    std::function<void()> can_back(int backType, const std::string& name) const;  // empty without an offer

    void event_cell(int type);
    void async_handle_get_game_assistant_info(Dictionary* reply);

    std::map<int, ZV_UIAssistantCell*> rows_;  // children, by chore
    std::map<int, int> backPrices_;            // of what can be bought back, by its type
    bool hasRows_ = false;
};

}  // namespace Zelvan
