// Trades the fame that a player has beyond the full measure for immortal tokens.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFindImmortalExchange : public ZVWindows {
public:
    void notify_fame(int fame);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addRow(int row);
    void refresh_used_fame();

    void event_exchange(int row);

    void async_handle_exchange_xian_ling(Dictionary* reply);

    ZV_UITextSprite *usableLabel_ = nullptr, *usedLabel_ = nullptr;  // children
    long long usedFame_ = 0;                                         // in this window
};

}  // namespace Zelvan
