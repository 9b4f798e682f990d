#include "features/bag/window/ZV_UIRoleBagLeftContentTemplate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UILink.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bag/BagPanels.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "game/ItemRules.h"
#include "game/RolePictures.h"
#include "game/bag/PackList.h"
#include "game/items/ItemTypes.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
using Page = ZV_UIRoleBagLeftContentTemplate;

enum { slotTouched = 1, inheritTouched = 10, upgradeTouched };
constexpr int markPriority = -127;  // before the drag and the cell's own button
constexpr int slotsPerColumn = 3, linesPerRow = 2;
constexpr int slotOrder[] = {slot::soulVessel, slot::weapon, slot::amulet, slot::helmet, slot::clothes, slot::shoes};
}  // namespace

ZV_UIRoleBagLeftContentTemplate::~ZV_UIRoleBagLeftContentTemplate() = default;

void ZV_UIRoleBagLeftContentTemplate::config() {
    ZVContentPlaneBase::config();
    setConstants({{"eqicon_center_x_android", 39}, {"eqicon_center_y_android", 382.4f}, {"grid_wh", 65}});
    setConstants({{"eqicon_delta_x", 276}, {"eqicon_delta_y", 96}, {"stunt_tip_w", 250}});
    setConstants({{"expbar_width", 346}, {"expbar_height", 20}, {"expbar_x", 4}, {"expbar_y", 108}});
    setConstants({{"info_center_x", 10}, {"info_center_y", 90}, {"info_delta_x", 188}, {"info_delta_y", 32}});
    setConstants({{"role_x", 180}, {"role_y", 170}, {"name_y", 424}, {"lv_y", 400}});
}

// The face, without a role

void ZV_UIRoleBagLeftContentTemplate::loadUIFace() {
    setBackground("ui_rolebag_bg", "人物界面.png");
    setAnchorPoint(bottomLeft);
    const Point first(getFloatConfig("eqicon_center_x_android"), getFloatConfig("eqicon_center_y_android"));
    const Point step(getFloatConfig("eqicon_delta_x"), -getFloatConfig("eqicon_delta_y"));
    for (int i = 0; const int position : slotOrder)
        addSlot(position, gridPlace(i++, slotsPerColumn, first, step, GridOrder::ColumnFirst));
    addExperienceBar();
    addLines();
}

void ZV_UIRoleBagLeftContentTemplate::addSlot(int position, const Point& middle) {
    if (position == slot::weapon) weaponGround_ = place(ZVUIBase::object(), center, middle.x, middle.y, this);

    const float size = getFloatConfig("grid_wh");
    ItemCell* cell = ItemCell::easyDragDrop(dragKind::equipment, dragKind::bag, &Page::roleEQDragDropHandler);
    cell->setTag(position);
    cell->setStaticData(box(short(position)), "position_id");
    cell->bindSwapOBJDataHandler(&Page::changeEQGride);
    addItemCell(cell, middle, size, this, slotTouched);

    ZVButton* mark = pictureButton("ui_rolebag_common", "快速强化.png", this, upgradeTouched, box(position));
    mark->setSwallowsTouches(true);
    mark->changeTouchPriority(markPriority);
    mark->setVisible(false);
    slots_[position] = {cell, place(mark, {0.7f, 0.3f}, size, 0, cell)};
}

void ZV_UIRoleBagLeftContentTemplate::addExperienceBar() {
    const Size size(getFloatConfig("expbar_width"), getFloatConfig("expbar_height"));
    const float x = getFloatConfig("expbar_x"), y = getFloatConfig("expbar_y");
    experienceBar_ = place(ZVProgressBar::getGreenProgressBar(), bottomLeft, x, y, this);
    experienceBar_->setContentSize(size);
    experienceBar_->setProgress(0);
    experience_ = place(label(""), center, x + size.width / 2, y + size.height / 2, this);
}

void ZV_UIRoleBagLeftContentTemplate::addLines() {
    const Point first(getFloatConfig("info_center_x"), getFloatConfig("info_center_y"));
    const Point step(getFloatConfig("info_delta_x"), -getFloatConfig("info_delta_y"));
    for (int line = 0; line < roleLines; ++line) {
        const Point at = gridPlace(line, linesPerRow, first, step);
        const std::string blank = getRoleInfoString(LeftContentInfoTag_(line), "");
        lines_[line] = place(textLink(blank, white, [this] { event_stunt(); }), topLeft, at.x, at.y, this);
        lines_[line]->setEnableTouch(false);
    }
}

// The role

int ZV_UIRoleBagLeftContentTemplate::roleId() const {
    return numOf(role_.get(), "player_role_id");
}

bool ZV_UIRoleBagLeftContentTemplate::isMainRole() const {
    return roleId() == worldNum(key::main_player_role_id);
}

