// The chat button and the newest lines beside it, as the head-up display and the replies see them.
// The chat brings the real one: UILayer_Main::registerChatTicker.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ChatTicker : public ZVUIBase {
public:
    virtual void refresh_control_pos() = 0;     // builds the face
    virtual void show_record() = 0;             // draws the lines anew
    virtual void show_particle(bool show) = 0;  // something new to read

    // It slides away while the menu bar is out.
    virtual void show() = 0;
    virtual void hide() = 0;
};

}  // namespace Zelvan
