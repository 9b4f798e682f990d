#include "features/activities/board/ZV_UIActivityWorldContent.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Callbacks.h"
#include "core/Clock.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "features/activities/Entrances.h"
#include "features/activities/board/ZV_UIActivityBaseCell.h"
#include "protocol/Module_Chaos_pk.h"
#include "protocol/Module_Roll_cake.h"
#include "protocol/Module_Super_sport.h"
#include "protocol/Module_World_boss.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Row {
    arenaRow,
    meleeRow,
    chiYanShouRow,
    qingTianMuRow,
    towerRow,
    nineRegionsRow,
    heroDungeonRow,
    diceRow = 8,
    petRow,
    peachRow,
    zodiacRow,
    farmRow,
    practiceRow,
    worshipRow,
    nimbusRow = 16,
    findImmortalRow
};
enum BossStatus { notBegun, running, over, alsoOver, aboutToStart };
constexpr int meleeTimer = 1;

struct Activity {
    int function;
    Row row;
    const char *title, *text, *button;  // the icon is named after the title
};
constexpr Activity activities[] = {
    {function::arena, arenaRow, "竞技场", "挑战竞技场可以获得铜钱和声望", ""},
    {function::melee, meleeRow, "大乱斗", "参加大乱斗可以获得大量声望", "查看"},
    {function::worldBoss, chiYanShouRow, "赤炎兽", "击退赤炎兽可以获得大量声望", "挑战"},
    {function::worldBoss, qingTianMuRow, "擎天木", "击退擎天木可以获得大量声望", "挑战"},
    {function::tower, towerRow, "六道轮回", "参加六道轮回可以获得经验和强大灵件", "挑战"},
    {function::nineRegions, nineRegionsRow, "九空无界", "挑战九空无界可获得铜钱和声望", "挑战"},
    {function::heroDungeons, heroDungeonRow, "英雄副本", "打败英雄副本的BOSS可获得极品装备制作图纸", "挑战"},
    {function::rollCake, diceRow, "吉星高照", "摇骰子可以博得大量阅历及境界点", "打开"},
    {function::pet, petRow, "叶公好龙", "每日可培养龙王20次，获得强力的属性提升", "打开"},
    {function::peaches, peachRow, "摘仙桃", "战胜王母获得仙桃，可获得丰厚的经验奖励", "打开"},
    {function::zodiac, zodiacRow, "十二生肖", "挑战成功便可获得金油奖励", "挑战"},
    {function::worship, worshipRow, "拜关公", "给关二爷上香可以获得武神祝福和声望奖励", "上香"},
    {function::farm, farmRow, "药园", "可以种植经验树、发财树", "种地"},
    {function::practice, practiceRow, "练功", "练功可获得经验", "练功"},
    {function::findImmortal, findImmortalRow, "喜从天降", "每日通过喜从天降可获得仙令、阅历、境界点和大量声望", "打开"},
    {function::nimbus, nimbusRow, "猎妖", "每日猎妖可获得大量武魂", "打开"},
};

struct Boss {
    int id;
    Row row;
    const char* name;
};
constexpr Boss bosses[] = {{1, qingTianMuRow, "擎天木"}, {2, chiYanShouRow, "赤炎兽"}};

bool isFought(int status) {
    return status == running || status == aboutToStart;
}

void showBoss(ZV_UIActivityBaseCell* cell, const char* name, Object* entry) {
    if (!cell) return;
    const int minutes = numOf(entry, "begin_time") / 60;
    cell->setTitle(formatText("%s %d级", name, numOf(entry, "level")));
    cell->setDescription(
        formatText("击退%s可以获得大量声望（挑战时间 每天%02d:%02d)", name, minutes / 60 % 24, minutes % 60));
    cell->set_button_particle(isFought(numOf(entry, "status")));
}

// The tower's scene has no figure of the player to ask for his look.
void event_tower() {
    world()->set(box(mainLook().plist), key::main_role_plist);
    ZVUIController::_instance()->openInSceneEmpty(panel::tower,
                                                  ZV_DLG_INFO::getInfo(0, "z21_ui_bg.et", "界面背景.png", 0, nullptr));
}

void event_hero_dungeon() {
    ZVScene_City* town = townScene();
    if (!town) return;
    const int townId = town->getTownId() == factionTown ? worldNum(key::last_city_town_id) : town->getTownId();
    town->openInstanceDungeon(true, townId, true);
}

void event_practice() {
    closeAllPanels();
    world()->doPractice();
}
}  // namespace

ZV_UIActivityWorldContent* ZV_UIActivityWorldContent::object() {
    return autoreleased(new ZV_UIActivityWorldContent);
}

void ZV_UIActivityWorldContent::loadUIFace() {
    ZV_UIActivityBaseContent::loadUIFace();
    for (const Activity& activity : activities) {
        if (!isFunctionOpen(activity.function)) continue;
        add_cell(activity.title, activity.text, std::string(activity.title) + ".png", activity.row, this);
        set_cell_btn_text(activity.row, activity.button);
    }
    for (const Row untilAnswered : {meleeRow, chiYanShouRow, qingTianMuRow}) set_cell_btn_visible(untilAnswered, false);
}

