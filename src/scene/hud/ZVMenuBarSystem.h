// The menu, which slides out of the lower right corner: a row and a column of functions. It is 640 units high, whatever
// the screen.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "scene/hud/MenuItems.h"

namespace engine {
class ParticleSystem;
}

namespace Zelvan {

class ZVHBoxLayout;
class ZVPlaceholderMenu;
class ZVVBoxLayout;

class ZVMenuBarSystem : public ZVUIBase {
public:
    ZVMenuBarSystem();
    ~ZVMenuBarSystem() override;
    static ZVMenuBarSystem* object();

    // Both pass over what is there already or gets no button.
    void addMenuItem(e_QNTMenuItemType type);
    // In a town: a spark flies to the new button, which grows and fades in. Then the next new function has its turn.
    void addMenuWithAnimation(e_QNTMenuItemType type);

    void handlePopup();  // out or in, as by the corner button
    void expand();
    void collapse();
    bool isExpand() const { return isExpandedH_ || isExpandedV_; }

    void config() override;
    void initControls() override;
    bool touchBegan(Touch* touch) override;
    void ZVOnTouch(Object* data, int tag) override;

    // Unused.
    bool getIsExpandedH() const { return isExpandedH_; }
    bool getIsExpandedV() const { return isExpandedV_; }

private:
    ZVPlaceholderMenu* buttonOf(e_QNTMenuItemType type) const;
    ZVPlaceholderMenu* addBlankMenuItem(e_QNTMenuItemType type);
    void update_pos(float = 0);
    float rowOutX() const;
    float columnOutY() const;

    void expandH();
    void expandV();
    void collapseH();
    void collapseV();
    void rotatePopup();
    void restorePopup();
    void refreshNotifyArea();

    // The steps of a fly-in, in their order.
    void showMenuBlock();
    void placeholderFadeIn();
    void emitterBlock();
    void stopNewMenuAnimation();  // at its end, or when a touch cuts it short
    void endFlight();

    const Ref<ZVHBoxLayout> layoutH_;
    const Ref<ZVVBoxLayout> layoutV_;
    // Descendants. Each bar slides behind a host, which clips it.
    ZVUIBase *bgH_ = nullptr, *hostH_ = nullptr, *hostV_ = nullptr, *barH_ = nullptr, *barV_ = nullptr;
    ZVUIBase *popupButton_ = nullptr, *popupIcon_ = nullptr;
    bool isExpandedH_ = false, isExpandedV_ = false;

    ZVPlaceholderMenu* newMenu_ = nullptr;  // the button that flies in
    Ref<ParticleSystem> spark_;             // stands in the town; runs the steps
    bool isNewMenuAnimating_ = false;       // from the moment when the spark sets off
};

}  // namespace Zelvan
