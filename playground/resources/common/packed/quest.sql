-- Main quests (type 1) follow each other by their ids.
CREATE TABLE quest(id INTEGER, type INTEGER, title TEXT, level INTEGER, begin_npc_id INTEGER, end_npc_id INTEGER,
    mission_id INTEGER, is_talk_quest INTEGER);
INSERT INTO quest VALUES
    (1, 1, '村长的委托', 1, 1, 3, 0, 1),
    (2, 1, '后山除妖', 1, 3, 3, 1, 0),
    (12, 1, '拜访镖头', 1, 1, 21, 0, 1),
    (13, 1, '清剿黑风寨', 1, 21, 1, 2, 0),
    (101, 2, '给铁匠带话', 1, 7, 5, 0, 1);
