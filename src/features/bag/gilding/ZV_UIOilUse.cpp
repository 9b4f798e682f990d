#include "features/bag/gilding/ZV_UIOilUse.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/FitColumn.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Animation.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/text/Label.h"
#include "features/bag/BagPanels.h"
#include "features/bag/PieceIcon.h"
#include "features/bag/gilding/ZV_UIOilUseGoods.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "game/GoldOil.h"
#include "game/bag/RoleList.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"
#include "protocol/Requests.h"
#include "scene/Effects.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
enum Touched { iconTouched = 10, startTouched };
enum TableRow { nameRow, levelRow, attributeRow };
constexpr int gilded = 49;
constexpr int nobody = -1;  // as a candidate's "role_id"
constexpr float effectSeconds = 3.3f, closeSeconds = 2.5f;
constexpr float frameWidth = 30;  // the window's, with the edge of the plate in it
constexpr char sheet[] = "ui_oil_use", effect[] = "特效_镀金.plist";

// A candidate has each field twice: as it is now, and behind "to_".
struct Growth {
    const char *title, *field;
};
constexpr Growth growths[] = {{"普通攻击", "item_attack_up"},        {"绝技攻击", "item_stunt_attack_up"},
                              {"法术攻击", "item_magic_attack_up"},  {"普通防御", "item_defense_up"},
                              {"绝技防御", "item_stunt_defense_up"}, {"法术防御", "item_magic_defense_up"},
                              {"生命上限", "item_health_up"}};

bool keysSortedByRoleId(Object* a, Object* b) {
    const int first = numOf(valueAt(a, "item_use_gold_oil/role_id")),
              second = numOf(valueAt(b, "item_use_gold_oil/role_id"));
    return first != nobody && (second == nobody || first < second);
}
}  // namespace

void ZV_UIOilUse::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 35}, {"goods_y", 470}, {"desc_y", 134}, {"start_y", 84}});
    setConstants({{"icon_x", 1}, {"icon_y", 370}, {"icon_sz", 65}});
    setConstants({{"text_y", 265}, {"text_y_off", 42}, {"text_x_0", 134}, {"text_x_1", 148}, {"text_x_2", 285}});
}

void ZV_UIOilUse::set_gold_oil(int goldOilId, int oilBagItemId) {
    oilLevel_ = GoldOil::oil_lv_by_id(goldOilId);
    oilBagItemId_ = oilBagItemId;
    oilId_ = goldOilId;
    askServer();
}

void ZV_UIOilUse::askServer() {
    if (oilId_ != 0 && !gilded_) Module_Item::_instance()->sendCan_use_gold_info(box(oilId_));
}

// The face

void ZV_UIOilUse::loadUIFace() {
    setBackground("ui_windows_464_588", "windows_464_588.png");
    setTitle(sheet, "镀金_装备镀金.png");
    const float middle = getContentSize().width / 2, size = getFloatConfig("icon_sz");
    place(picture(sheet, "镀金_底图.png"), bottomCenter, middle, getFloatConfig("bg_y"), this);
    place(picture(sheet, "镀金_转换物品.png"), center, middle, getFloatConfig("goods_y"), this);
    slot_ = place(blankButton({size, size}, this, iconTouched), center, middle - getFloatConfig("icon_x"),
                  getFloatConfig("icon_y"), this);
    icon_ = place(ZVUIBase::object(), center, size / 2, size / 2, slot_);
    addTable();

    cost_ = place(label("镀金需要消耗：500万铜钱", 21, orange), center, middle, getFloatConfig("desc_y"), this);
    start_ = place(pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, startTouched),
                   center, middle, getFloatConfig("start_y"), this);
    start_->setString("开始镀金", 21);
    start_->setVisible(false);
    nothing_ = place(label("没有装备可以镀金", 21, orange), center, middle, start_->getY(), this);
    nothing_->setVisible(false);
    scalePanel(this);
}

void ZV_UIOilUse::addTable() {
    float y = getFloatConfig("text_y");
    for (auto& row : table_) {
        row = {place(label(""), centerRight, getFloatConfig("text_x_0"), y, this),
               place(label("", 21, yellow), centerLeft, getFloatConfig("text_x_1"), y, this),
               place(label("", 21, yellow), centerLeft, getFloatConfig("text_x_2"), y, this)};
        y -= getFloatConfig("text_y_off");
    }
}

void ZV_UIOilUse::setRow(int row, const std::string& title, const std::string& now, const std::string& then) {
    table_[row][0]->setString(title);
    table_[row][1]->setString(now);
    table_[row][2]->setString(then);
    const float firstX = getFloatConfig("text_x_1"), secondX = getFloatConfig("text_x_2");
    fitColumn(table_[row][1], secondX - firstX);
    fitColumn(table_[row][2], getContentSize().width - frameWidth - secondX);
}

