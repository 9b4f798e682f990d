#include "features/faction/sealing/ZV_UIFactionSealSatan.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UITextSprite.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Faction.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_factionsealsatan";
constexpr int iconTouched = 1, joinTouched = 2, callTouched = 3;
constexpr int immortalRole = 28;
constexpr float nameWidth = 118;
constexpr int missingRun = 1;  // of the description
constexpr Color3 rulesColour(235, 172, 93), helperColour(166, 166, 166);
constexpr char rules[] =
    "满七人即可封魔。完成后每人将获得350点声望奖励，每天只能获得1次奖励。但可继续参加帮助他人完成封魔。\n";

bool sort_join_member_list(Object* a, Object* b) {
    return numOf(a, "join_time") < numOf(b, "join_time");
}

std::string headOf(Object* member) {
    const int role = numOf(member, "role");
    return textOf(roleRow(role != 0 ? role : immortalRole), "head");
}

std::string awardText(int result, int fame) {
    enum { absent = 58, helped = 61, sealed = 62 };
    if (result == sealed) return formatText("封魔成功,获得%d声望", fame);
    if (result == helped && fame != 0) return formatText("协助封魔成功,获得%d声望", fame);
    if (result == helped) return "协助七星封魔成功。由于你已经获得过封魔奖励，所以无法再次获得。";
    return result == absent ? "封魔已结束，您未参与封魔" : "";
}
}  // namespace

void ZV_UIFactionSealSatan::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 35}, {"title_text_x", 482}, {"title_text_y", 489}});
    setConstants({{"desc_x", 482}, {"desc_y", 463}, {"desc_layout_w", 396}});
    setConstants({{"icon_x", 99}, {"icon_x_off", 124}, {"icon_y", 165}, {"icon_sz", 65}});
    setConstants({{"name_y", 109}, {"button_y", 99}});
}

void ZV_UIFactionSealSatan::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "七星封魔_标题.png");
    place(picture("ui_factionsealsatan_bg", "七星封魔_背景.png"), bottomCenter, getContentSize().width / 2,
          getFloatConfig("bg_y"), this, layer::background);
    placeAt(picture(sheet, "七星封魔_介绍.png"), centerLeft, "title_text", this);

    description_ = placeAt(ZV_UITextSprite::object(), topLeft, "desc", this);
    description_->setLayoutWidth(getFloatConfig("desc_layout_w"));
    description_->addText(rules, rulesColour);
    description_->addText("");
    description_->generate();
    for (int i = 0; i < std::ssize(places_); ++i) addPlace(i);
    scalePanel(this);
}

void ZV_UIFactionSealSatan::addPlace(int index) {
    const float x = getFloatConfig("icon_x") + float(index) * getFloatConfig("icon_x_off");
    Place& made = places_[index];
    made.icon = place(blankButton({}, this, iconTouched, box(index)), center, x, getFloatConfig("icon_y"), this);
    made.name = place(ZV_UITextSprite::object(), topCenter, x, getFloatConfig("name_y"), this);
    made.name->setAlignment(ZV_UITextSprite::centre);
    made.join = smallButton("加入", this, joinTouched);
    made.call = spendButton("召唤", this, callTouched);
    for (ZVButton* button : {made.join, made.call})
        place(button, center, x, getFloatConfig("button_y"), this)->setVisible(false);
    showMember(made, nullptr);
}

void ZV_UIFactionSealSatan::showMember(Place& place, Object* member) {
    place.icon->setFrame("ui_common", "头像载入替代.png");
    place.name->removeAllText();
    if (member) {
        const std::string head = headOf(member), name = textOf(member, "player_name");
        place.icon->setFrame(head, onlyFrameOf(head));
        place.name->addText(name.empty() ? "散仙" : name);
        if (!boolOf(member, "is_joined")) place.name->addText("\n协助", helperColour);
    }
    fitNode(place.icon, getFloatConfig("icon_sz"), getFloatConfig("icon_sz"));
    place.name->generate();
    fitColumn(place.name, nameWidth);
}

