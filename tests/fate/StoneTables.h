// A few kinds of fate stones, the qualities and the hunters.
#pragma once

#include "tests/support/MemoryTables.h"

// Serves the tables from memory in place of files. Each Kind is the key of its stone in
// map_fate.plist, so the two must change together; unknown has no entry on purpose.
struct StoneTables : MemoryTables {
    enum Kind {
        junk = 5,
        blue = 20,
        purple = 30,
        origin = 35,
        golden = 40,
        late = 44,
        fire = 52,
        heaven = 60,
        unknown = 99
    };

    StoneTables() {
        // The late stone needs level 110, and heaven names 30 and 40, purple and golden, as the
        // stones it can activate.
        give("map_fate.plist", R"({
            "5": {"name": "霉", "fate_quality_id": 1}, "20": {"name": "蓝", "fate_quality_id": 3},
            "30": {"name": "紫", "fate_quality_id": 4}, "35": {"name": "初", "fate_quality_id": 6},
            "40": {"name": "金", "fate_quality_id": 5}, "44": {"name": "红", "fate_quality_id": 7, "require_level": 110},
            "52": {"name": "火", "fate_quality_id": 6},
            "60": {"name": "天", "fate_quality_id": 8, "actived_fate_id": 30, "actived_fate_id2": 40}})");
        give("map_fate_quality.plist", R"({"1": {"money": 300}, "3": {"exp": 60}, "6": {"exp": 1200}})");
        give("map_fate_npc.plist",
             R"({"1": {"name": "周半仙"}, "2": {"name": "袁天罡"}, "3": {"name": "鬼谷子"}, "4": {"name": "张道陵"}})");
    }
};
