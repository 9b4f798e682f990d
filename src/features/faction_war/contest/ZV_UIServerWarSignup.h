// The sign-up window of the server contest, with the dates of its phases.
#pragma once

#include "game/contest/SignupWindow.h"

namespace Zelvan {

class ZV_UIServerWarSignup : public SignupWindow {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_apply() override;
    void event_link(Node* link) override;
    void async_handle_get_race_step(Dictionary* reply);
    void async_handle_apply(Dictionary* reply);
    void showStatusOf(Dictionary* reply, const std::string& contest);

    bool inServer_ = true;
};

}  // namespace Zelvan
