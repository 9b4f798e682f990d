// The pieces that can take a gold oil, at the right edge over the gilding window.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <vector>

namespace Zelvan {

class ZVScroll;

class ZV_UIOilUseGoods : public ZVWindows {
public:
    void set_data(const std::vector<Ref<Dictionary>>& candidates, int level);  // to which they are gilded already

    void config() override;
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    struct Row {
        Ref<Dictionary> candidate;
        ZVUIBase* highlight;  // in the scroll
    };

    ZVButton* addRow(Dictionary* candidate, int level);
    void event_cell(int index);

    ZVScroll* scroll_ = nullptr;  // child
    std::vector<Row> rows_;
    int selected_ = -1;
};

}  // namespace Zelvan
