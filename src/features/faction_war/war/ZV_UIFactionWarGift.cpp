#include "features/faction_war/war/ZV_UIFactionWarGift.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/faction_war/FactionWarPanels.h"
#include "features/faction_war/war/ZV_UIFactionWarGiftRole.h"
#include "game/RolePictures.h"
#include "protocol/Module_Faction_war.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_factionwar_gift";
constexpr int slotTouched = 40, okTouched = 41;
constexpr Color3 promptColour(150, 100, 50);
}  // namespace

void ZV_UIFactionWarGift::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 99}, {"ok_y", 58}, {"slot_x_off", 287}});
    setConstants({{"gift_name_x", 187}, {"gift_name_y", 409}, {"player_desc_x", 187}, {"player_desc_y", 156}});
    setConstants({{"player_icon_bg_x", 185}, {"player_icon_bg_y", 246}, {"player_icon_sz", 84}});
    setConstants({{"player_icon_bg_w", 92}, {"player_icon_bg_h", 92}});
}

void ZV_UIFactionWarGift::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "帮派战礼包_标题.png");
    const float middle = getContentSize().width / 2;
    place(picture(sheet, "帮派战礼包_背景.png"), bottomCenter, middle, getFloatConfig("bg_y"), this, layer::background);
    for (int i = 0; i < std::ssize(slots_); ++i) addSlot(i);
    place(bigButton("确认分配", this, okTouched), center, middle, getFloatConfig("ok_y"), this);
    scalePanel(this);
}

void ZV_UIFactionWarGift::appearDidFinish() {
    if (candidates_.empty()) Module_Faction_war::_instance()->sendGet_faction_war_gift_detail();
}

void ZV_UIFactionWarGift::addSlot(int index) {
    const auto x = [&](const char* name) { return getFloatConfig(name) + float(index) * getFloatConfig("slot_x_off"); };
    const Size cell(getFloatConfig("player_icon_bg_w"), getFloatConfig("player_icon_bg_h"));
    Slot& slot = slots_[index];
    slot.gift = place(label("", 21, yellow), center, x("gift_name_x"), getFloatConfig("gift_name_y"), this);
    slot.button = place(blankButton(cell, this, slotTouched, box(index)), center, x("player_icon_bg_x"),
                        getFloatConfig("player_icon_bg_y"), this);
    slot.text = place(ZV_UITextSprite::object(), center, x("player_desc_x"), getFloatConfig("player_desc_y"), this);
    slot.text->setAlignment(ZV_UITextSprite::centre);
    slot.text->addText("点击选择赠送对象", promptColour);
    slot.text->generate();
}

// The choice

std::vector<int> ZV_UIFactionWarGift::chosen() const {
    std::vector<int> ids;
    for (const Slot& slot : slots_)
        if (slot.playerId != 0) ids.push_back(slot.playerId);
    return ids;
}

std::vector<Object*> ZV_UIFactionWarGift::unchosen() const {
    std::vector<Object*> members;
    for (const auto& [id, member] : candidates_)
        if (std::ranges::count(chosen(), id) == 0) members.push_back(member.get());
    std::ranges::stable_sort(members, std::greater(), [](Object* member) { return numOf(member, "level"); });
    return members;
}

bool ZV_UIFactionWarGift::select_player(int playerId, int slot) {
    if (slot < 0 || slot >= std::ssize(slots_) || playerId == 0 || !candidates_.contains(playerId)) return false;
    if (slots_[slot].playerId != playerId && std::ranges::count(chosen(), playerId) != 0) return false;
    slots_[slot].playerId = playerId;
    showMember(slots_[slot], candidates_[playerId].get());
    return true;
}

void ZV_UIFactionWarGift::showMember(Slot& slot, Object* member) {
    if (slot.head) slot.head->removeFromParent();
    const Size cell = slot.button->getContentSize();
    slot.head = place(roleHeadBySign(textOf(member, "role_sign"), getFloatConfig("player_icon_sz")), center,
                      cell.width / 2, cell.height / 2, slot.button);
    slot.text->removeAllText();
    slot.text->addText(textOf(member, "player_name") + "\n");
    slot.text->addText(formatText("%d级", numOf(member, "level")));
    slot.text->generate();
}

// Touches

void ZV_UIFactionWarGift::ZVOnTouch(Object* data, int tag) {
    if (tag == slotTouched) return event_player(numOf(data));
    if (tag == okTouched) return event_ok();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFactionWarGift::event_player(int slot) {
    if (awaits(this, reply::faction_war::get_faction_war_gift_detail)) return;
    if (slot >= gifts_) return showHint(formatText("只有%d个礼包可分配", gifts_));
    closePanel(panel::factionWarGiftRole);  // the slots can be touched beside it
    auto* picker = pushPanel<ZV_UIFactionWarGiftRole>(panel::factionWarGiftRole);
    if (!picker) return;
    const ZVButton* first = slots_.front().button;
    picker->setX(first->toWorld(Point(first->getContentSize().width, 0)).x);

    const std::vector<Object*> members = unchosen();
    if (members.empty()) return showHint("帮派成员不足");
    picker->offer(members, slot);
}

void ZV_UIFactionWarGift::event_ok() {
    if (awaits(this, reply::faction_war::get_faction_war_gift_detail)) return;
    const std::vector<int> ids = chosen();
    if (std::ssize(ids) != gifts_) return showHint(formatText("请将礼包分配给%d个帮派成员", gifts_));
    Module_Faction_war::_instance()->sendGive_faction_war_gift(boxedList(ids));
}

// Replies

void ZV_UIFactionWarGift::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction_war::get_faction_war_gift_detail) async_handle_get_faction_war_gift_detail(reply);
    if (tag == reply::faction_war::give_faction_war_gift) async_handle_give_faction_war_gift(reply);
}

void ZV_UIFactionWarGift::async_handle_get_faction_war_gift_detail(Dictionary* reply) {
    gifts_ = numOf(reply, "gift_number");
    for (int i = 0; i < std::min<int>(gifts_, slots_.size()); ++i)
        slots_[i].gift->setString(formatText("帮战%s", textOf(reply, "gift_name").c_str()));
    for (const auto& [key, member] : entriesOf(dictOf(reply, "award_player_list")))
        candidates_[numOf(member, "player_id")] = member;
}

void ZV_UIFactionWarGift::async_handle_give_faction_war_gift(Dictionary* reply) {
    if (showResult(reply, {{0, "分配成功", successIcon}, {7, "你不是帮主"}, {8, "分配对象不是参加帮战的帮派成员"}}) !=
        0)
        return;
    if (!isRunning()) return;
    closePanel(panel::factionWarGiftRole);
    closePanelAround(this);
}

}  // namespace Zelvan
