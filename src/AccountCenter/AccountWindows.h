// What the account code shows to the player. The login's panels fill these in at the start; before, nothing is shown.
#pragma once

#include <functional>
#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

struct AccountWindows {
    // The choice of server and role: the account service's list with "current_server_id" and "cancel_allowed".
    std::function<void(engine::Dictionary* list)> selectRole = [](engine::Dictionary*) {};
    // Goes on whichever way he answers.
    std::function<void(const std::string& message, std::function<void()> goOn)> askOk = [](auto&, auto) {};
    std::function<void(const std::string& message)> showHint = [](auto&) {};
    std::function<void()> closePanel = [] {};
};

AccountWindows& accountWindows();

}  // namespace Zelvan
