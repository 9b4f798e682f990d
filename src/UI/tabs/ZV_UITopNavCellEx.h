// A cell of the top bar: icon, description and value.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZV_UITopNavCellEx : public ZVUIBase {
public:
    ZV_UITopNavCellEx();
    static ZV_UITopNavCellEx* object();

    void setIcon(const std::string& sheet, const std::string& frame);
    void setDesc(const std::string& text);
    void setValue(const std::string& text, bool isShort);

    void config() override;

private:
    void arrange();

    // Children.
    ZVUIBase* icon_;
    Label *description_, *value_;
};

}  // namespace Zelvan
