#include "features/bag/gilding/ZV_UIOilUseGoods.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "core/Values.h"
#include "features/bag/BagPanels.h"
#include "features/bag/PieceIcon.h"
#include "features/bag/gilding/ZV_UIOilUse.h"
#include "game/GoldOil.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr int rowTouched = 10;
constexpr int lastMainRole = 6;
constexpr Color3 headColour(207, 169, 114);

std::string wearerName(int roleId) {
    if (roleId >= 1 && roleId <= lastMainRole) return "主角";
    Dictionary* role = roleRow(roleId);
    return role ? textOf(role, "name") : "未装备";
}
}  // namespace

void ZV_UIOilUseGoods::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 28}, {"scroll_y", 38}, {"scroll_w", 429}, {"scroll_h", 390}});
    setConstants({{"goods_x", 120}, {"goods_y", 467}, {"role_x", 259}, {"role_y", 467}});
    setConstants({{"cell_w", 429}, {"cell_h", 78}, {"cell_goods_x", 102}, {"cell_role_x", 242}});
}

void ZV_UIOilUseGoods::loadUIFace() {
    setBackground("ui_inherit_dialog", "弹出框.png");
    setTitle("ui_oil_use", "镀金_镀金物品.png");
    const float middle = getContentSize().width / 2;
    place(picture("ui_inherit_dialog", "弹出框底.png"), bottomCenter, middle, getFloatConfig("bg_y"), this, -1);
    placeAt(label("物品", 21, headColour), center, "goods", this);
    placeAt(label("角色", 21, headColour), center, "role", this);
    scroll_ = place(ZVScroll::object(), bottomCenter, middle, getFloatConfig("scroll_y"), this);
    scroll_->setFlipV(true);
    scroll_->setContentSize({getFloatConfig("scroll_w"), getFloatConfig("scroll_h")});
    scalePanel(this);
}

IntervalAction* ZV_UIOilUseGoods::appearAnimate(UIAnimateTag_ tag) {
    IntervalAction* appear = ZVWindows::appearAnimate(tag);
    const float screenWidth = 2 * getX();
    moveWindow(this, {screenWidth - getWidth() / 2, getY()});
    return appear;
}

void ZV_UIOilUseGoods::set_data(const std::vector<Ref<Dictionary>>& candidates, int level) {
    RowList list(scroll_);
    rows_.clear();
    for (const auto& candidate : candidates) list.add(addRow(candidate.get(), level));
    list.done();
}

ZVButton* ZV_UIOilUseGoods::addRow(Dictionary* candidate, int level) {
    const Size size(getFloatConfig("cell_w"), getFloatConfig("cell_h"));
    ZVButton* row = blankButton(size, this, rowTouched, box(int(rows_.size())));
    place(picture("ui_changeattackitem_common", "弹出框线.png"), topCenter, size.width / 2, size.height, row);
    ZVUIBase* highlight = place(picture("ui_inherit", "选中高光.png"), center, size.width / 2, size.height / 2, row);
    highlight->setVisible(false);
    rows_.push_back({candidate, highlight});

    Dictionary* item = itemRow(numOf(candidate, "item_id"));
    const Color3 color = !item ? white : level != 0 ? yellow : pieceColour(item, 0);
    const std::string stars = item && level != 0 ? GoldOil::star_text_by_lv(level) : "";
    place(label(textOf(item, "name") + stars, 21, color), center, getFloatConfig("cell_goods_x"), size.height / 2, row);
    place(label(wearerName(numOf(candidate, "role_id")), 21, color), center, getFloatConfig("cell_role_x"),
          size.height / 2, row);
    return row;
}

void ZV_UIOilUseGoods::ZVOnTouch(Object* data, int tag) {
    if (tag == rowTouched) return event_cell(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIOilUseGoods::event_cell(int index) {
    if (std::exchange(selected_, index) == index) return;
    for (int i = 0; i < std::ssize(rows_); ++i) rows_[i].highlight->setVisible(i == index);
    if (auto* window = openPanel<ZV_UIOilUse>(panel::oilUse)) window->select_goods(rows_[index].candidate.get());
}

}  // namespace Zelvan
