CREATE TABLE quest(id INTEGER, type INTEGER, title TEXT, level INTEGER, begin_npc_id INTEGER, end_npc_id INTEGER,
    mission_id INTEGER, is_talk_quest INTEGER);
INSERT INTO quest VALUES(1, 1, '初入江湖', 1, 7, 7, 0, 1), (2, 1, '后山采药', 2, 7, 7, 1, 0);