void ZV_UIRoleBagLeftContentTemplate::showRole(Dictionary* role) {
    const bool isFirst = !std::exchange(role_, role);
    if (!hasEquipment_) Module_Item::_instance()->sendGet_role_equip_list(box(roleId()));
    if (isFirst) setRoleStyle();
    showRecord();
}

// Whose page it is.
void ZV_UIRoleBagLeftContentTemplate::setRoleStyle() {
    Dictionary* role = role_.get();
    const float x = getFloatConfig("role_x"), y = getFloatConfig("role_y");
    weaponGround_->set_frame("ui_rolebag", getEqBgIconWithJobId(numOf(role, "job_id")));
    if (!isMainRole() && !roleRow(numOf(role, "role_id"))) {
        place(picture("ui_common", "人物等待.png"), center, x, 1.5f * y, this);
        return;
    }

    level_ = place(label(""), bottomCenter, x, getFloatConfig("lv_y"), this);
    place(label(textOf(role, "role_name")), bottomCenter, x, getFloatConfig("name_y"), this);
    figure_ = roleFigure(roleId(), numOf(role, "role_id"));
    if (figure_) place(figure_, figure_->getAnchorPoint(), x, y, this);
    if (!isMainRole() && isFunctionOpen(function::inheritance))
        inheritButton_ = placeAt(smallButton("传承", this, inheritTouched), center, "role", this);
    lines_[tacticLine]->setFontColor(green, 0);
    lines_[tacticLine]->setUnderline(true, 0);
    lines_[tacticLine]->setEnableTouch(true);
}

void ZV_UIRoleBagLeftContentTemplate::showRecord() {
    if (!level_) return;
    Dictionary* role = role_.get();
    level_->setString(formatText("等级 %d级", numOf(role, "level")));
    showExperience();
    showLine(jobLine, textOf(role, "job_name"));
    showLine(healthLine, textOf(role, "health"));
    showLine(tacticLine, textOf(role, "stunt_type"));
    const Size size = lines_[tacticLine]->getContentSize();
    lines_[tacticLine]->setTouchArea({-size.width / 2, -size.height / 2, 2 * size.width, 2 * size.height});
    showLine(forceLine, std::to_string(numOf<long long>(role, "strength")));
    showLine(stuntLine, std::to_string(numOf<long long>(role, "agile")));
    showLine(magicLine, std::to_string(numOf<long long>(role, "intellect")));

    if (!inheritButton_ || textOf(role, "trans_to").empty()) return;
    inheritButton_->setFrame("ui_inherit", "已传承.png");
    inheritButton_->setString("", 21);
}

// At the highest level there is no maximum.
void ZV_UIRoleBagLeftContentTemplate::showExperience() {
    int most = numOf(role_.get(), "max_experience"), gained = numOf(role_.get(), "role_experience");
    if (most < 1) gained = most = 100;
    experience_->setString(formatText("%d/%d", gained, most));
    experienceBar_->setProgress(shareOf(gained, most));
}

void ZV_UIRoleBagLeftContentTemplate::showLine(LeftContentInfoTag_ line, const std::string& value) {
    lines_[line]->setText(getRoleInfoString(line, value), 0);
    lines_[line]->generate();
}

// What he wears

ItemCell* ZV_UIRoleBagLeftContentTemplate::getRoleEqGridWithPosition(int position) const {
    const auto found = slots_.find(position);
    return found == slots_.end() ? nullptr : found->second.cell;
}

bool ZV_UIRoleBagLeftContentTemplate::checkEqWearCondition(Dictionary* row, int position) const {
    return canWear(row, position, numOf(role_.get(), "job_id"), numOf(role_.get(), "level"));
}

void ZV_UIRoleBagLeftContentTemplate::setRoleEq(Dictionary* worn, bool force) {
    if (!role_ || (std::exchange(hasEquipment_, true) && !force)) return;
    for (const auto& [position, slot] : slots_) emptyCell(slot.cell);
    for (Dictionary* item : packItemsOf(worn)) showItem(getRoleEqGridWithPosition(numOf(item, "grid_id")), item);
    refreshUpgradeEquipStatus();
    if (force && figure_) showClothes(numOf(rowIn(getRoleEqGridWithPosition(slot::clothes)), "id"));
}

Dictionary* ZV_UIRoleBagLeftContentTemplate::upgradeOf(const ItemCell* cell) const {
    const ZV_UIRoleBag* bag = ZV_UIRoleBag::current();
    if (!bag || !itemIn(cell)) return nullptr;
    return bag->getEQUpgradeInfoWithEQItemId(numOf(itemIn(cell), "item_id"), numOf(role_.get(), "level"));
}

void ZV_UIRoleBagLeftContentTemplate::refreshUpgradeEquipStatus() {
    for (const auto& [position, slot] : slots_) slot.upgradeMark->setVisible(upgradeOf(slot.cell));
}

