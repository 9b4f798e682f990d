#include "features/bag/training/ZV_UIElixirPlane.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/lists/ZVScroll.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/bag/BagPanels.h"
#include "features/bag/PieceIcon.h"
#include "features/bag/window/ItemUse.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "game/ZVCommonFunctions.h"
#include "game/items/ItemTypes.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Role.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
enum Touched { tabTouched, plusTouched };
constexpr Color3 brown(150, 110, 60);
constexpr const char* tabNames[] = {"武力丹", "绝技丹", "法术丹"};  // in the order of their item types
}  // namespace

void ZV_UIElixirPlane::config() {
    setConstants({{"tab_distance_x", 15}, {"tab_distance_y", 2}, {"tab_delta_x", 5}});
    setConstants({{"display_w", 480}, {"display_h", 457}, {"display_y", 5}, {"display_content_h", 575}});
    setConstants({{"item_icon_x", 52}, {"item_icon_y", 569.5f}, {"item_icon_sz", 55}, {"icon_delta_y", 82.5f}});
    setConstants({{"item_name_x", 100}, {"item_name_y", 556.5f}, {"name_delta_y", 83}});
    setConstants({{"progress_x", 98}, {"progress_y", 526.5f}, {"progress_delta_y", 83}});
    setConstants({{"progress_width", 346}, {"progress_height", 20}});
    setConstants({{"plus_sign_x", 450}, {"plus_sign_y", 529.5f}, {"plus_sign_delta_y", 83}});
}

// The face

void ZV_UIElixirPlane::loadUIFace() {
    setBackground("ui_bg_477_467", "背景_477_467.png");
    addTabs();

    ZVScroll* scroll = ZVScroll::object();
    scroll->setFlipV(true);
    scroll->setFlipMargin(0);
    scroll->setContentSize({getFloatConfig("display_w"), getFloatConfig("display_h")});
    place(scroll, bottomCenter, getContentSize().width / 2, getFloatConfig("display_y"), this);
    Node* page = scroll->addContentTemplate(panel::plain);
    for (int i = 0; i < elixir::grades; ++i) rows_[i] = addRow(i, page);
    scroll->refreshCurrentContentTemplateSize({getFloatConfig("display_w"), getFloatConfig("display_content_h")});
    scroll->gotoVTop(0);
    onTouchSetTabSel(0);
}

void ZV_UIElixirPlane::addTabs() {
    float x = getFloatConfig("tab_distance_x");
    const float y = getContentSize().height + getFloatConfig("tab_distance_y");
    for (const char* name : tabNames) {
        const Tab tab = {
            pictureButton("ui_rolebag_common", "丹药表单Tab.png", this, tabTouched, box(int(tabs_.size()))),
            pictureButton("ui_rolebag_common", "丹药表单TabSel.png", nullptr, 0)};
        for (ZVButton* look : {tab.normal, tab.selected}) place(look, bottomLeft, x, y, this)->setString(name, 21);
        tab.normal->getString()->setColor(brown);
        tab.selected->setEnableTouch(false);
        tabs_.push_back(tab);
        x += tab.normal->getWidth() + getFloatConfig("tab_delta_x");
    }
}

ZV_UIElixirPlane::Row ZV_UIElixirPlane::addRow(int index, Node* page) {
    const auto y = [&](const char* first, const char* delta) {
        return getFloatConfig(first) - float(index) * getFloatConfig(delta);
    };
    Row row;
    const float iconX = getFloatConfig("item_icon_x");
    const float iconY = y("item_icon_y", "icon_delta_y") - getFloatConfig("item_icon_sz") / 2;
    place(picture("ui_common2", "丹药_物品框底图.png"), center, iconX, iconY, page, -1);
    row.icon = place(ZVUIBase::object(), center, iconX, iconY, page);
    row.name = place(label(""), centerLeft, getFloatConfig("item_name_x"), y("item_name_y", "name_delta_y"), page);

    const Size bar(getFloatConfig("progress_width"), getFloatConfig("progress_height"));
    row.progress = place(ZVProgressBar::getGreenProgressBar(), centerLeft, getFloatConfig("progress_x"),
                         y("progress_y", "progress_delta_y"), page);
    row.progress->setContentSize(bar);
    place(picture("ui_common2", "丹药_经验条.png"), center, bar.width / 2, bar.height / 2, row.progress, -1);

    row.plus = place(pictureButton("ui_rolebag_common", "加号.png", this, plusTouched), center,
                     getFloatConfig("plus_sign_x"), y("plus_sign_y", "plus_sign_delta_y"), page);
    return row;
}

void ZV_UIElixirPlane::clearRow(const Row& row) {
    const float size = getFloatConfig("item_icon_sz");
    row.icon->set_frame("ui_common", "道具预览图.png");
    fitNode(row.icon, size, size);
    row.name->setString("");
    row.progress->setProgress(0);
    row.plus->setVisible(false);
}

