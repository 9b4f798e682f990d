// The bar along the top of full-screen panels: an icon on the left, cells, and a button that closes. A panel's own bar
// calls its config() in its constructor and builds its face in loadUIFace().
#pragma once

#include "UI/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;

class ZV_UITopNavBar : public ZVContentPlaneBase {
public:
    ZV_UITopNavBar();
    ~ZV_UITopNavBar() override;

    void setLeftButton(const std::string& sheet, const std::string& frame);
    void setCloseButton(const std::string& sheet, const std::string& frame);

    void addNavCell(ZVUIBase* cell);
    void showNavCell(int index, bool visible);  // hidden cells take no room
    void refreshNavCell();                      // after the width of a cell has changed

    virtual void onTouchLeft(void*) {}
    virtual void onTouchClose(void*) {}
    void ZVOnTouch(Object* data, int tag) override;

    void config() override;
    void loadUIFace() override;

protected:
    const std::vector<Ref<ZVUIBase>>& cells() const { return cells_; }

private:
    Ref<ZVButton> left_, close_;
    ZVUIBase* leftIcon_;  // child of the left button
    std::vector<Ref<ZVUIBase>> cells_;
};

}  // namespace Zelvan
