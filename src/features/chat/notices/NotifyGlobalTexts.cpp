// What the banner says to each push of the server.
#include "battle/rules/ZV_FightConfig.h"
#include "core/FunctionIds.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/ZVRegex.h"
#include "engine/objects/Dictionary.h"
#include "features/chat/notices/ZV_UINotifyGlobal.h"
#include "features/chat/window/ChatText.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/BossTables.h"
#include "game/tables/DragonballTable.h"
#include "game/tables/GameRows.h"
#include "game/tables/LanternAwards.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum BossStatus { preparing = 0, started = 1 };

std::string nameIn(Dictionary* push, const char* key) {
    return escapeMarkup(textOf(push, key));
}

// Of the first row that has this number there.
std::string nameOfRow(Dictionary* table, const char* column, int number) {
    for (const Entry& row : entriesOf(table))
        if (numOf(row.value, column) == number) return textOf(row.value, "name");
    return "";
}
}  // namespace

template <class... Keys>
void ZV_UINotifyGlobal::tell(const char* format, Dictionary* push, Keys... keys) {
    show_text(formatText(format, nameIn(push, keys).c_str()...));
}

void ZV_UINotifyGlobal::tellStep(Dictionary* push, std::initializer_list<StepText> texts) {
    const StepText* found = std::ranges::find(texts, numOf(valueAt(push, "race_step/step")), &StepText::step);
    if (found != texts.end()) show_text(found->text);
}

// Escorts

void ZV_UINotifyGlobal::handle_notify_player_take_bible(Dictionary* push) {
    constexpr int monk = 4;
    if (numOf(push, "npc") == monk) tell("【%s】运气极佳，开始护送唐僧前往取经", push, "player_nickname");
}

void ZV_UINotifyGlobal::handle_notify_player_take_bible_kill_monster(Dictionary* push) {
    constexpr int rewarded = 36, unrewarded = 38;
    const int type = numOf(push, "type");
    if (type == rewarded) tell("【%s】成功击杀了1个金角大王，获得丰厚奖励", push, "kill_nickname");
    if (type == unrewarded) tell("【%s】成功击杀了1个金角大王", push, "kill_nickname");
}

void ZV_UINotifyGlobal::handle_notify_update_rulai_status(Dictionary* push) {
    constexpr int met = 9;
    if (numOf(push, "notify_type") != met) return;
    show_text(
        formatText("【%s】巧遇如来，获得%d声望", nameIn(push, "player_nickname").c_str(), numOf(push, "award_fame")));
}

void ZV_UINotifyGlobal::handle_st_take_bible(Dictionary* push) {
    tell("%s-%s开始护送唐僧取经", push, "server_name", "player_nickname");
}

void ZV_UINotifyGlobal::handle_st_take_bible_berobbed(Dictionary* push) {
    tell("%s-%s打劫了%s-%s护送的唐僧,获得丰厚奖励", push, "server_name", "rob_player_nickname", "be_server_name",
         "berob_player_nickname");
}

// Deeds and luck

void ZV_UINotifyGlobal::handle_notify_send_flower(Dictionary* push) {
    tell("【%s】送给【%s】<c:G>99</c>朵鲜花", push, "send_player_nickname", "receive_player_nickname");
}

void ZV_UINotifyGlobal::handle_notify_pass_tower(Dictionary* push) {
    constexpr const char* realms[] = {"地狱道", "饿鬼道", "畜生道", "修罗道", "人间道", "天道"};
    const char* realm = itemAt(realms, numOf<unsigned char>(push, "layer") - 1);
    if (!realm) return;
    const bool isHidden = numOf(push, "type") == 0;
    show_text(formatText(isHidden ? "【%s】通关%s神秘层" : "【%s】势不可挡，通关%s", nameIn(push, "nickname").c_str(),
                         realm));
}

void ZV_UINotifyGlobal::handle_notify_get_pet_animal_exp(Dictionary* push) {
    tell("【%s】运气极佳，培养龙王出现大暴击直接升级", push, "nickname");
}

void ZV_UINotifyGlobal::handle_notify_spring_festival_pet_award(Dictionary* push) {
    const std::string pet = itemName(numOf(push, "pet_id"));
    if (pet.empty()) return;
    show_text(formatText("恭喜【%s】获得了中秋宠物%s", nameIn(push, "nickname").c_str(), pet.c_str()));
}

