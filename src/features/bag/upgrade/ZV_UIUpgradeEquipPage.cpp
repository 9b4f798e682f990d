#include "features/bag/upgrade/ZV_UIUpgradeEquipPage.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "features/bag/PieceIcon.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int slotTouched = 0;
constexpr int slotsInRow = 3;
constexpr float levelWidth = 200, levelBelowName = 30;
constexpr Color3 grey(166, 166, 166);

struct SlotKind {
    const char *name, *placeholder;
    int itemType;
};
constexpr SlotKind slotKinds[] = {{"武器", "装备_武器.png", 2}, {"魂器", "装备_魂器.png", 3},
                                  {"头盔", "装备_头盔.png", 1}, {"衣服", "装备_衣服.png", 4},
                                  {"护符", "装备_护符.png", 5}, {"鞋子", "装备_鞋子.png", 6}};

int tag_by_type_id(int itemType) {
    for (int i = 0; i < std::ssize(slotKinds); ++i)
        if (slotKinds[i].itemType == itemType) return i;
    return 0;
}

void write(ZV_UITextSprite* sprite, const std::string& text, const Color3& color) {
    sprite->removeAllText();
    sprite->addText(text, color);
    sprite->generate();
}
}  // namespace

void ZV_UIUpgradeEquipPage::config() {
    setConstants({{"width", 464}, {"height", 390}, {"cell_icon_sz", 65}, {"cell_desc_s", -10}, {"select_s", 6}});
    setConstants({{"cell_x", 81}, {"cell_y", 342}, {"cell_x_off", 150}, {"cell_y_off", 200}});
}

void ZV_UIUpgradeEquipPage::loadUIFace() {
    while (slots_.size() < std::size(slotKinds)) addSlot();
    marker_ = place(picture("ui_upgradeplane_common", "当前强化.png"), topCenter, 0, 0, this);
    emptySlots();
}

void ZV_UIUpgradeEquipPage::addSlot() {
    const int index = int(slots_.size());
    const Point at = gridPlace(index, slotsInRow, {getFloatConfig("cell_x"), getFloatConfig("cell_y")},
                               {getFloatConfig("cell_x_off"), -getFloatConfig("cell_y_off")});
    Slot& slot = slots_.emplace_back();
    slot.button = place(pictureButton("ui_upgradeplane_common", "强化栏底框.png", this, slotTouched, box(index)),
                        center, at.x, at.y, this, 1);
    slot.button->setTag(index);

    const float middle = slot.button->getWidth() / 2;
    slot.icon = place(ZVUIBase::object(), center, middle, slot.button->getHeight() / 2, slot.button);

    const float below = getFloatConfig("cell_desc_s");
    slot.name = place(ZV_UITextSprite::object(), topCenter, middle, below, slot.button);
    slot.level = place(ZV_UITextSprite::object(), topCenter, middle, below - levelBelowName, slot.button);
    slot.level->setAlignment(ZV_UITextSprite::centre);
    slot.level->setFixedWidth(levelWidth);
}

void ZV_UIUpgradeEquipPage::emptySlots() {
    const float size = getFloatConfig("cell_icon_sz");
    for (int i = 0; Slot & slot : slots_) {
        const SlotKind& kind = slotKinds[i++];
        slot.piece = nullptr;
        slot.icon->set_frame("ui_menu", kind.placeholder);
        fitNode(slot.icon, size, size);
        write(slot.name, kind.name, grey);
        write(slot.level, "", white);
    }
    marker_->setVisible(false);
}

void ZV_UIUpgradeEquipPage::set_upgrade_item_info(Dictionary* piece) {
    Dictionary* item = itemRow(numOf(piece, "item_id"));
    if (!item) return;
    const int oil = numOf(piece, "gold_oil_id");
    Slot& slot = slots_[tag_by_type_id(numOf(item, "type_id"))];
    fitPieceIcon(slot.icon, item, oil != 0, getFloatConfig("cell_icon_sz"));
    write(slot.name, textOf(item, "name"), pieceColour(item, oil));
    write(slot.level, ZVGoodsConfig::levelStringByLevel(numOf(piece, "upgrade_level")), white);
    slot.piece = piece;
}

void ZV_UIUpgradeEquipPage::hilight_first_cell() {
    const auto first = std::ranges::find_if(slots_, [](const Slot& slot) { return bool(slot.piece); });
    event_cell(itemAt(slots_, selected_).piece ? selected_ : int(first - slots_.begin()));
}

void ZV_UIUpgradeEquipPage::ZVOnTouch(Object* data, int tag) {
    if (tag == slotTouched) event_cell(numOf(data));
}

void ZV_UIUpgradeEquipPage::event_cell(int index) {
    const Slot slot = itemAt(slots_, index);
    if (!slot.piece) return;
    selected_ = index;
    marker_->setPosition(slot.button->getX(),
                         slot.button->getY() + slot.button->getHeight() / 2 + getFloatConfig("select_s"));
    marker_->setVisible(true);
    if (ZVUIController* controller = openController())
        controller->asyncProcessDispatch(panel::upgradePlane, slot.piece.get(), pieceChosen);
}

void ZV_UIUpgradeEquipPage::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::item::get_equipment_list) async_handle_role_eq(reply);
}

void ZV_UIUpgradeEquipPage::async_handle_role_eq(Dictionary* reply) {
    emptySlots();
    for (const Entry& entry : entriesOf(dictOf(reply, "upgrade_equit_list")))
        set_upgrade_item_info(dictOf(entry.value, "upgrade_item_info"));
    hilight_first_cell();
}

}  // namespace Zelvan
