// A reel's recipe: what it makes on the left, the materials on the right.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVCheckBox;
class ZVScroll;
class ZV_UITextSprite;

class ZV_UIItemFactureReelContent : public ZVContentPlaneBase {
public:
    // The piece on which the reel is used counts as a material that the player has; 0: there is none.
    ZV_UIItemFactureReelContent(int reelType, int needEqItemId);

    static bool keepsLevel();  // the player's standing choice to pay for keeping a piece's upgrade level
    static void setKeepsLevel(bool keepsLevel);

    bool initContentPlane(Dictionary* recipe, int roleJob);  // true when he has all that it takes

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addKeepLevelBox();
    void showProduct(Dictionary* recipe, int roleJob);
    ZVUIBase* materialRow(Object* material, int goldOilId);
    int owned(Object* material) const;
    void onTouchKeepEQLvl();

    int reelType_, needEqItemId_;

    // Children.
    ZVUIBase* product_ = nullptr;
    ZV_UITextSprite* productText_ = nullptr;
    ZVScroll* materials_ = nullptr;
    ZVCheckBox* keepLevel_ = nullptr;  // null for elixirs
};

}  // namespace Zelvan