// After every swap with a slot, also one that is undone.
void ZV_UIRoleBagLeftContentTemplate::changeEQGride(ItemCell* cell) {
    refreshUpgradeEquipStatus();
    requestPackListSoon(this);
    if (slotOf(cell) == slot::clothes && figure_) showClothes(numOf(rowIn(cell), "id"));
}

void ZV_UIRoleBagLeftContentTemplate::showClothes(int itemId) {
    if (ZVRoleSprite* inTown = isMainRole() ? mainRole() : nullptr) {
        inTown->setAppearance(itemId);
        inTown->showNewLook();
        figure_->setRoleSign(inTown->getRoleSign());
    }
    figure_->setAppearance(itemId);
    figure_->setStand(figure_->getRunningDir());
}

// Touches

void ZV_UIRoleBagLeftContentTemplate::ZVOnTouch(Object* data, int tag) {
    if (tag == slotTouched) onTouchShowTip(static_cast<ItemCell*>(data));
    if (tag == inheritTouched) onTouchInherit();
    if (tag == upgradeTouched) onEQUpgradeWithReel(getRoleEqGridWithPosition(numOf(data)));
}

void ZV_UIRoleBagLeftContentTemplate::ZVOnDbTouch(Object* data, int tag) {
    if (tag == slotTouched) onDBRemoveEqTouch(static_cast<ItemCell*>(data));
}

void ZV_UIRoleBagLeftContentTemplate::onTouchShowTip(ItemCell* cell) {
    showItemTip(cell, record({{"eq_position", box(slotOf(cell))},
                              {"is_wear", box(true)},
                              {"player_role_job_id", box(numOf(role_.get(), "job_id"))}}));
}

void ZV_UIRoleBagLeftContentTemplate::onDBRemoveEqTouch(ItemCell* cell) {
    ZV_UIRoleBag* bag = ZV_UIRoleBag::current();
    if (bag && rowIn(cell)) bag->takeOff(roleId(), cell, nullptr);
}

void ZV_UIRoleBagLeftContentTemplate::doRemovePlayerRoleEQ(int position) {
    ZV_UIRoleBag* bag = ZV_UIRoleBag::current();
    ItemCell* cell = getRoleEqGridWithPosition(position);
    if (bag && holdsItemOfTip(cell)) bag->takeOff(roleId(), cell, nullptr);
}

// What lies in the grid is worn in its place.
void ZV_UIRoleBagLeftContentTemplate::roleEQDragDropHandler(ZVDataObject* drag) {
    ZV_UIRoleBag* bag = ZV_UIRoleBag::current();
    auto* source = dynamic_cast<ItemCell*>(drag->getCurDragSourceNode());
    auto* target = dynamic_cast<ItemCell*>(drag->getCurDropTargetNode());
    if (!drag->getAccept() || !bag || !itemIn(source) || !target || target->getSourceTag() != dragKind::bag) return;
    if (isOut("item.classify_pack")) return;  // the grid is about to hold something else
    if (rowIn(target) && !checkEqWearCondition(rowIn(target), slotOf(source))) return showHint("无法卸下装备");
    bag->takeOff(roleId(), source, target);
}

void ZV_UIRoleBagLeftContentTemplate::onEQUpgradeWithReel(const ItemCell* cell) {
    Dictionary *reel = upgradeOf(cell), *worn = itemIn(cell);
    if (!reel) return;
    pushPanel(panel::itemFactureReel,
              ZV_DLG_INFO::with(record({{"reel_id", box(numOf(reel, "item_id"))},
                                        {"reel_type_id", box(itemType::equipmentReel)},
                                        {"player_reel_item_id", box(numOf(reel, "player_item_id"))},
                                        {"player_eq_item_id", box(numOf(worn, "player_item_id"))},
                                        {"need_eq_item_id", box(numOf(worn, "item_id"))},
                                        {"player_role_job_id", box(numOf(role_.get(), "job_id"))}})));
}

void ZV_UIRoleBagLeftContentTemplate::onTouchInherit() {
    const std::string heir = textOf(role_.get(), "trans_to");
    if (!heir.empty()) return showHint(formatText("已传承给%s", escapeMarkup(heir).c_str()), successIcon);
    pushPanel(panel::inherit, ZV_DLG_INFO::with(box(roleId())));
}

void ZV_UIRoleBagLeftContentTemplate::event_stunt() {
    const std::string text = formatText("<c:G>%s</c>\n%s", textOf(role_.get(), "stunt_type").c_str(),
                                        textOf(role_.get(), "stunt_discript").c_str());
    showTextTip(lines_[tacticLine], {TipDir_Up, TipDir_Right}, text, getFloatConfig("stunt_tip_w"));
}

}  // namespace Zelvan