void ZV_UIElixirPlane::setRecord(const Record& elixir) {
    const Row& row = rows_[elixir.grade - 1];
    const int most = elixir::mostUses(elixir.grade);
    fitPieceIcon(row.icon, itemRow(elixir.itemId), false, getFloatConfig("item_icon_sz"));
    row.name->setString(formatText("%s %d/%d", itemName(elixir.itemId).c_str(), elixir.times, most));
    row.progress->setProgress(shareOf(elixir.times, most));
    row.plus->bindOnTouch(box(elixir.itemId));
    row.plus->standsFor(elixir.number > 0 ? 1 : 2);  // one from the bag, or one for ingots
    row.plus->setVisible(elixir.times < most);
}

// The tabs share the rows: none may keep the elixir of another.
void ZV_UIElixirPlane::showRecords() {
    for (const Row& row : rows_) clearRow(row);
    for (const auto& [id, elixir] : elixirs_)
        if (elixir.type == itemType::strengthElixir + tab_) setRecord(elixir);
}

void ZV_UIElixirPlane::askFor(int playerRoleId) {
    if (playerRoleId_ != playerRoleId || !isVisible()) {
        tabChosen_ = false;
        elixirs_.clear();
        showRecords();
    }
    playerRoleId_ = playerRoleId;
    for (const Row& row : rows_) row.plus->setVisible(false);  // they may lie in other grids by now
    Module_Item::_instance()->sendGet_player_role_elixir_record(box(playerRoleId));
}

void ZV_UIElixirPlane::countTaken(int itemId, int playerRoleId) {
    const auto found = elixirs_.find(itemId);
    if (playerRoleId != playerRoleId_ || found == elixirs_.end()) return;
    ++found->second.times;
    showRecords();
    Module_Item::_instance()->sendGet_player_role_elixir_record(box(playerRoleId));  // the next may lie elsewhere
}

// Touches

void ZV_UIElixirPlane::ZVOnTouch(Object* data, int tag) {
    if (tag == tabTouched) {
        onTouchSetTabSel(numOf(data));
        tabChosen_ = true;
    }
    if (tag == plusTouched) onTouchUse(numOf(data));
}

void ZV_UIElixirPlane::onTouchSetTabSel(int tab) {
    tab_ = tab;
    for (int i = 0; i < std::ssize(tabs_); ++i) {
        tabs_[i].normal->setVisible(i != tab);
        tabs_[i].selected->setVisible(i == tab);
    }
    showRecords();
}

void ZV_UIElixirPlane::onTouchUse(int itemId) {
    if (awaits(this, reply::role::get_role_list_roleBag)) return;
    const auto found = elixirs_.find(itemId);
    if (found == elixirs_.end()) return;
    auto* bag = ZV_UIRoleBag::current();
    if (!bag || isOut("item.classify_pack")) return;

    const Record& elixir = found->second;
    if (elixir.gridId >= 1 && elixir.number >= 1)
        useFromBag(elixir, bag);
    else
        askToBuy(elixir);
}

void ZV_UIElixirPlane::useFromBag(const Record& elixir, ZV_UIRoleBag* bag) {
    const int allowed = elixir::gradeAtLevel(bag->getCurrentPlayerRoleLevel());
    if (allowed == 0) return showHint("15级才能使用丹药");
    if (allowed < elixir.grade) return showHint("角色等级不够，无法使用丹药");
    useElixir(elixir.gridId, elixir.itemId, playerRoleId_);
}

void ZV_UIElixirPlane::askToBuy(const Record& elixir) {
    if (elixir::gradeAtVip(ZVCommonFunctions::getVipLevel()) < elixir.grade)
        return showHint("玩家VIP等级不够，无法使用丹药");
    askSpend(formatText("是否消耗%d元宝直接服用丹药?", elixir.ingot), "eat_elixir_directly",
             [item = elixir.itemId, role = playerRoleId_] {
                 Module_Item::_instance()->sendPlayer_use_ingot_elixir(box(item), box(role));
             });
}

// Replies

void ZV_UIElixirPlane::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::item::get_player_role_elixir_record) async_handle_records(reply);
    if (tag == reply::item::player_use_ingot_elixir) async_handle_direct_use(reply);
}

void ZV_UIElixirPlane::async_handle_records(Dictionary* reply) {
    if (numOf(reply, "player_role_id") != playerRoleId_) return;
    elixirs_.clear();
    for (const Entry& entry : entriesOf(dictOf(reply, "record_list"))) {
        const auto field = [&](const char* name) { return numOf(entry.value, name); };
        const int id = field("item_id"), grade = elixir::gradeOf(textOf(itemRow(id), "plist"));
        if (grade != 0)
            elixirs_[id] = {
                id, field("type"), grade, field("times"), field("number"), field("grid_id"), field("ingot")};
    }
    onTouchSetTabSel(tabChosen_ ? tab_ : 0);
}

void ZV_UIElixirPlane::async_handle_direct_use(Dictionary* reply) {
    const int result =
        showResult(reply, {{5, "元宝不足"}, {7, "不是丹药物品"}, {8, "已经对该角色没有药效"}, {9, "角色级别不够"}});
    if (result != 0) return;
    const int item = numOf(asked(), "item_id"), role = numOf(asked(), "player_role_id");
    countTaken(item, role);
    if (auto* bag = ZV_UIRoleBag::current()) bag->askElixirGain(item, role);
}

}  // namespace Zelvan