void ZV_UINotifyGlobal::handle_notify_find_immortal_five_notify(Dictionary* push) {
    constexpr int purpleFish = 3, firstStageTold = 4;
    const int fish = numOf(push, "yu_qi"), stage = numOf(push, "stage");
    if (fish < purpleFish || stage < firstStageTold) return;
    const bool isPurple = fish == purpleFish;
    const std::string numeral = ZVCommonFunctions::name_by_number(stage);
    show_text(formatText("【%s】运气奇佳，将<c:%s>【%s】</c>吹至第<c:%s>%s</c>阶", nameIn(push, "nick_name").c_str(),
                         isPurple ? "P" : "Y", isPurple ? "紫龙鱼" : "金龙鱼", "G",
                         (numeral.empty() ? std::to_string(stage) : numeral).c_str()));
}

void ZV_UINotifyGlobal::handle_notify_award_library_stunt_notify(Dictionary* push) {
    Dictionary* stunt = tableRow("map_绝技.plist", numOf(push, "sigil_stunt_id"));
    if (!stunt) return;
    show_text(formatText("【%s】天赋过人，领悟了绝招【%s】", nameIn(push, "nick_name").c_str(),
                         textOf(stunt, "name").c_str()));
}

void ZV_UINotifyGlobal::handle_notify_unlock_supernatural(Dictionary* push) {
    const std::string graded =
        nameOfRow(ZV_FightConfig::mapRoleSuperNatural(), "supernatural_type_id", numOf(push, "supernatural_type_id"));
    const std::string power = ZVRegex::regexStringReplace("\\d+.+", graded, "");  // "镇魂1级" is "镇魂"
    if (power.empty()) return;
    show_text(formatText("恭喜【%s】解锁神通【%s】", nameIn(push, "nickname").c_str(), power.c_str()));
}

void ZV_UINotifyGlobal::handle_notify_study_exclusive_supernatural_notify(Dictionary* push) {
    const std::string power =
        nameOfRow(gameTable("map_exclusive_supernatural.json"), "supernatural_id", numOf(push, "supernatural_id"));
    if (power.empty()) return;
    show_text(formatText("恭喜【%s】学会神通【%s】", nameIn(push, "nick_name").c_str(), power.c_str()));
}

void ZV_UINotifyGlobal::handle_notify_player_gather_nimbus(Dictionary* push) {
    show_text(formatText("【%s】猎得%d倍武魂%d点", nameIn(push, "nick_name").c_str(), numOf(push, "buff_times"),
                         numOf(push, "nimbus_num")));
}

void ZV_UINotifyGlobal::handle_notify_lantern_award(Dictionary* push) {
    Dictionary* award = record({{"type", memberOf(push, "present_type")},
                                {"count", memberOf(push, "count")},
                                {"award_id", memberOf(push, "present_id")}});
    show_text(formatText("【%s】用走马灯%s", nameIn(push, "nickname").c_str(), parse_award_info(award).c_str()));
}

void ZV_UINotifyGlobal::handle_dragonball_notify(Dictionary* push) {
    constexpr int purple = 4;
    Dictionary* kind = DragonballTable::kindOf(numOf(push, "dragonball_id"));
    if (!kind) return;
    // Lesser balls keep the banner's own yellow, which is that of the golden ones too.
    show_text(formatText("恭喜【%s】获得龙珠<c:%s>【%s】</c>", nameIn(push, "player_nickname").c_str(),
                         numOf(kind, "quality_id") == purple ? "P" : "Y", textOf(kind, "name").c_str()));
}

// Contests

void ZV_UINotifyGlobal::handle_super_sport_notify_global(Dictionary* push) {
    constexpr int newFirstPlace = 11;
    Dictionary* top = dictOf(valueAt(push, "ranking_top/0"));
    if (numOf(push, "notify_type") != newFirstPlace || !top) return;
    tell("【%s】击败【%s】成为竞技场第一名", top, "player_nickname", "old_player_nickname");
}

void ZV_UINotifyGlobal::handle_chaos_pk_notify(Dictionary* push) {
    constexpr int begun = 6;
    show_text(numOf(push, "notify_type") == begun ? "大乱斗开始" : "大乱斗结束");
}

void ZV_UINotifyGlobal::handle_faction_war_notify_open_faction_war(Dictionary* push) {
    if (numOf(push, "round") == 1) show_text("帮派战开始");
}

void ZV_UINotifyGlobal::handle_faction_war_notify_faction_war_over(Dictionary* push) {
    tell("【%s】获得本周帮派战冠军", push, "win_faction_name");
}

void ZV_UINotifyGlobal::handle_notify_update_server_war_step(Dictionary* push) {
    tellStep(push, {{11, "天下第一澜星赛开始准备"},
                    {12, "天下第一澜星赛开始报名"},
                    {14, "天下第一澜星赛淘汰赛开始了"},
                    {19, "天下第一澜星赛16强赛开始了"},
                    {21, "天下第一澜星赛8强赛开始了"},
                    {23, "天下第一澜星赛4强赛开始了"},
                    {25, "天下第一澜星赛半决赛开始了"},
                    {27, "天下第一澜星赛决赛开始了"}});
}

