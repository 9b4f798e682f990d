// One pack of the store page, and how many of it the player wants.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;

struct IngotPack {
    const char *name, *icon;
    int ingots;
};

class ZV_UIRechargeIngotPanel : public ZVContentPlaneBase {
public:
    explicit ZV_UIRechargeIngotPanel(const IngotPack& pack);

    void config() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addDescription(const IngotPack& pack);
    void addButtons();

    void onTouchMinus();
    void onTouchPlus();
    void onBuy();
    void setCount(int count);

    const int packIngots_;
    int count_ = 1;
    ZVButton* countBox_ = nullptr;  // child
};

}  // namespace Zelvan
