#include "features/faction/manage/ZV_UIFactionManageMaster.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/manage/ZV_UIFactionInfoPanel.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
enum { boxTouched = 50, transferTouched = 51, disbandTouched = 52 };
constexpr float settingsDelay = 0.2f;

void block_transfer(int jobId) {
    Module_Faction::_instance()->sendMaster_transfer(box(jobId));
}

void block_disband() {
    if (const int faction = ownFactionId()) Module_Faction::_instance()->sendDisband_faction(box(faction));
}
}  // namespace

void ZV_UIFactionManageMaster::config() {
    ZV_UIFactionManageBase::config();
    setConstants({{"option_x", 43}, {"option_x_inc", 127}, {"transfer_y", 54}, {"disband_y", 54}});
    setConstants({{"role_name_x", 82}, {"role_name_y", 404}, {"job_x", 236}, {"job_y", 404}});
    setConstants({{"scroll_y", 384}, {"scroll_w", 405}, {"scroll_h", 384}});
    setConstants(
        {{"panel_checkbox_x", 356}, {"panel_role_name_x", 50}, {"panel_job_x", 200}, {"panel_name_job_s", 14}});
}

void ZV_UIFactionManageMaster::loadUIFace() {
    ZV_UIFactionManageBase::loadUIFace();
    ui_transfer();
    ui_disband();
    ui_settings();
}

void ZV_UIFactionManageMaster::ui_transfer() {
    transfer_ = add_option("转让", "帮派管理_底框.png");
    showHeirs();
}

// The list may come anew beneath a choice.
void ZV_UIFactionManageMaster::showHeirs() {
    const int chosenJob = numOf(itemAt(heirs_, ticked_).get(), "faction_job");
    transfer_->removeAllChildren();
    addButton(transfer_, "确定", transferTouched, "transfer_y");
    heirs_.clear();
    boxes_.clear();
    ticked_ = nobody;
    Object* members = factionWindowValue("member_list");
    if (!members) return;
    for (const Entry& entry : entriesOf(members)) {
        Dictionary* member = dictOf(entry.value, "faction_member");
        if (numOf(member, "job_id") == factionViceMaster) heirs_.emplace_back(member);
    }
    if (heirs_.empty())
        addDescription(transfer_, richText("没有副帮主，无法转让帮派"));
    else
        listHeirs();
    for (int i = 0; chosenJob != 0 && i < int(heirs_.size()); ++i)
        if (numOf(heirs_[i].get(), "faction_job") == chosenJob) event_checkbox(i);
}

void ZV_UIFactionManageMaster::listHeirs() {
    constexpr Color3 ink(255, 149, 3);
    place(label("角色名", 21, ink), center, getFloatConfig("role_name_x"), getFloatConfig("role_name_y"), transfer_);
    place(label("职位", 21, ink), center, getFloatConfig("job_x"), getFloatConfig("job_y"), transfer_);

    ZVScroll* scroll =
        place(ZVScroll::object(), topCenter, transfer_->getWidth() / 2, getFloatConfig("scroll_y"), transfer_);
    scroll->setScrollV(true);
    scroll->setContentSize({getFloatConfig("scroll_w"), getFloatConfig("scroll_h")});
    RowList rows(scroll);
    for (int i = 0; i < int(heirs_.size()); ++i) rows.add(heirRow(i));
    rows.done(RowList::LastOnTop);
}

ZVUIBase* ZV_UIFactionManageMaster::heirRow(int index) {
    const float width = getFloatConfig("scroll_w"), gap = getFloatConfig("panel_name_job_s");
    ZVUIBase* row = ZVUIBase::object();
    ZVUIBase* rule = place(picture("ui_faction_manage", "帮派管理_帮派转让线.png"), bottomCenter, width / 2, 0, row);
    const float y = rule->getHeight() + gap;
    Label* name = label(textOf(itemAt(heirs_, index).get(), "player_name"));
    place(name, bottomLeft, getFloatConfig("panel_role_name_x"), y, row);
    place(label(factionJobName(factionViceMaster)), bottomLeft, getFloatConfig("panel_job_x"), y, row);

    const float line = name->getContentSize().height;
    ZVOption* tick = optionButton("ui_common", "勾选框.png", "勾选框选中.png", this, boxTouched, index);
    tick->setSelCanTouch(true);
    boxes_.push_back(place(tick, center, getFloatConfig("panel_checkbox_x"), y + line / 2, row));
    row->setContentSize({width, y + line + gap});
    return row;
}

void ZV_UIFactionManageMaster::ui_disband() {
    ZVUIBase* panel = add_option("解散", "帮派管理_解散退出.png");
    addDescription(panel, richText("帮派解散后，你将无家可归！\n请三思而后行！"));
    addButton(panel, "确定", disbandTouched, "disband_y");
}

void ZV_UIFactionManageMaster::ui_settings() {
    settings_ = autoreleased(new ZV_UIFactionInfoPanel);
    add_option("设置", settings_);
    after(settings_, settingsDelay, [this] { settings_->loadUIFace(); });
}

void ZV_UIFactionManageMaster::ZVOnTouch(Object* data, int tag) {
    if (tag == boxTouched) return event_checkbox(numOf(data));
    if (tag == transferTouched) return event_transfer();
    if (tag == disbandTouched) return event_disband();
    ZV_UIFactionManageBase::ZVOnTouch(data, tag);
}

void ZV_UIFactionManageMaster::event_checkbox(int index) {
    ticked_ = index == ticked_ ? nobody : index;
    selectOnly(boxes_, itemAt(boxes_, ticked_));
}

void ZV_UIFactionManageMaster::event_transfer() {
    const Ref<Dictionary> heir = itemAt(heirs_, ticked_);
    if (!heir) return closePanelAround(this);
    askOk(formatText("确定将帮派转让给%s?", escapeMarkup(textOf(heir.get(), "player_name")).c_str()),
          [job = numOf(heir.get(), "faction_job")] { block_transfer(job); });
}

void ZV_UIFactionManageMaster::event_disband() {
    askOk("解散后帮派所有数据将清空无法复原，是否解散帮派?", block_disband);
}

void ZV_UIFactionManageMaster::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::master_transfer) return async_handle_master_transfer(reply);
    if (tag == reply::faction::disband_faction) return async_handle_disband_faction(reply);
    settings_->asyncProcessData(reply, tag);
}

void ZV_UIFactionManageMaster::async_handle_master_transfer(Dictionary* reply) {
    const int result = showResult(reply, {{12, "正在参加帮派战"}, {18, "没有管理权限"}, {24, "没有该职务"}});
    if (result != factionDone) return;
    closePanelAround(this);
    showHint("转让成功", successIcon);
}

void ZV_UIFactionManageMaster::async_handle_disband_faction(Dictionary* reply) {
    const int result = showResult(
        reply, {{10, "帮派不存在"}, {11, "非帮派会长"}, {12, "所在帮派参加了帮派战"}, {13, "正在奖励吉星高照"}});
    if (result == factionDone) closePanelAround(this);
}

}  // namespace Zelvan
