// How a fighter stands in the battle. Tell it all, then refreshPosition(), then show it.
#pragma once

#include "game/floating/ZV_UITip.h"

namespace Zelvan {

class ZVProgressBar;

class ZV_UITipFightRole : public ZV_UITip {
public:
    ZV_UITipFightRole();

    void setName(const std::string& name);
    void setLevel(int level);
    void setHealth(int current, int max);
    void setMomentum(int momentum);
    void setArmorNum(int armour, int show);
    void setSkill(const std::string& skill);
    void setNatural(int id);  // a supernatural power that the open battle stage knows
    void refreshPosition();   // lays the rows out, and takes their size

    void config() override;

private:
    struct Gauge {
        Label* caption;
        ZVProgressBar* bar;
        Label* value;
    };

    Label* addLine(const std::string& text = "");
    Gauge addGauge(const char* caption, ZVProgressBar* bar);
    void showValue(const Gauge& gauge, int value, int full);
    void stack(Label* line, Size& taken);
    void stack(const Gauge& gauge, Size& taken);

    // Children.
    Label *name_, *level_, *skill_, *natural_;
    Gauge health_, momentum_, armour_;
};

}  // namespace Zelvan