void ZV_UIActivityWorldContent::appearDidFinish() {
    if (cell_by_tag(arenaRow)) {  // only a visit to the arena tells the challenges left
        Module_Super_sport::_instance()->sendOpen_super_sport();
        Module_Super_sport::_instance()->sendClose_super_sport();
    }
    if (cell_by_tag(meleeRow)) Module_Chaos_pk::_instance()->sendGet_chaos_pk_open_time();
    if (cell_by_tag(qingTianMuRow)) Module_World_boss::_instance()->sendGet_world_boss_list(box<unsigned char>(0));
    if (cell_by_tag(diceRow)) Module_Roll_cake::_instance()->sendGet_count();
}

void ZV_UIActivityWorldContent::ZVOnTouch(Object* data, int) {
    ZVUIController* panels = ZVUIController::_instance();
    switch (numOf(data)) {
        case arenaRow: return openArena();
        case meleeRow: return event_chaos_pk();
        case chiYanShouRow: return event_world_boss(chiYanShouRow, secondWorldBossTown);
        case qingTianMuRow: return event_world_boss(qingTianMuRow, worldBossTown);
        case towerRow: return event_tower();
        case nineRegionsRow: return panels->openInSceneEmpty(panel::nineRegions);
        case heroDungeonRow: return event_hero_dungeon();
        case diceRow: return panels->open(panel::rollCake, 0, "", "");
        case petRow: return panels->pushOpen(panel::petAnimal);
        case peachRow: return panels->openInSceneEmpty(panel::peach);
        case zodiacRow: return panels->openInSceneEmpty(panel::zodiac);
        case farmRow: return openWithBackdrop(panel::farmland);
        case practiceRow: return event_practice();
        case worshipRow: return panels->pushOpen(panel::worship);
        case nimbusRow: return panels->open(panel::nimbus, 0, "", "");
        case findImmortalRow: return panels->pushOpen(panel::findImmortal);
    }
}

void ZV_UIActivityWorldContent::event_chaos_pk() const {
    if (const std::string refusal = meleeRefusal(meleeSlots_, serverNow()); !refusal.empty()) return showHint(refusal);
    openMelee();
}

void ZV_UIActivityWorldContent::event_world_boss(int row, int town) const {
    if (!bossStatus_.contains(row)) return;
    const int status = bossStatus_.at(row);
    if (status == notBegun) showHint("尚未开始");
    if (status == over || status == alsoOver) showHint("今日已结束");
    if (isFought(status)) world()->enterTown(town);
}

void ZV_UIActivityWorldContent::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case reply::super_sport::open_super_sport_activityBoard: return async_handle_supersport_info(reply);
        case reply::chaos_pk::get_chaos_pk_open_time: return async_handle_get_chaos_pk_open_time(reply);
        case reply::roll_cake::get_count_activityBoard: return async_handle_roll_cake_get_count(reply);
        case reply::world_boss::get_world_boss_list: return async_handle_get_world_boss_list(reply);
    }
}

void ZV_UIActivityWorldContent::async_handle_supersport_info(Dictionary* reply) {
    set_cell_description(arenaRow,
                         formatText("挑战竞技场可以获得铜钱和声望（剩余挑战次数%d次)", numOf(reply, "left_times")));
    set_cell_btn_text(arenaRow, "进入");
}

void ZV_UIActivityWorldContent::async_handle_roll_cake_get_count(Dictionary* reply) {
    set_cell_description(diceRow,
                         formatText("摇骰子可以博得大量阅历及境界点（剩余可摇次数%d次)", numOf(reply, "count")));
}

void ZV_UIActivityWorldContent::async_handle_get_world_boss_list(Dictionary* reply) {
    bossStatus_.clear();
    for (const Boss& boss : bosses) {
        set_cell_btn_visible(boss.row, true);
        for (const Entry& entry : entriesOf(dictOf(reply, "boss_list"))) {
            if (numOf(entry.value, "world_boss_id") != boss.id) continue;
            bossStatus_[boss.row] = numOf(entry.value, "status");
            showBoss(cell_by_tag(boss.row), boss.name, entry.value);
        }
    }
}

void ZV_UIActivityWorldContent::async_handle_get_chaos_pk_open_time(Dictionary* reply) {
    meleeSlots_.clear();
    for (const Entry& slot : entriesOf(dictOf(reply, "time_step")))
        meleeSlots_.push_back({numOf(slot.value, "start_time"), numOf(slot.value, "end_time")});
    std::ranges::sort(meleeSlots_, {}, &MeleeSlot::start);
    set_cell_btn_visible(meleeRow, true);
    set_chaos_pk_time();
}

void ZV_UIActivityWorldContent::set_chaos_pk_time() {
    const long long now = serverNow();
    const MeleeSlot slot = slotToShow(meleeSlots_, now);
    if (slot.start == 0 && slot.end == 0) return;
    set_cell_description(meleeRow, meleeText(slot));

    set_cell_btn_particle(meleeRow, slot.start <= now && now < slot.end);
    const long long change = now < slot.start ? slot.start : slot.end;
    if (now < change)
        afterRealTime(
            this, double(change - now), [this] { set_chaos_pk_time(); }, meleeTimer);
}

}  // namespace Zelvan