void ZV_UINotifyGlobal::handle_notify_server_war_winner(Dictionary* push) {
    tell("恭喜【%s】获得天下第一澜星赛冠军", push, "nickname");
}

void ZV_UINotifyGlobal::handle_world_faction_war_update_world_faction_war_step(Dictionary* push) {
    tellStep(push, {{6, "雄霸天下跨服赛开始准备"},
                    {7, "雄霸天下跨服赛开始报名"},
                    {9, "雄霸天下跨服赛淘汰赛开始了"},
                    {12, "雄霸天下跨服赛16强赛开始了"},
                    {14, "雄霸天下跨服赛8强赛开始了"},
                    {16, "雄霸天下跨服赛4强赛开始了"},
                    {18, "雄霸天下跨服赛半决赛开始了"},
                    {22, "雄霸天下跨服赛决赛开始了"}});
}

void ZV_UINotifyGlobal::handle_world_faction_war_world_faction_war_winner(Dictionary* push) {
    tell("【%s】获得雄霸天下跨服赛冠军", push, "nickname");
}

void ZV_UINotifyGlobal::handle_world_faction_war_update_server_faction_war_step(Dictionary* push) {
    tellStep(push, {{11, "雄霸天下选拔赛开始准备"},
                    {12, "雄霸天下选拔赛开始报名"},
                    {14, "雄霸天下选拔赛淘汰赛开始了"},
                    {19, "雄霸天下选拔赛16强赛开始了"},
                    {21, "雄霸天下选拔赛8强赛开始了"},
                    {23, "雄霸天下选拔赛4强赛开始了"},
                    {25, "雄霸天下选拔赛半决赛开始了"},
                    {27, "雄霸天下选拔赛决赛开始了"}});
}

void ZV_UINotifyGlobal::handle_world_faction_war_server_faction_war_winner(Dictionary* push) {
    tell("【%s】获得雄霸天下选拔赛冠军", push, "nickname");
}

// The world boss

void ZV_UINotifyGlobal::handle_world_boss_open_world_boss(Dictionary* push) {
    if (!isFunctionOpen(function::worldBoss)) return;
    const int status = numOf(push, "status");
    if (status == preparing) tell("挑战世界BOSS<c:R>%s</c>开始准备", push, "monster_name");
    if (status == started) tell("挑战世界BOSS<c:R>%s</c>正式开始", push, "monster_name");
}

void ZV_UINotifyGlobal::handle_world_boss_close_world_boss(Dictionary* push) {
    if (isFunctionOpen(function::worldBoss)) tell("挑战世界BOSS<c:R>%s</c>已结束", push, "monster_name");
}

void ZV_UINotifyGlobal::handle_world_boss_defeat_world_boss(Dictionary* push) {
    if (!isFunctionOpen(function::worldBoss)) return;
    tell("【%s】大展神威，击杀了世界BOSS<c:R>%s</c>", push, "player_name", "monster_name");
}

// Only the wounds of the realm's bosses are announced.
void ZV_UINotifyGlobal::handle_world_boss_low_health(Dictionary*) {}

// The realm

void ZV_UINotifyGlobal::handle_notify_fairyland_change_status(Dictionary* push) {
    const int status = numOf(push, "status");
    show_text(formatText("仙界已成功%s", status == 1 || status == 2 ? "关闭" : "开启"));
}

void ZV_UINotifyGlobal::handle_fairyland_boss_open_st_world_boss(Dictionary* push) {
    const int status = numOf(push, "status");
    if (status == preparing) show_text("挑战仙界BOSS开始准备");
    if (status == started) tell("挑战仙界BOSS<c:R>%s</c>正式开始", push, "monster_name");
}

void ZV_UINotifyGlobal::handle_fairyland_boss_low_health(Dictionary* push) {
    if (numOf(push, "state") != 0) return;
    const std::string boss = RealmBoss::boss_name_by_id(numOf(push, "st_world_boss_id"));
    show_text(formatText("仙界BOSS<c:R>%s</c>重伤了，大家快冲啊", boss.c_str()));
}

void ZV_UINotifyGlobal::handle_fairyland_boss_close_st_world_boss(Dictionary* push) {
    tell("挑战仙界BOSS<c:R>%s</c>已结束 胜利方:%s", push, "monster_name", "win_server_name");
}

void ZV_UINotifyGlobal::handle_fairyland_boss_defeat_world_boss(Dictionary* push) {
    tell("【%s】击杀了仙界BOSS<c:R>%s</c>,【%s】每个参赛者获得击杀礼包一份", push, "player_nickname", "monster_name",
         "player_server_name");
    tell("【%s】获得了最后的胜利,每个参赛者获得3个礼包", push, "win_server_name");
}

}  // namespace Zelvan
