// One of the player's duels in a line of text. It keeps the "war_report_id" of its replay as a property.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UISuperSportReport : public ZVButton {
public:
    ZV_UISuperSportReport();
    static ZV_UISuperSportReport* object();

    void setReport(Dictionary* report);  // once

    void config() override;
    void initControls() override;

private:
    ZV_UITextSprite* text_ = nullptr;  // child
};

}  // namespace Zelvan
