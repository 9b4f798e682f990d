#include "battle/results/ZV_UICollectWindows.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Mission.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"

namespace Zelvan {

ZV_UICollectWindows::ZV_UICollectWindows() {
    setCloseOnOutsideTouch(true);
}

void ZV_UICollectWindows::config() {
    ZVWindows::config();
    setConstants({{"close_w", 0},
                  {"close_h", 0},
                  {"collect_y", 50},
                  {"cell_w", 198},
                  {"cell_h", 75},
                  {"cell_y", 321},
                  {"cell_y_inc", 84},
                  {"text_w", 100},
                  {"text_x", 88}});
}

void ZV_UICollectWindows::loadUIFace() {
    setBackground("ui_mission_collect", "副本_物品拾取_背景.png");
    const float middle = getContentSize().width / 2;
    place(bigButton("全部拾取", this, 0), center, middle, getFloatConfig("collect_y"), this)->setCloses();

    float y = getFloatConfig("cell_y");
    for (ZVButton*& cell : cells_) {
        cell =
            place(blankButton({getFloatConfig("cell_w"), getFloatConfig("cell_h")}, this, 0), center, middle, y, this);
        cell->setCloses();
        y -= getFloatConfig("cell_y_inc");
    }
    scalePanel(this);
}

void ZV_UICollectWindows::setCoinCell(int index, int coins) {
    build_cell(index, "item_铜钱", "铜钱", white, coins);
}

void ZV_UICollectWindows::setIngotCell(int index, int ingots) {
    build_cell(index, "item_元宝", "元宝", yellow, ingots);
}

void ZV_UICollectWindows::setItemCell(int index, int itemId, int number) {
    if (const ZVGoodsInfo* item = ZVGoodsConfig::getInfoByItemId(itemId))
        build_cell(index, item->getPlistPath(), item->getName(), ZVGoodsConfig::itemColorByQuality(item->getQuality()),
                   number);
    else if (ZVButton* cell = itemAt(cells_, index))
        cell->removeAllChildren();
}

void ZV_UICollectWindows::build_cell(int index, const std::string& iconSheet, const std::string& name,
                                     const Color3& colour, int count) {
    ZVButton* cell = itemAt(cells_, index);
    if (!cell) return;
    cell->removeAllChildren();
    const float middle = cell->getContentSize().height / 2;

    auto* frame = place(picture("ui_common", "副本_物品拾取框.png"), centerLeft, 0, middle, cell);
    place(picture(iconSheet, onlyFrameOf(iconSheet)), center, frame->getWidth() / 2, frame->getHeight() / 2, frame)
        ->setScale(itemIconScale());

    auto* text = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("text_x"), middle, cell);
    text->setFixedWidth(getFloatConfig("text_w"));
    text->addText(name + "\n", colour);
    text->addText(formatText("x %d", count));
    text->generate();
}

std::function<void()> ZV_UICollectWindows::stepAfterClosing() {
    return [] {
        Module_Mission::_instance()->sendPickup_award();
        if (auto* dungeon = sceneOf<ZVScene_InstanceDungeon>()) dungeon->exitInstanceDungeon();
    };
}

}  // namespace Zelvan
