#include "features/bag/reforge/ZV_UIChangeAttackItem.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/ParticleSystem.h"
#include "engine/platform/Log.h"
#include "engine/text/Label.h"
#include "features/bag/BagPanels.h"
#include "features/bag/PieceIcon.h"
#include "features/bag/reforge/ZV_UIConvertItem.h"
#include "features/bag/reforge/ZV_UIConvertableItem.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "game/ItemRules.h"
#include "game/bag/RoleList.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Role.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Touched { sourceTouched = 10, targetTouched, confirmTouched };
enum Result { noRoom = 18, reforged = 49, noStone = 53 };
constexpr char sheet[] = "ui_changeattackitem_common";
constexpr int slotOrder = 100, sparksOrder = 200;
constexpr float slotSize = 80, arrowRise = 14, hintY = 20;
constexpr unsigned char faded = 80, opaque = 255;
constexpr float glowSeconds = 3.5f, flightSeconds = 2, arrivalSeconds = 1;

bool canReforge(int itemId) {
    const int place = slotOfType(numOf(itemRow(itemId), "type_id"));
    return place == slot::weapon || place == slot::soulVessel;
}

ParticleSystem* addSparks(const char* file, float scale, const Node* slot) {
    ParticleSystem* sparks =
        place(ParticleSystem::fromFile(file), center, slot->getX(), slot->getY(), slot->getParent(), sparksOrder);
    if (sparks) sparks->setScale(scale);
    return sparks;
}
}  // namespace

void ZV_UIChangeAttackItem::config() {
    ZVWindows::config();
    setConstants({{"item_delta_x", 160}, {"item_delta_y", 12}, {"label_delta_y", 120}, {"offset", 2}});
    setConstants({{"confirmConvert_btn_y", -34}, {"equip_des_delta", -120}});
}

void ZV_UIChangeAttackItem::setDialogInfo(ZV_DLG_INFO* info) {
    stoneId_ = numOf(info->getAppendData(), "player_item_id");
}

// The face

void ZV_UIChangeAttackItem::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "神兵重铸.png");
    plane_ = placeInMiddle(ZVContentPlaneBase::object(), this);
    plane_->setBackground("ui_changeattackitem_hd", "神兵重铸框.png");

    const float middle = plane_->getWidth() / 2, aside = getFloatConfig("item_delta_x");
    place(picture(sheet, "转换形状.png"), center, middle, plane_->getHeight() / 2 + arrowRise, plane_);
    sourceSlot_ = addSlot("转换物品.png", -aside, 0, sourceTouched);
    targetSlot_ = addSlot("可转物品.png", aside, getFloatConfig("offset"), targetTouched);
    confirm_ = place(pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, confirmTouched),
                     center, middle, getFloatConfig("confirmConvert_btn_y"), plane_);
    confirm_->setString("确认转换", 21);
    hint_ = place(label("点击选择要转换和被转换物品类型", 21, {150, 110, 60}), center, middle, hintY, plane_);
    scalePanel(this);
}

void ZV_UIChangeAttackItem::appearDidFinish() {
    Module_Item::_instance()->sendGet_player_pack_item_list();
    requestRoleList();
    if (source_) Module_Item::_instance()->sendChange_attack_info(box(source_->getPlayerItemId()));
}

ZV_UIChangeAttackItem::Slot ZV_UIChangeAttackItem::addSlot(const char* caption, float aside, float offset, int tag) {
    const Point middle(plane_->getWidth() / 2 + aside, plane_->getHeight() / 2);
    place(picture(sheet, caption), center, middle.x, middle.y + getFloatConfig("label_delta_y"), plane_);

    const Point at = middle + Point(offset, getFloatConfig("item_delta_y"));
    Slot slot;
    slot.button = place(blankButton({slotSize, slotSize}, this, tag), center, at.x, at.y, plane_, slotOrder);
    slot.icon = place(ZVUIBase::object(), center, slotSize / 2, slotSize / 2, slot.button);
    slot.text = place(ZV_UITextSprite::object(), center, at.x, at.y + getFloatConfig("equip_des_delta"), plane_);
    slot.text->setAlignment(ZV_UITextSprite::centre);
    return slot;
}

