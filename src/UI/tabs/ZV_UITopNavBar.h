// The bar along the top of full-screen panels: an icon on the left, cells, and a button that closes. A panel's own bar
// puts its pictures and cells into it in loadUIFace().
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;

class ZV_UITopNavBar : public ZVContentPlaneBase {
public:
    enum Touched { leftTouched = 1, closeTouched = 2 };

    ZV_UITopNavBar();

    void setLeftButton(const std::string& sheet, const std::string& frame);
    void setCloseButton(const std::string& sheet, const std::string& frame);
    virtual void onTouchLeft(void*) {}
    virtual void onTouchClose(void*) {}

    void addNavCell(ZVUIBase* cell);
    ZVButton* addTab(const std::string& caption, int tag, Object* data = nullptr);  // its touch comes to ZVOnTouch
    void showNavCell(int index, bool isVisible);                                    // hidden cells take no room
    void refreshNavCell();  // after the width of a cell has changed

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    const std::vector<Ref<ZVUIBase>>& getCells() const { return cells_; }

private:
    ZVButton *left_, *close_;  // children
    ZVUIBase* leftIcon_;       // on the left button
    std::vector<Ref<ZVUIBase>> cells_;
};

}  // namespace Zelvan
