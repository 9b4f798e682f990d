// The page on which the powers of one stage are learned: three paths, each winding through sixteen steps.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "engine/objects/Dictionary.h"

#include <map>
#include <string>

namespace Zelvan {

class ZVButton;
class ZV_UISuperNaturalCell;
class ZV_UITextSprite;

class ZV_UISuperNaturalUpgradeContent : public ZVContentPlaneBase {
public:
    ZV_UISuperNaturalUpgradeContent(Dictionary* powers, int stage);  // 0 or 1

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

    void requestInfo() const;

private:
    struct Progress {
        int steps;
        bool learnable;
    };

    void addJobTabs();
    void addArrows();
    void addCells();
    void showPath();
    void refreshArrow(int steps);

    void eventTab(int index);
    std::string upgradeQuestion(int jobId, int powerId) const;  // "" when that step is not the next one
    void eventUpgrade(ZV_UISuperNaturalCell* cell);
    void eventUnlock(ZV_UISuperNaturalCell* cell);

    void asyncHandleGetSupernaturalInfo(Dictionary* reply);
    void asyncHandleUpSuperNaturalLevel(Dictionary* reply);
    void handleUpgradeJobLimit(Dictionary* power);

    const Ref<Dictionary> powers_;
    const int stage_;
    int tab_ = 0;
    int shownJob_ = 0;              // whose path the cells show
    std::map<int, Progress> jobs_;  // by job id

    // Children.
    ZV_UITextSprite* nimbus_ = nullptr;
    std::vector<ZVButton*> tabs_;
    std::vector<ZV_UISuperNaturalCell*> cells_;
    std::vector<ZVUIBase*> arrows_;  // each leads on from the cell of its index
};

}  // namespace Zelvan
