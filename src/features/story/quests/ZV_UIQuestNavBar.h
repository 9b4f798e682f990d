// The quest log's top bar with its two tabs.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIQuestNavBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;

private:
    void showChosen(ZVButton* chosen);
    void event_received();
    void event_canreceive();

    ZVButton *accepted_ = nullptr, *acceptable_ = nullptr;  // children
};

}  // namespace Zelvan
