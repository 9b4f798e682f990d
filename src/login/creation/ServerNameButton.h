// The button that leads to the choice of a server. The present one's name rolls through it.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ServerNameButton : public ZVButton {
public:
    explicit ServerNameButton(const std::string& server);

    void setServerName(const std::string& server);

private:
    void block_server_name_action(float);
    void block_roll_server_name();

    Label* copy_;  // follows the caption, so that the text has no end
    int x_;        // of the caption, at the next step
    int stepsRested_ = 0;
};

}  // namespace Zelvan
