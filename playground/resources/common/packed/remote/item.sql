-- The order of the columns is that of the lines in an item's tip.
CREATE TABLE item(id INTEGER, name TEXT, plist TEXT, type_id INTEGER, type_name TEXT, max_repeat_num INTEGER,
    usage TEXT, description TEXT, quality INTEGER, require_level INTEGER, price INTEGER, scale REAL,
    equip_job_1 INTEGER, equip_job_2 INTEGER, equip_job_3 INTEGER, equip_job_5 INTEGER, equip_job_6 INTEGER,
    health INTEGER, attack INTEGER, defense INTEGER, stunt_attack INTEGER, stunt_defense INTEGER,
    magic_attack INTEGER, magic_defense INTEGER,
    health_up INTEGER, attack_up INTEGER, defense_up INTEGER, stunt_attack_up INTEGER, stunt_defense_up INTEGER,
    magic_attack_up INTEGER, magic_defense_up INTEGER,
    strength INTEGER, agile INTEGER, intellect INTEGER);
-- The scale of item 7 is that of all icons.
INSERT INTO item(id, name, plist, type_id, type_name, max_repeat_num, usage, description, quality, require_level, price, scale) VALUES
    (7, '金疮药', 'item_7', 1001, '药品', 99, '右击使用', '止血生肌，行走江湖必备。', 1, 1, 50, 0.75),
    (8, '引路符', 'item_8', 10003, '任务', 1, '', '符上画着回青石镇的路。', 2, 1, 0, 0.75);
INSERT INTO item VALUES
    (101, '青锋剑', 'item_101', 2, '武器', 1, '', '镇上铁匠打的第一把好剑。', 3, 10, 1200, 0.75, 0, 1, 0, 0, 0,
     0, 85, 0, 20, 0, 0, 0, 0, 9, 0, 3, 0, 0, 0, 6, 2, 0),
    (102, '粗布衣', 'item_102', 4, '衣服', 1, '', '洗过很多次，依然结实。', 1, 1, 300, 0.75, 1, 1, 1, 1, 1,
     160, 0, 35, 0, 10, 0, 10, 20, 0, 4, 0, 1, 0, 1, 0, 0, 0);
CREATE TABLE item_level(level INTEGER, name TEXT);
INSERT INTO item_level VALUES(0, '普通'), (1, '精良'), (2, '上品'), (3, '极品');
