// The names under which the world keeps what the session knows: worldNum(key::town_id). Spelled as the server and the
// older parts of the game spell them.
#pragma once

#include <string>

namespace Zelvan::key {

#define KEY(name) inline constexpr char name[] = #name

// Connection. What is present counts, whatever its value: a player id means logged in.
KEY(main_player_id);     // int, of the game server
KEY(st_main_player_id);  // int, of the realm
KEY(reConnect);          // a reconnect was asked for: the gateway gives up instead of resuming
KEY(st_reConnect);
KEY(keepalive);  // session tokens
KEY(keep_st_alive);
KEY(login_st_world);  // the realm is wanted
KEY(login_st_world_time);
KEY(st_world_server);
KEY(st_world_host);
KEY(st_world_port);
KEY(st_world_pass_code);
KEY(server_time);        // as received, seconds
KEY(delta_server_time);  // int, seconds ahead of this device

// Account and server.
KEY(game_player_id);
KEY(game_server);
KEY(game_server_id);
KEY(game_host);
KEY(game_port);
KEY(g_login_hash);
KEY(g_enter_time);
KEY(server_name);
KEY(server_real_name);
KEY(default_server_name);
KEY(create_role_ser);
KEY(adding_new_role);
KEY(switch_role);
KEY(selection_role_success);
KEY(role_choice);  // the figure and name that he was about to take
KEY(GET_AFFICHE_ONCE);
inline std::string noticesSeen(int playerId) {
    return "GET_AFFICHE_ONCE_" + std::to_string(playerId);
}

// What the server allows.
KEY(vip_system);
KEY(recharge_enable);
KEY(letter_enable);
KEY(wei_xin_app_ext_enable);
KEY(world_boss_robot_enable);
KEY(world_faction_war_enable);
KEY(show_update_notice);
KEY(max_chat_length);
KEY(max_sale_ingots);
KEY(max_sale_items);
KEY(mod_player_function_list);  // array of the ids of the open game functions
KEY(is_handle_function_list);

// Places.
KEY(town_id);            // shown, or to be shown
KEY(last_city_town_id);  // the last ordinary town
KEY(town_key);           // how far the player has come; kept current
KEY(zv_town_key);        // the same at login
KEY(mission_id);         // the dungeon to enter
KEY(in_town);
KEY(send_enter_town);
KEY(mod_enter_town);  // the own entry record, positions already local
KEY(backmusic);

// The player. Replies keep these current; coins are 64 bits wide.
KEY(mod_get_player_info);  // the whole last answer
KEY(player_level);
KEY(player_experience);
KEY(player_max_experience);
KEY(player_coins);
KEY(player_ingot);
KEY(player_power);
KEY(player_max_power);
KEY(player_extra_power);
KEY(player_max_extra_power);
KEY(player_max_health);
KEY(player_fame);
KEY(player_skill);  // this and the next one once somebody has asked
KEY(player_state_points);
KEY(player_combat);
KEY(player_cmp_id);
KEY(player_nickname);
KEY(player_pack_empty_num);
KEY(soul_stone_count);
KEY(vip_level);
KEY(is_star);
KEY(is_tester);
KEY(character_name);
KEY(encoded_character_name);
KEY(camp_salary);
KEY(selcamp_player_cmp_id);
KEY(faction_id);

// His figure and his partners.
KEY(main_player_role_id);  // player-role id of the main role
KEY(player_main_role_id);  // its row in the role table
KEY(player_role_sign);
KEY(main_player_nickname);
KEY(main_player_appearance);
KEY(main_player_equip_item_id);
KEY(main_player_plist_name);
KEY(main_player_role_sign);
KEY(main_role_plist);
KEY(mainRole_avatar_id);
KEY(mainRole_transport_id);
KEY(needSetPlayerMainRole);
KEY(is_update_transport);
KEY(role_list_count);
KEY(listener_count);
inline std::string nameOfPlayerRole(int id) {
    return "player_role_id_to_name_" + std::to_string(id);
}
inline std::string roleOfPlayerRole(int id) {
    return "player_role_id_to_roleid_" + std::to_string(id);
}
inline std::string playerRoleOfRole(int id) {
    return "roleid_to_player_role_id_" + std::to_string(id);
}

// Quests, dungeons and the way to them.
KEY(main_quest_id);
KEY(limit_main_quest_id);
KEY(limit_main_quest_npc_id);
KEY(accept_slave_quest);
KEY(autoQuest);
KEY(request_quest_by_npc);
KEY(npc_quest_id);
KEY(npc_dialog_quest_list);
KEY(npcdlg_tasks);
inline constexpr char npcdlg_npcid[] = "npcdlg.npcid";
KEY(guide);  // the tutorial of the present character, a ZVGuide
KEY(guide_quest_data);
KEY(need_update_complete_quest);
KEY(no_update_traceQuest);
KEY(tag_completeQuest);
KEY(trace_mission_text);
KEY(trace_mission_type);
KEY(update_tracezone_mission);
KEY(update_tracezone_town_name);
KEY(tips_mission_id);
KEY(tip_reel_mission_id);
KEY(tip_questdlg_mission_id);
KEY(show_tip_guide);
KEY(finder_type);
KEY(finderByType);
KEY(force_update_npc);
KEY(instance_map);
KEY(instance_map_quest);
KEY(instance_heromap);
KEY(has_hero_mission);
KEY(mission_hero_town_id);
KEY(the_mission_status);

// Activities, battles and single features.
KEY(activity_flag_assistant);
KEY(activity_flag_call_eat);
KEY(activity_flag_can_join_faction_activity);
KEY(activity_flag_chaos_pk);
KEY(activity_flag_faction_war);
KEY(activity_flag_rulai);
KEY(activity_flag_world_boss);
KEY(activity_flag_world_boss_chiyanshou);
KEY(activity_flag_world_boss_qingtianmu);
KEY(dailyActivity);
KEY(factionwar_notify_status_status);
KEY(faction_open_god);
KEY(remain_incense_times);
KEY(rulai_status);
KEY(rulai_show_time);
KEY(rulai_remain_time);
KEY(show_dragonball_open);
KEY(tower_key);
KEY(new_year_npc_visit);
KEY(custom_battle_result);
KEY(is_playing_custom_battle);
KEY(_fight_update_role_lv);
KEY(delayNotification);
KEY(unreceive_friend_list_exist);
KEY(rolled_trainings);

// Tables.
KEY(map_assistant);
KEY(map_fate);
KEY(map_fate_quality);
inline constexpr char map_roles[] = "map_角色";
inline constexpr char map_towns[] = "map_城镇";
inline constexpr char map_mounts[] = "map_坐骑";

// The panel controller's own.
KEY(_UICtrlOpenDlgInfo);
KEY(_UICtrlOpenImpCls);

#undef KEY

}  // namespace Zelvan::key
