// A box whose tick a tap shows or hides. It reports as any button does, after the tick has changed.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ZVCheckBox : public ZVButton {
public:
    ZVCheckBox();
    static ZVCheckBox* object();

    void setFrame(const std::string& sheet, const std::string& normalFrame, const std::string& selectedFrame,
                  const std::string& tickFrame);
    void setTouchArea(const Rect& area) override;
    void setIs_ticked(bool ticked);  // at first it is
    bool getIs_ticked() const;
    void onCheckBoxTouched(Object* data);

    void ZVOnTouch(Object* data, int tag) override;

private:
    ZVButton *tick_, *overlay_;  // children; the overlay takes the touch
};

}  // namespace Zelvan
