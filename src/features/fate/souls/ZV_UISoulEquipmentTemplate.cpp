#include "features/fate/souls/ZV_UISoulEquipmentTemplate.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/ScaleTo.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/ZV_UISoulPlane.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr int socketsPerColumn = 3, bareWeapon = 0, fadingTag = -1;
constexpr float titleWidth = 300;
constexpr float arrivalScale = 1.5f, fadeInSeconds = 1, shrinkSeconds = 1.2f, fadeOutSeconds = 0.2f;
}  // namespace

void ZV_UISoulEquipmentTemplate::config() {
    ZVContentPlaneBase::config();
    setConstants({{"width", 440}, {"height", 430}, {"soul_item_w", 78}, {"soul_item_h", 78}});
    setConstants({{"soul_item_x", 52}, {"soul_item_y", 345}, {"soul_item_delta_x", 332}, {"soul_item_delta_y", 126}});
}

void ZV_UISoulEquipmentTemplate::loadUIFace() {
    const Size face = getContentSize();
    place(picture("ui_soulcommon", "六个孔.png"), center, face.width / 2, face.height / 2, this);
    title_ = place(ZV_UITextSprite::object(), topCenter, face.width / 2, face.height, this);
    title_->setFixedWidth(titleWidth);
    title_->setAlignment(ZV_UITextSprite::centre);
    pictures_ = place(ZVUIBase::object(), center, face.width / 2, face.height / 2, this);
    pictures_->setContentSize(face);

    const Point first(getFloatConfig("soul_item_x"), getFloatConfig("soul_item_y"));
    const Point step(getFloatConfig("soul_item_delta_x"), -getFloatConfig("soul_item_delta_y"));
    for (int i = 0; SoulCell * &cell : sockets_) {
        cell = autoreleased(new SoulCell(dragKind::soulSlot, i + 1, &ZV_UISoulEquipmentTemplate::dragDropHandler));
        cell->bindSwapOBJDataHandler(&ZV_UISoulEquipmentTemplate::swapOBJDataHandler);
        cell->addTo(this, gridPlace(i++, socketsPerColumn, first, step, GridOrder::ColumnFirst),
                    {getFloatConfig("soul_item_w"), getFloatConfig("soul_item_h")});
        watch(key::tower_key, cell, [cell](int towerKey) {
            const int number = cell->getTag();
            cell->setEmptyPicture(number <= towerKey ? formatText("灵件bg_icon%d.png", number) : "封字.png");
        });
    }
}

SoulCell* ZV_UISoulEquipmentTemplate::socket(int number) const {
    return itemAt(sockets_, number - 1LL);
}

// The weapon

void ZV_UISoulEquipmentTemplate::showRole(Dictionary* role) {
    job_ = numOf(role, "job_id");
    title_->removeAllText();
    title_->addText(textOf(role, "role_name"));
    title_->generate();
}

void ZV_UISoulEquipmentTemplate::showWeapon(Dictionary* reply) {
    forgetWeapon();
    isTold_ = true;
    weapon_ = numOf(reply, "player_item_id");
    const int itemId = numOf(reply, "item_id");
    if (itemId == 0) return;
    Dictionary* item = itemRow(itemId);
    title_->addText(textOf(item, "name"), ZVCommonFunctions::itemNameColorByQuality(numOf(item, "quality"), 0));
    title_->generate();
    Dictionary* souls = dictOf(reply, "player_soul");
    for (SoulCell* cell : sockets_) {
        Dictionary* soul = dictOf(dictOf(souls, std::to_string(cell->getTag() - 1)), "player_soul");
        cell->setSoul(numOf(soul, "id") > 0 ? soul : nullptr);
    }
    refreshPictures(false);
}

void ZV_UISoulEquipmentTemplate::forgetWeapon() {
    isTold_ = false;
    weapon_ = 0;
    pictures_->removeAllChildren();
    for (SoulCell* cell : sockets_) cell->setSoul(nullptr);
}

// The pictures of the second column take the place of those of the first.
bool ZV_UISoulEquipmentTemplate::hasPicture(int position) const {
    if (position == bareWeapon) return true;
    const SoulCell* beside = position <= socketsPerColumn ? socket(position + socketsPerColumn) : nullptr;
    return socket(position)->kind() && !(beside && beside->kind());
}

void ZV_UISoulEquipmentTemplate::refreshPictures(bool animate) {
    for (int position = bareWeapon; position <= weaponSockets; ++position)
        if (hasPicture(position))
            setItemResourceByPosition(position, animate);
        else
            removeItemResourceByPosition(position);
}

void ZV_UISoulEquipmentTemplate::setItemResourceByPosition(int position, bool animate) {
    const auto [sheet, frame] = weaponPicture(job_, position);
    if (sheet.empty() || pictures_->childByTag(position)) return;
    ZVUIBase* layer = ZVUIBase::createWithSpriteFrame(sheetFrame(sheet, frame));
    if (!layer) return;
    const Size face = getContentSize();
    place(layer, center, face.width / 2, face.height / 2, pictures_, position)->setTag(position);
    if (!animate) return;
    layer->setScale(arrivalScale);
    layer->run(FadeIn::create(fadeInSeconds));
    layer->run(ScaleTo::create(shrinkSeconds, 1));
}

// Its position is free at once: a refusal may bring the soul back while the picture still fades.
void ZV_UISoulEquipmentTemplate::removeItemResourceByPosition(int position) {
    Node* layer = pictures_->childByTag(position);
    if (!layer) return;
    layer->setTag(fadingTag);
    layer->stopAllActions();
    layer->run(FadeOut::create(fadeOutSeconds));
    after(layer, fadeOutSeconds, [layer] { layer->removeFromParent(); });
}

void ZV_UISoulEquipmentTemplate::swapOBJDataHandler(ZV_UIEasyDragDrop* cell) {
    socket(cell->getTag())->redraw();
    refreshPictures(true);
}

// Touches

void ZV_UISoulEquipmentTemplate::ZVOnTouch(Object* data, int tag) {
    if (tag == SoulCell::touched) static_cast<SoulCell*>(data)->showTipWindows();
}

void ZV_UISoulEquipmentTemplate::ZVOnDbTouch(Object* data, int tag) {
    if (tag == SoulCell::touched) onDBTouchSoul(static_cast<SoulCell*>(data));
}

void ZV_UISoulEquipmentTemplate::onDBTouchSoul(SoulCell* socket) {
    if (const ZV_UISoulPlane* souls = ZV_UISoulPlane::current()) doRemoveSoul(socket, souls->cellForRemoved());
}

void ZV_UISoulEquipmentTemplate::dragDropHandler(ZVDataObject* drag) {
    auto* target = dynamic_cast<SoulCell*>(drag->getCurDropTargetNode());
    if (!drag->getAccept() || !target || target->isSocket()) return;
    doRemoveSoul(dynamic_cast<SoulCell*>(drag->getCurDragSourceNode()), target);
}

void ZV_UISoulEquipmentTemplate::doRemoveSoul(SoulCell* socket, SoulCell* packCell) {
    ZV_UISoulPlane* souls = ZV_UISoulPlane::current();
    if (souls && socket && weapon_ != 0) souls->moveSoul(socket, packCell, weapon_);
}

}  // namespace Zelvan