void ZV_UIFactionSealSatan::appearDidFinish() {
    Module_Faction::_instance()->sendSeal_satan_member_list();
}

// Touches

void ZV_UIFactionSealSatan::ZVOnTouch(Object* data, int tag) {
    if (tag == iconTouched) return event_icon(numOf(data));
    if (tag == joinTouched) return event_join();
    if (tag == callTouched) return event_call();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFactionSealSatan::onCloseWindows(Object* data) {
    Module_Faction::_instance()->sendClose_seal_satan();
    ZVWindows::onCloseWindows(data);
}

// The board beneath shows how many take part.
void ZV_UIFactionSealSatan::cleanUp() {
    if (findPanel(panel::activityBoard)) Module_Faction::_instance()->sendSeal_satan_info();
}

void ZV_UIFactionSealSatan::event_icon(int index) {
    if (awaits(this, reply::faction::seal_satan_member_list)) return;
    if (places_[index].isFree) hasJoined_ ? event_call() : event_join();
}

void ZV_UIFactionSealSatan::event_join() {
    Module_Faction::_instance()->sendJoin_seal_satan();
}

void ZV_UIFactionSealSatan::event_call() {
    askSpend("是否花费5元宝召唤散仙协助封魔?", "seal_satan_call_npc",
             [] { Module_Faction::_instance()->sendSeal_satan_call_npc(); });
}

// Replies

void ZV_UIFactionSealSatan::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction::seal_satan_member_list || tag == reply::faction::seal_satan_join_notify)
        add_member_list(dictOf(reply, "join_member_list"));
    if (tag == reply::faction::seal_satan_call_npc) async_handle_seal_satan_call_npc(reply);
    if (tag == reply::faction::join_seal_satan) async_handle_join_seal_satan(reply);
    if (tag == reply::faction::seal_satan_award_notify) async_handle_seal_satan_award_notify(reply);
}

void ZV_UIFactionSealSatan::add_member_list(Dictionary* list) {
    const std::vector<Entry> members = sortedEntries(list, sort_join_member_list);
    hasJoined_ = std::ranges::any_of(
        members, [](const Entry& member) { return numOf(member.value, "player_id") == worldNum(key::main_player_id); });
    for (int i = 0; i < std::ssize(places_); ++i) showMember(places_[i], itemAt(members, i).value);

    const int count = int(std::min(members.size(), places_.size()));
    description_->setText(formatText("封魔还需要%d人", int(places_.size()) - count), missingRun);
    description_->generate();
    refresh_button(count);
}

void ZV_UIFactionSealSatan::refresh_button(int members) {
    for (int i = 0; i < std::ssize(places_); ++i) {
        places_[i].isFree = i >= members;
        places_[i].icon->standsFor(hasJoined_);  // a touch joins, or hires
        places_[i].join->setVisible(i == members && !hasJoined_);
        places_[i].call->setVisible(i >= members && hasJoined_);
    }
}

void ZV_UIFactionSealSatan::async_handle_seal_satan_call_npc(Dictionary* reply) {
    showResult(reply, {{33, "元宝不足"}, {54, "人数满"}, {55, "队伍过期"}, {57, "NPC满"}, {58, "未加入七星封魔"}});
}

void ZV_UIFactionSealSatan::async_handle_join_seal_satan(Dictionary* reply) {
    showResult(reply, {{53, "已经加入"}, {54, "人数满"}, {55, "队伍过期"}});
}

// Who keeps the window open sees the next team.
void ZV_UIFactionSealSatan::async_handle_seal_satan_award_notify(Dictionary* push) {
    appearDidFinish();
    askOk(awardText(numOf(push, "result"), numOf(push, "fame")), [] { closePanel(panel::factionSealSatan); });
}

}  // namespace Zelvan
