#include "features/faction_war/war/ZV_UIFactionWarGiftRole.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVScroll.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Delay.h"
#include "engine/nodes/Director.h"
#include "features/faction_war/war/ZV_UIFactionWarGift.h"

namespace Zelvan {

namespace {
constexpr int rowTouched = 30;
constexpr Color3 headingColour(207, 169, 114);
}  // namespace

void ZV_UIFactionWarGiftRole::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 28}, {"scroll_y", 38}, {"scroll_w", 429}, {"scroll_h", 390}});
    setConstants({{"role_x", 120}, {"level_x", 229}, {"job_x", 336}, {"heading_y", 467}});
    setConstants({{"cell_w", 429}, {"cell_h", 78}, {"cell_role_x", 102}, {"cell_level_x", 212}, {"cell_job_x", 318}});
}

void ZV_UIFactionWarGiftRole::loadUIFace() {
    setBackground("ui_inherit_dialog", "弹出框.png");
    setTitle("ui_factionwar_gift", "帮派战礼包_标题.png");
    const float middle = getContentSize().width / 2;
    place(picture("ui_inherit_dialog", "弹出框底.png"), bottomCenter, middle, getFloatConfig("bg_y"), this,
          layer::background);
    constexpr std::pair<const char*, const char*> headings[] = {
        {"角色", "role_x"}, {"等级", "level_x"}, {"职业", "job_x"}};
    for (const auto& [heading, x] : headings)
        place(label(heading, 21, headingColour), center, getFloatConfig(x), getFloatConfig("heading_y"), this);
    list_ = place(rowScroll({getFloatConfig("scroll_w"), getFloatConfig("scroll_h")}), bottomCenter, middle,
                  getFloatConfig("scroll_y"), this);
    scalePanel(this);
}

// The gift window moves it sideways.
IntervalAction* ZV_UIFactionWarGiftRole::appearAnimate(UIAnimateTag_) {
    setAnchorPoint(centerLeft);
    setPosition(0, Director::getWindowSize().height / 2);
    return Delay::create(0);
}

void ZV_UIFactionWarGiftRole::offer(const std::vector<Object*>& members, int slot) {
    slot_ = slot;
    highlights_.clear();
    RowList rows(list_);
    for (Object* member : members) rows.add(add_role(member));
    rows.done();
}

ZVButton* ZV_UIFactionWarGiftRole::add_role(Object* member) {
    const int playerId = numOf(member, "player_id");
    const Size size(getFloatConfig("cell_w"), getFloatConfig("cell_h"));
    const float y = size.height / 2;
    ZVButton* row = blankButton(size, this, rowTouched, box(playerId));
    place(picture("ui_changeattackitem_common", "弹出框线.png"), topCenter, size.width / 2, size.height, row);
    ZVUIBase* highlight = place(picture("ui_inherit", "选中高光.png"), center, size.width / 2, y, row);
    highlight->setVisible(false);
    highlights_.emplace_back(playerId, highlight);
    place(label(textOf(member, "player_name")), center, getFloatConfig("cell_role_x"), y, row);
    place(label(formatText("%d级", numOf(member, "level"))), center, getFloatConfig("cell_level_x"), y, row);
    place(label(textOf(member, "job_name")), center, getFloatConfig("cell_job_x"), y, row);
    return row;
}

void ZV_UIFactionWarGiftRole::ZVOnTouch(Object* data, int tag) {
    if (tag == rowTouched) return event_cell(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFactionWarGiftRole::event_cell(int playerId) {
    auto* gifts = openPanel<ZV_UIFactionWarGift>(panel::factionWarGift);
    if (!gifts || !gifts->select_player(playerId, slot_)) return;
    for (const auto& [id, highlight] : highlights_) highlight->setVisible(id == playerId);
}

}  // namespace Zelvan
