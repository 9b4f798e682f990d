#include "features/farm/garden/ZV_UIFarmlandTypeDialog.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "core/Values.h"
#include "features/farm/FarmPanels.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "features/farm/garden/ZV_UIFarmlandContent.h"
#include "protocol/Module_Farm.h"

namespace Zelvan {

namespace {
constexpr int experienceTouched = 1, fortuneTouched = 2;
}

void ZV_UIFarmlandTypeDialog::config() {
    ZVWindows::config();
    setConstants({{"exp_x", 136}, {"exp_y", 134}, {"coin_x", 338}, {"coin_y", 134}});
}

void ZV_UIFarmlandTypeDialog::loadUIFace() {
    setBackground(gardenSheet, "药园_类型选择对话框.png");
    setTitle(gardenSheet, "药园_类型选择_标题.png");
    placeAt(pictureButton(gardenSheet, "药园_类型选择_经验树.png", "药园_类型选择_经验树_高亮.png", this,
                          experienceTouched, box<int>(experienceTree)),
            center, "exp", this);
    placeAt(pictureButton(gardenSheet, "药园_类型选择_发财树.png", "药园_类型选择_发财树_高亮.png", this,
                          fortuneTouched, box<int>(fortuneTree)),
            center, "coin", this);
    scalePanel(this);
}

void ZV_UIFarmlandTypeDialog::ZVOnTouch(Object* data, int tag) {
    if (tag == experienceTouched || tag == fortuneTouched) return event_select(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFarmlandTypeDialog::onCloseWindows(Object* data) {
    if (gardenLand()) gardenLand()->setIsBatchPlant(false);
    ZVWindows::onCloseWindows(data);
}

void ZV_UIFarmlandTypeDialog::event_select(int treeType) {
    if (treeType == fortuneTree && awaits(gardenLand(), reply::farm::buy_coin_tree_count_info)) return;
    if (treeType == fortuneTree && gardenDew() < 1) return showHint("仙露数量不足");
    closePanel(panel::farmlandTypeDialog);
    ZV_UIFarmlandContent::show_plant_dialog(treeType);
}

}  // namespace Zelvan
