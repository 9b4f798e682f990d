// The board's tab for the festival: one row, which leads to its gifts.
#pragma once

#include "features/activities/board/ZV_UIActivityBaseContent.h"

namespace Zelvan {

class ZV_UIActivityNewYearContent : public ZV_UIActivityBaseContent {
public:
    static ZV_UIActivityNewYearContent* object();

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_new_year_boy();
};

}  // namespace Zelvan
