// A strip of tabs, one of which is selected. ZVUITabH and ZVUITabV place them.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <vector>

namespace Zelvan {

class ZVButton;

class ZVUITab : public ZVUIBase {
public:
    static constexpr int firstTab = 100;  // what `bind` hears of it

    ZVUITab();
    ~ZVUITab() override;

    // The first one is selected. Followed by layout() when all are there.
    void addButton(const std::string& sheet, const std::string& normalFrame, const std::string& selectedFrame,
                   const std::string& label = "");
    ZVButton* getButton(int index) const;  // null outside
    void setSpace(float space) { space_ = space; }
    void enlarge(float heightFactor, float widthFactor);  // what takes the touches
    virtual void layout() {}

    void change(int index, bool notify);  // selects a tab
    void event_button(int index) { change(index, true); }
    // Hears of a change: a box with the tab's index + 100. The target is not held.
    void bind(Object* target, Call1 member);

    void ZVOnTouch(Object* data, int tag) override { change(tag, true); }

protected:
    std::vector<ZVButton*> buttons_;  // children
    float space_ = 0;

private:
    int selected_ = -1;
    Ref<CallAction> changed_;
};

}  // namespace Zelvan
