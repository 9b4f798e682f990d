// The board for the notice of an update. It shows the headline of "notifyboard.plist"; only its button closes it.
#pragma once

#include "features/chat/notices/NoticeWindow.h"

namespace Zelvan {

class ZV_UINotifyBoard : public NoticeWindow {
public:
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
};

}  // namespace Zelvan
