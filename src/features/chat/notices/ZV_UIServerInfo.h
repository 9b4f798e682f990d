// What a newly opened server offers, with two ways to recharge.
#pragma once

#include "features/chat/notices/NoticeWindow.h"

namespace Zelvan {

class ZV_UIServerInfo : public NoticeWindow {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addEvents();
};

}  // namespace Zelvan
