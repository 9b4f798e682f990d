// The sign-up for the weekly faction war: its rules and prizes, and the factions that have signed up.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;
class ZV_UILink;

class ZV_UIFactionWarSignup : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addRules();
    ZV_UILink* addGiftLink(const char* name, const char* contents, float x, float y);
    void addList();

    void event_signup();

    void async_handle_get_faction_war_list(Dictionary* reply);
    void async_handle_signup(Dictionary* reply);
    void set_faction_list(Dictionary* reply);
    ZVUIBase* add_new_faction(int rank, Object* faction) const;

    int cost_ = 0;  // copper

    // Children.
    ZVButton* signUp_ = nullptr;
    Label* status_ = nullptr;
    ZVScroll* list_ = nullptr;
};

}  // namespace Zelvan
