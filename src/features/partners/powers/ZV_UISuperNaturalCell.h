// One supernatural power: its icon and grade, grey until it is learned and dim while somebody wears it.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "engine/objects/Dictionary.h"

#include <functional>

namespace Zelvan {

class ZVButton;

class ZV_UISuperNaturalCell : public ZVUIBase {
public:
    using Touched = std::function<void(ZV_UISuperNaturalCell*)>;  // may name the page on which the cell stands

    ZV_UISuperNaturalCell();
    static ZV_UISuperNaturalCell* object() { return autoreleased(new ZV_UISuperNaturalCell); }
    void config() override;

    // A record of the power table, shown as not learned. Null empties the cell.
    void setInfo(Dictionary* power);
    Dictionary* getInfo() const { return power_.get(); }

    void setIconGrayscale(bool grey) { icon_->setGrayscale(grey); }
    void setIconAlpha(int wearerRoleId);  // 0: nobody
    bool isLearned() const { return !icon_->getGrayscale(); }
    bool isUsed() const { return wearer_ != 0; }
    void showBg(bool sealed);
    void showUpgrade(bool visible);
    void showUnlock(bool visible);

    void bindClick(Touched click) { click_ = std::move(click); }
    void bindUpgrade(Touched upgrade) { upgrade_ = std::move(upgrade); }
    void bindUnlock(Touched unlock) { unlock_ = std::move(unlock); }
    void ZVOnTouch(Object* data, int tag) override;

    void showDetailTip() { showDetailTipWithMenu("", nullptr, nullptr); }
    // The tip's button calls the member with the power's record.
    void showDetailTipWithMenu(const std::string& menu, Object* target, Call1 member);

private:
    ZVButton* addStepButton(ZVButton* button);
    void setImage();
    void setLevel(int level);
    std::string detailText() const;

    Ref<Dictionary> power_;
    int wearer_ = 0;
    Touched click_, upgrade_, unlock_;
    // Children.
    ZVButton *background_, *upgradeButton_, *unlockButton_;
    ZVUIBase *icon_, *badge_;
};

}  // namespace Zelvan
