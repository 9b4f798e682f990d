// The war god: incense burnt for him brings fame, and blessings that take the place of those that are left.
#pragma once

#include "game/IncenseWindow.h"

namespace Zelvan {

class ZV_UIWorship : public IncenseWindow {
public:
    ZV_UIWorship();

    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_burn(int incense) override;
    void event_refused(int incense) override;

    void async_handle_mars_info(Dictionary* reply);
    void async_handle_incense(Dictionary* reply);
};

}  // namespace Zelvan
