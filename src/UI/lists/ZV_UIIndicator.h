// A row of dots, one for each page, with the current one highlighted.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;

class ZV_UIIndicator : public ZVContentPlaneBase {
public:
    ZV_UIIndicator();
    static ZV_UIIndicator* object();

    void setCount(int count);  // highlights the first
    void setCurIndicator(int index);
    virtual int getCurIndex() const { return current_; }
    void config() override;

private:
    std::vector<ZVButton*> dots_;  // children
    int current_ = 0;
};

}  // namespace Zelvan
