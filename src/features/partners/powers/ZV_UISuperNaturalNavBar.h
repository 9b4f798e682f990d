// The top bar of the powers' window, with a tab for each of its pages.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

#include <functional>

namespace Zelvan {

class ZV_UISuperNaturalNavBar : public ZV_UITopNavBarEx {
public:
    enum Page { equipPage = 11, firstStagePage, secondStagePage };

    explicit ZV_UISuperNaturalNavBar(std::function<void(int page)> changed) : changed_(std::move(changed)) {}

    void changePage(int page);

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    const std::function<void(int)> changed_;
    std::vector<ZVButton*> tabs_;  // children
    int page_ = equipPage;
};

}  // namespace Zelvan
