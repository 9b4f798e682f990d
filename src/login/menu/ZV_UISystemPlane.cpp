#include "login/menu/ZV_UISystemPlane.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "login/menu/SystemMenuItems.h"
#include "login/menu/SystemTopBar.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_systemplane_common";
constexpr int cellTouched = 10, cellsInRow = 4, rows = 2;
constexpr float iconScale = 1.05f;
constexpr Point underIcon(0.5f, 5);  // the captions' anchor

class ZV_UISystemPlaneMainContent : public ZVContentPlaneBase {
public:
    void config() override {
        setConstants({{"cell_center_x", 116}, {"cell_center_delta_x", 222}});
        setConstants({{"cell_center_y", 406}, {"cell_center_delta_y", 241}});
        setConstants({{"cell_rec", 135}, {"cell_rec_highlight_x", 132}, {"cell_rec_highlight_y", 136}});
        setConstants({{"delta", 12}, {"label_delta_x", 14}, {"label_delta_y", 40}});
    }

    void loadUIFace() override {
        config();
        const std::vector<SettingItem> items = systemMenuItems();
        // Only two rows fit. With many buttons of a partner they get longer, and all of it smaller.
        const int inRow = std::max(cellsInRow, (int(items.size()) + rows - 1) / rows);
        const float middle = getHeight() / 2;
        auto* grid = place(ZVUIBase::object(), bottomLeft, 0, middle, this);
        grid->setScale(float(cellsInRow) / float(inRow));
        const Point first(getFloatConfig("cell_center_x"), getFloatConfig("cell_center_y") - middle);
        const Point step(getFloatConfig("cell_center_delta_x"), -getFloatConfig("cell_center_delta_y"));
        for (int i = 0; const SettingItem& item : items) addCell(item, gridPlace(i++, inRow, first, step), grid);
    }

    void ZVOnTouch(Object* data, int tag) override {
        if (tag == cellTouched) runSystemMenuItem(numOf(data));
    }

private:
    void addCell(const SettingItem& item, const Point& at, Node* grid) {
        const float shift = getFloatConfig("delta"), side = getFloatConfig("cell_rec");
        place(picture(sheet, "系统选项框.png"), center, at.x + shift, at.y + shift, grid);

        auto* icon = place(picture(item.imgPlist, item.imgFileName), center, at.x, at.y, grid);
        icon->setContentSize({side, side});
        icon->setScale(iconScale);

        auto* button = pictureButton(sheet, "系统选项高光.png", this, cellTouched, box(item.itemId));
        button->setContentSize({getFloatConfig("cell_rec_highlight_x"), getFloatConfig("cell_rec_highlight_y")});
        place(button, center, at.x, at.y, grid)->setScale(iconScale);

        place(label(item.text), underIcon, at.x + getFloatConfig("label_delta_x"),
              at.y + getFloatConfig("label_delta_y"), grid, 1);
    }
};
}  // namespace

ZV_UISystemPlane::ZV_UISystemPlane() : SystemScreen(autoreleased(new SystemTopBar("系统.png"))) {
    addArea(autoreleased(new ZV_UISystemPlaneMainContent));
}

}  // namespace Zelvan
