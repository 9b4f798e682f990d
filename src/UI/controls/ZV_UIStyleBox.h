// A box of any size put together from pictures of its corners, edges and middle.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <memory>
#include <vector>

namespace Zelvan {

class ZVBorderLayout;

class ZV_UIStyleBox : public ZVUIBase {
public:
    ZV_UIStyleBox();
    ~ZV_UIStyleBox() override;
    static ZV_UIStyleBox* object();

    // Clockwise from the top left corner, the middle last; "" leaves a place empty. Fewer than eight change nothing.
    void setImage(const std::string& sheet, const std::vector<std::string>& frames);
    void useTipStyle();
    void useCityTip();
    void useDramaLeft();
    void useDramaRight();
    void useActivityCountBg();

    void setContentSize(const Size& size) override;

private:
    Ref<ZVBorderLayout> layout_;
};

}  // namespace Zelvan