void ZV_UIOilUse::refresh_info(Dictionary* candidate) {
    pieceId_ = numOf(candidate, "player_item_id");
    wearer_ = worldNum(key::playerRoleOfRole(numOf(candidate, "role_id")).c_str());
    Dictionary* item = itemRow(numOf(candidate, "item_id"));
    if (!item) return;

    const bool wasGilded = oilLevel_ >= 2;
    const std::string name = textOf(item, "name");
    const std::string level = ZVGoodsConfig::levelStringByLevel(numOf(candidate, "player_item_lv"));
    fitPieceIcon(icon_, item, wasGilded, getFloatConfig("icon_sz"));
    setRow(nameRow, "装备名称", wasGilded ? name + GoldOil::star_text_by_lv(oilLevel_ - 1) : name,
           name + GoldOil::star_text_by_lv(oilLevel_));
    setRow(levelRow, "强化等级", level, level);

    // There is one row for attributes; a further one takes that of the level.
    int row = attributeRow;
    for (const Growth& growth : growths) {
        const int now = numOf(candidate, growth.field), then = numOf(candidate, std::string("to_") + growth.field);
        if (now != 0 && then != 0)
            setRow(std::exchange(row, levelRow), growth.title, formatText("+%d", now), formatText("+%d", then));
    }
}

// Twice as large as the icon.
void ZV_UIOilUse::show_oil_use_effect() {
    const Animation* animation = ZVRoleHelper::_instance()->createAnimationWithPlistNew(effect, true);
    if (!animation || !animation->firstFrame()) return;
    const Size frame = animation->firstFrame()->getUntrimmedSize();
    ZVUIBase* stage = place(ZVUIBase::object(), center, slot_->getX(), slot_->getY(), this);
    stage->setContentSize(frame);
    fitNode(stage, 2 * slot_->getWidth(), 2 * slot_->getHeight());
    playOnce(stage, effect, {frame.width / 2, frame.height / 2}, effectSeconds);
}

// Touches

void ZV_UIOilUse::ZVOnTouch(Object* data, int tag) {
    if (tag == iconTouched) return event_icon();
    if (tag == startTouched) return event_start();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIOilUse::event_icon() {
    if (findPanel(panel::oilUseGoods)) return;
    pushPanel(panel::oilUseGoods);
    fillPicker();
}

// A quick player has opened it before the candidates are there.
void ZV_UIOilUse::fillPicker() {
    if (auto* picker = openPanel<ZV_UIOilUseGoods>(panel::oilUseGoods)) picker->set_data(candidates_, oilLevel_ - 1);
}

void ZV_UIOilUse::select_goods(Dictionary* candidate) {
    refresh_info(candidate);
    closePanel(panel::oilUseGoods);
}

void ZV_UIOilUse::event_start() {
    if (pieceId_ == 0 || oilBagItemId_ == 0) return showHint("请先选择要镀金的装备");
    if (Module_Item::_instance()->sendUse_gold_oil(box(pieceId_), box(oilBagItemId_)))
        noteWithRequest("wearer", box(wearer_));
}

// Replies

void ZV_UIOilUse::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::item::can_use_gold_info) async_handle_can_use_gold_info(reply);
    if (tag == reply::item::use_gold_oil) async_handle_use_gold_oil(reply);
}

void ZV_UIOilUse::async_handle_can_use_gold_info(Dictionary* reply) {
    if (!isAbout("gold_oil_id", oilId_)) return;
    candidates_.clear();
    for (const Entry& entry : sortedEntries(dictOf(reply, "player_can_use_gold_info"), keysSortedByRoleId))
        candidates_.emplace_back(dictOf(entry.value, "item_use_gold_oil"));
    start_->setVisible(!candidates_.empty());
    cost_->setVisible(!candidates_.empty());
    nothing_->setVisible(candidates_.empty());
    fillPicker();
}

void ZV_UIOilUse::async_handle_use_gold_oil(Dictionary* reply) {
    gilded_ =
        showResult(
            reply,
            {{18, "没有格子容纳物品"}, {53, "物品不足"}, {56, "境界点不足"}, {58, "镀金失败"}, {59, "铜钱不足"}}) ==
        gilded;
    if (!gilded_) return;
    updateBag(dictOf(reply, "changed_grids_list"));
    if (!isRunning()) return;
    for (ZVButton* button : {slot_, start_}) button->setEnableTouch(false);
    show_oil_use_effect();
    after(this, closeSeconds, [this] {
        showHint("镀金成功", successIcon);
        closePanelAround(this);
    });
}

void ZV_UIOilUse::updateBag(Dictionary* changedGrids) const {
    ZV_UIRoleBag* bag = ZV_UIRoleBag::current();
    if (!bag) return;
    bag->applyChangedGrids(changedGrids);
    const int wearer = numOf(asked(), "wearer");
    if (wearer <= 0) return;
    bag->add_delay_refresh_eq(wearer);
    bag->onRoleFlipEvent();
    requestRoleList();  // it makes him stronger
}

}  // namespace Zelvan
