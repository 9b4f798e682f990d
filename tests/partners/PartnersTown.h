// A town whose player has four roles: himself, player-role 1, and the partners 2 to 4, who are of the kinds 7 to 9.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

using namespace Zelvan;
using Texts = TestTown::Texts;

struct PartnersTown : MemoryTables, TestTown {
    PartnersTown()
        : TestTown({{"main_player_id", 1},
                    {"main_player_role_id", 1},
                    {"player_main_role_id", 1},
                    {"player_nickname", "云中客"},
                    {"player_fame", 100},
                    {"player_level", 30},
                    {"vip_level", 5},
                    {"vip_system", true}}) {
        give("map_角色.plist", R"({"1": {"name": "剑灵", "head": "head_1"},
                                  "7": {"name": "阿青", "head": "head_7", "sign": "AQing"},
                                  "8": {"name": "老周", "head": "head_8", "sign": "LaoZhou"},
                                  "9": {"name": "铁牛", "head": "head_9", "sign": "TieNiu"}})");
        reply("role.get_role_list", {{"role_list", roles()}});
        sent();
    }

    static GivenList roles() {
        GivenList list;
        for (int id = 1; const char* name : {"剑灵", "阿青", "老周", "铁牛"}) {
            list.add({{"player_role_id", id}, {"role_id", id == 1 ? 1 : id + 5}, {"role_name", name}});
            ++id;
        }
        return list;
    }
};