void ZV_UIChangeAttackItem::Slot::show(const AttackItemInfo* weapon) const {
    icon->setVisible(weapon);
    text->setVisible(weapon);
    if (!weapon) return;
    showPieceIcon(icon, itemRow(weapon->getItemId()));
    text->removeAllText();
    text->addText(weapon->getItemName() + "\n" + weapon->getItemLevel(), getItemColor(weapon->getItemQuality()));
    text->generate();
}

// Touches

void ZV_UIChangeAttackItem::ZVOnTouch(Object* data, int tag) {
    if (tag == sourceTouched) return convertItemFun();
    if (tag == targetTouched) return convertableItemFun();
    if (tag == confirmTouched) return confirmConvert();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIChangeAttackItem::convertItemFun() {
    pushPanel(panel::convertItem);
    fillPickers();
}

void ZV_UIChangeAttackItem::convertableItemFun() {
    if (!source_) return showHint("请先选择转换物品");
    pushPanel(panel::convertableItem);
    fillPickers();
}

void ZV_UIChangeAttackItem::fillPickers() {
    Sources all = inBag_;
    for (const Wearer& wearer : wearers_) all.insert(all.end(), wearer.weapons.begin(), wearer.weapons.end());
    takeOverSource(all);
    if (auto* picker = openPanel<ZV_UIConvertItem>(panel::convertItem)) picker->updateSourceAttackItems(all);
    if (auto* picker = openPanel<ZV_UIConvertableItem>(panel::convertableItem); picker && source_)
        picker->updateTargetItems(source_->getTargetItems());
}

// A reforging whose answer was lost has made another weapon of the chosen one.
void ZV_UIChangeAttackItem::takeOverSource(const Sources& all) {
    if (!source_ || stage_ != Stage::choosing) return;
    const auto found = std::ranges::find(all, source_->getPlayerItemId(),
                                         [](const auto& weapon) { return weapon->getPlayerItemId(); });
    if (found != all.end() && (*found)->getItemId() != source_->getItemId()) setSource(found->get());
}

void ZV_UIChangeAttackItem::onSourceItemChanged(SourceAttackItemInfo* weapon) {
    setSource(weapon);
    closePanel(panel::convertItem);
}

void ZV_UIChangeAttackItem::setSource(SourceAttackItemInfo* weapon) {
    source_ = weapon;
    target_ = nullptr;
    sourceSlot_.show(weapon);
    targetSlot_.show(nullptr);
    Module_Item::_instance()->sendChange_attack_info(box(weapon->getPlayerItemId()));
}

void ZV_UIChangeAttackItem::onTargetItemChanged(AttackItemInfo* weapon) {
    if (!itemRow(weapon->getItemId())) return;
    target_ = weapon;
    targetSlot_.show(weapon);
    targetSlot_.icon->setOpacity(faded);
    closePanel(panel::convertableItem);
}

void ZV_UIChangeAttackItem::confirmConvert() {
    if (stage_ == Stage::done) return closePanelAround(this);
    if (stage_ != Stage::choosing) return;
    if (!source_ || !target_) return showHint("请先选择转换物品与可转物品");
    if (stoneId_ == 0) return log("无效神兵重铸id");
    if (Module_Item::_instance()->sendChange_attack_item(box(source_->getPlayerItemId()), box(stoneId_),
                                                         box(target_->getItemId())))
        noteWithRequest("wearer", box(source_->getWearerId()));
}

// Replies. The lists also come when the bag has asked for them, so each takes the place of the one before. A quick
// player has opened a picker before they are there.

void ZV_UIChangeAttackItem::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::item::get_player_pack_item_list_changeAttackItem) inBag_ = processPackItemList(reply, nullptr);
    if (tag == reply::role::get_role_list_changeAttackItem) async_handle_roles(reply);
    if (tag == reply::item::get_role_equip_list_changeAttackItem) async_handle_worn(reply);
    if (tag == reply::item::change_attack_info) async_handle_targets(reply);
    if (tag == reply::item::change_attack_item) return async_handle_result(reply);
    fillPickers();
}

