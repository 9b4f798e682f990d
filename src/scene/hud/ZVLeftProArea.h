// The bar with VIP level, ingots, coins and stamina. A touch on the money leads to the purchase screen, one on the
// stamina offers to buy more.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <optional>

namespace Zelvan {

class ZVHBoxLayout;

class ZVLeftProArea : public ZVUIBase {
public:
    ZVLeftProArea();
    ~ZVLeftProArea() override;
    static ZVLeftProArea* object();

    void setVip(int level);
    void setIngot(int ingots);
    void setCoins(long long coins);
    void setPower(int power, int maximum);

    static void event_buy_power();
    void handle_get_buy_power_data(Dictionary* reply);  // offers that panels asked for are passed over

    // A panel may borrow the bar, with ingots and coins only. It gives the bar back as it goes.
    void lendTo(Node* panel, const Point& topLeftCorner);
    bool takeBackFrom(const Node* panel);  // false when another one has it by now
    void bringToParent(Node* panel);
    void restoreToOrigin();
    void onlyShowingotCoin() { showExtras(false); }
    void showAllItems() { showExtras(true); }

    void config() override;
    void initControls() override;
    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;

private:
    struct Home {
        Weak<Node> parent;
        Point anchor, position;
        bool isVisible;
    };

    void showIcon(ZVUIBase* icon, SpriteFrame* frame, float gap);
    void showAmount(Label* amount, const std::string& text, float gap);
    void resizeCell(Node* widget, float gap);
    void showExtras(bool shown);
    void moveTo(Node* parent);
    static void ingotAlertCallback();

    const Ref<ZVHBoxLayout> row_;
    ZVUIBase *const vipBadge_, *const ingotIcon_, *const ingotAdd_, *const coinIcon_, *const powerIcon_;  // children
    Label *const ingots_, *const coins_, *const power_;                                                   // children
    std::optional<Home> home_;                                                                            // while lent
};

}  // namespace Zelvan