ZV_UIChangeAttackItem::Sources ZV_UIChangeAttackItem::processPackItemList(Dictionary* list, Dictionary* wearer) {
    Sources weapons;
    for (const Entry& entry : entriesOf(list)) {
        Dictionary* piece = dictOf(entry.value, "pack_item_info");
        if (canReforge(numOf(piece, "item_id"))) weapons.push_back(make<SourceAttackItemInfo>(piece, wearer));
    }
    return weapons;
}

void ZV_UIChangeAttackItem::async_handle_roles(Dictionary* roles) {
    wearers_.clear();
    for (const Entry& role : entriesOf(roles)) {
        wearers_.push_back({dictOf(role.value), {}});
        Module_Item::_instance()->sendGet_role_equip_list(box(numOf(role.value, "player_role_id")));
    }
}

void ZV_UIChangeAttackItem::async_handle_worn(Dictionary* reply) {
    for (Wearer& wearer : wearers_)
        if (numOf(wearer.role.get(), "player_role_id") == numOf(asked(), "player_role_id"))
            wearer.weapons = processPackItemList(dictOf(reply, "role_equit_list"), wearer.role.get());
}

void ZV_UIChangeAttackItem::async_handle_targets(Dictionary* reply) {
    if (!source_ || !isAbout("player_attack_item_id", source_->getPlayerItemId())) return;
    SourceAttackItemInfo::Targets targets;
    for (const Entry& entry : entriesOf(dictOf(reply, "change_item_list"))) {
        Dictionary* item = dictOf(entry.value, "new_item_info");
        targets.push_back(make<AttackItemInfo>(numOf(item, "item_id"), numOf(item, "item_lv")));
    }
    source_->setTargetItems(std::move(targets));
}

void ZV_UIChangeAttackItem::async_handle_result(Dictionary* reply) {
    if (showResult(reply, {{noRoom, "没有格子容纳物品"}, {noStone, "物品不足"}}) != reforged) return;
    if (auto* bag = ZV_UIRoleBag::current()) {
        bag->backpack_grid_update(dictOf(reply, "changed_grids_list"));
        if (const int wearer = numOf(asked(), "wearer")) {
            bag->add_delay_refresh_eq(wearer);  // he may be another than the one on show
            requestRoleList();                  // it changes his figures
        }
    }
    if (!isRunning()) return;
    stage_ = Stage::reforged;
    for (const Slot& slot : {sourceSlot_, targetSlot_}) slot.button->setEnableTouch(false);
    showItemChangedSpecialEffect();
}

// The old weapon glows, flies over as sparks, and the new one stands there.

void ZV_UIChangeAttackItem::showItemChangedSpecialEffect() {
    addSparks("particle_start.plist", 1, sourceSlot_.button);
    after(this, glowSeconds, [this] { flyToTarget(); });
}

void ZV_UIChangeAttackItem::flyToTarget() {
    sourceSlot_.show(nullptr);
    ParticleSystem* sparks = addSparks("particle_move.plist", 0.55f, sourceSlot_.button);
    if (sparks) sparks->run(MoveTo::create(flightSeconds, targetSlot_.button->getPosition()));
    after(this, flightSeconds, [this, sparks] {
        if (sparks) sparks->removeFromParent();
        arrive();
    });
}

void ZV_UIChangeAttackItem::arrive() {
    targetSlot_.icon->setOpacity(opaque);
    addSparks("particle_end.plist", 0.7f, targetSlot_.button);
    after(this, arrivalSeconds, [this] { finish(); });
}

void ZV_UIChangeAttackItem::finish() {
    stage_ = Stage::done;
    confirm_->setString("完成", 21);
    hint_->setString("重铸成功");
}

}  // namespace Zelvan
