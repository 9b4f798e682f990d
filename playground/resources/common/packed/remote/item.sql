-- The order of the columns is that of the lines in an item's tip. The scale of item 7 is that of all icons.
CREATE TABLE item(id INTEGER PRIMARY KEY, name TEXT, plist TEXT, type_id INTEGER, type_name TEXT,
    max_repeat_num INTEGER DEFAULT 1, usage TEXT DEFAULT '', description TEXT, quality INTEGER, require_level INTEGER,
    price INTEGER, scale REAL DEFAULT 0.75,
    equip_job_1 INTEGER DEFAULT 0, equip_job_2 INTEGER DEFAULT 0, equip_job_3 INTEGER DEFAULT 0,
    equip_job_5 INTEGER DEFAULT 0, equip_job_6 INTEGER DEFAULT 0, health INTEGER DEFAULT 0, attack INTEGER DEFAULT 0,
    defense INTEGER DEFAULT 0, stunt_attack INTEGER DEFAULT 0, stunt_defense INTEGER DEFAULT 0,
    magic_attack INTEGER DEFAULT 0, magic_defense INTEGER DEFAULT 0, health_up INTEGER DEFAULT 0,
    attack_up INTEGER DEFAULT 0, defense_up INTEGER DEFAULT 0, stunt_attack_up INTEGER DEFAULT 0,
    stunt_defense_up INTEGER DEFAULT 0, magic_attack_up INTEGER DEFAULT 0, magic_defense_up INTEGER DEFAULT 0,
    strength INTEGER DEFAULT 0, agile INTEGER DEFAULT 0, intellect INTEGER DEFAULT 0);

-- Weapons of the 武圣.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, equip_job_1,
    attack, attack_up, stunt_attack, stunt_attack_up, strength) VALUES
    (111, '铁枪', '枪杆磨得发亮，是新兵的第一件兵器。', 2, 1, 400, 2, 1, 40, 4, 10, 1, 0),
    (112, '破阵枪', '一枪在手，敢闯敌阵。', 3, 10, 1100, 2, 1, 85, 9, 20, 2, 6),
    (113, '盘龙戟', '戟上盘龙，舞动时隐有龙吟。', 4, 40, 5000, 2, 1, 295, 33, 75, 8, 11),
    (114, '霸王神枪', '力拔山兮，非真英雄不能举。', 5, 60, 10800, 2, 1, 530, 59, 130, 14, 15);

-- Weapons of the 剑灵.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, equip_job_2,
    attack, attack_up, stunt_attack, stunt_attack_up, strength) VALUES
    (103, '铁剑', '寻常铁剑，胜在趁手。', 2, 1, 400, 2, 1, 40, 4, 10, 1, 0),
    (101, '青锋剑', '镇上铁匠的得意之作。', 3, 10, 1100, 2, 1, 85, 9, 20, 2, 6),
    (104, '紫电剑', '出鞘时紫光一闪，快如闪电。', 4, 40, 5000, 2, 1, 295, 33, 75, 8, 11),
    (105, '太虚神剑', '采天外陨铁，炼四十九日而成。', 5, 60, 10800, 2, 1, 530, 59, 130, 14, 15),
    (106, '开天剑', '传说曾劈开混沌的神器。', 5, 100, 30200, 2, 1, 1290, 143, 320, 36, 21);

-- Weapons of the 飞羽.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, equip_job_3,
    attack, attack_up, stunt_attack, stunt_attack_up, strength) VALUES
    (116, '猎弓', '山中猎户用的桑木弓。', 2, 1, 400, 2, 1, 40, 4, 10, 1, 0),
    (117, '穿云弓', '箭出穿云，雁落无声。', 3, 10, 1100, 2, 1, 85, 9, 20, 2, 6),
    (118, '落月弓', '弓如满月，箭似流星。', 4, 40, 5000, 2, 1, 295, 33, 75, 8, 11),
    (119, '射日神弓', '弓弦一响，金乌低头。', 5, 60, 10800, 2, 1, 530, 59, 130, 14, 15);

-- Weapons of the 将星.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, equip_job_5,
    attack, attack_up, stunt_attack, stunt_attack_up, strength) VALUES
    (121, '铜锤', '沉甸甸的，能砸核桃。', 2, 1, 400, 2, 1, 40, 4, 10, 1, 0),
    (122, '震山锤', '一锤落地，山石俱裂。', 3, 20, 1800, 2, 1, 135, 15, 35, 4, 7),
    (123, '擎天锤', '镇守天门的神将所留。', 4, 40, 5000, 2, 1, 295, 33, 75, 8, 11);

-- Weapons of the 术士.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, equip_job_6,
    magic_attack, magic_attack_up, stunt_attack, stunt_attack_up, intellect) VALUES
    (126, '桃木杖', '百年桃木，可以辟邪。', 2, 1, 400, 2, 1, 40, 4, 10, 1, 0),
    (127, '玄冰杖', '杖头寒冰，终年不化。', 3, 20, 1800, 2, 1, 135, 15, 35, 4, 7),
    (128, '九幽法杖', '引九幽之火焚尽妖邪。', 4, 40, 5000, 2, 1, 295, 33, 75, 8, 11);

-- Helmets.
INSERT INTO item(id, name, description, quality, require_level, price, type_id,
    stunt_defense, stunt_defense_up, health, health_up) VALUES
    (131, '布巾', '束发的青布方巾。', 1, 1, 200, 1, 20, 2, 35, 4),
    (132, '精铁盔', '挡得住山贼的闷棍。', 3, 10, 1100, 1, 40, 4, 85, 9),
    (133, '紫金冠', '冠上明珠，夜里也放光。', 4, 40, 5000, 1, 145, 16, 295, 33),
    (134, '凌霄宝冠', '凌霄殿上仙官所戴。', 5, 60, 10800, 1, 265, 29, 530, 59);

-- Soul vessels.
INSERT INTO item(id, name, description, quality, require_level, price, type_id,
    health, health_up) VALUES
    (136, '聚魂珠', '握在手里微微发暖。', 2, 1, 400, 3, 140, 16),
    (137, '养魂灯', '灯火不灭，魂魄不散。', 3, 20, 1800, 3, 510, 57),
    (138, '镇魂塔', '七层小塔，可镇心魔。', 4, 40, 5000, 3, 1100, 122),
    (139, '混元珠', '珠中自有一方天地。', 5, 60, 10800, 3, 1980, 220);

-- Clothes; from quality 3 and level 10 on they change the figure.
INSERT INTO item(id, name, description, quality, require_level, price, type_id,
    defense, defense_up, health, health_up) VALUES
    (102, '粗布衣', '洗过很多次，依然结实。', 1, 1, 200, 4, 30, 3, 145, 16),
    (141, '青云袍', '青云观弟子的道袍。', 3, 10, 1100, 4, 75, 8, 335, 37),
    (142, '玄鳞甲', '以黑蛟鳞片缀成，刀枪难入。', 4, 40, 5000, 4, 255, 28, 1175, 131),
    (143, '天蚕宝衣', '轻若无物，水火不侵。', 5, 60, 10800, 4, 460, 51, 2110, 234),
    (144, '九霄仙衣', '织女以云霞织就。', 5, 80, 17100, 4, 730, 81, 3345, 372);

-- Amulets.
INSERT INTO item(id, name, description, quality, require_level, price, type_id,
    stunt_attack, stunt_attack_up) VALUES
    (146, '平安符', '出门前在土地庙求来的。', 2, 1, 400, 5, 30, 3),
    (147, '碧玉佩', '温润通透，能凝神静气。', 3, 20, 1800, 5, 100, 11),
    (148, '八卦镜', '照妖辟邪，百鬼莫近。', 4, 40, 5000, 5, 220, 24),
    (149, '乾坤符', '一笔画尽乾坤。', 5, 60, 10800, 5, 395, 44);

-- Shoes.
INSERT INTO item(id, name, description, quality, require_level, price, type_id,
    magic_defense, magic_defense_up) VALUES
    (151, '草鞋', '走山路最是轻便。', 1, 1, 200, 6, 20, 2),
    (152, '疾风靴', '穿上便觉脚下生风。', 3, 10, 1100, 6, 40, 4),
    (153, '踏云履', '踏雪无痕，踏云有影。', 4, 40, 5000, 6, 145, 16),
    (154, '追星靴', '一步千里，可追流星。', 5, 60, 10800, 6, 265, 29);

-- Things to use.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, max_repeat_num) VALUES
    (7, '金疮药', '止血生肌，使用后获得20点经验。', 1, 1, 50, 10005, 99),
    (9, '体力包子', '刚出笼的肉包子，吃下恢复20点体力。', 2, 1, 200, 10005, 99),
    (10, '铜钱袋', '打开可得10000铜钱。', 2, 1, 100, 10005, 99),
    (11, '声望令', '使用后获得100声望。', 3, 10, 300, 10005, 99),
    (12, '阅历书', '前辈的游记，读后获得500阅历。', 3, 10, 300, 10005, 99),
    (13, '重铸石', '可将一件武器重铸为其他职业的武器。', 4, 40, 2000, 14000, 99),
    (14, '黄玉牌', '可在宝物商人处换购极品装备。', 5, 1, 0, 10006, 999),
    (15, '荣誉勋章', '至高无上的荣誉象征，制作传说中神器的材料。', 5, 1, 5000, 11004, 99);

-- Reels: 201 to 203 make the elixirs of the first grade, the others the piece in their name.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, max_repeat_num) VALUES
    (201, '一品武力丹卷轴', '载有一品武力丹炼法。', 2, 20, 400, 1001, 99),
    (202, '一品绝技丹卷轴', '载有一品绝技丹炼法。', 2, 20, 400, 1001, 99),
    (203, '一品法术丹卷轴', '载有一品法术丹炼法。', 2, 20, 400, 1001, 99),
    (211, '青锋剑卷轴', '可制作10级装备青锋剑，并保留一定强化等级。', 3, 10, 275, 1002, 1),
    (212, '紫电剑卷轴', '可制作40级装备紫电剑，并保留一定强化等级。', 4, 40, 1250, 1002, 1),
    (213, '盘龙戟卷轴', '可制作40级装备盘龙戟，并保留一定强化等级。', 4, 40, 1250, 1002, 1),
    (214, '落月弓卷轴', '可制作40级装备落月弓，并保留一定强化等级。', 4, 40, 1250, 1002, 1),
    (215, '玄鳞甲卷轴', '可制作40级装备玄鳞甲，并保留一定强化等级。', 4, 40, 1250, 1002, 1),
    (216, '紫金冠卷轴', '可制作40级装备紫金冠，并保留一定强化等级。', 4, 40, 1250, 1002, 1),
    (217, '太虚神剑卷轴', '可制作60级装备太虚神剑，并保留一定强化等级。', 5, 60, 2700, 1002, 1);

-- Materials.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, max_repeat_num) VALUES
    (8, '引路符', '符上画着回青石镇的路。', 2, 1, 0, 10003, 99),
    (301, '铁矿石', '打造兵器的常用材料。', 1, 1, 20, 10003, 250),
    (302, '狼皮', '厚实的野狼皮，可缝制衣甲。', 1, 1, 20, 10003, 250),
    (303, '桃木', '纹理细密，宜作弓杖。', 1, 1, 30, 10003, 250),
    (304, '止血草', '后山常见的草药，炼丹的辅料。', 2, 1, 40, 10003, 250),
    (305, '灵芝', '生在悬崖，炼丹主料。', 2, 20, 80, 10003, 99),
    (306, '朱砂', '画符炼丹都少不了它。', 2, 20, 80, 10003, 99),
    (307, '玄铁', '比寻常铁重三倍，可铸利器。', 3, 40, 200, 10003, 99),
    (308, '天蚕丝', '柔韧无比，刀割不断。', 3, 40, 200, 10003, 99),
    (309, '寒冰晶', '取自千年冰洞。', 3, 40, 240, 10003, 99),
    (310, '蛟龙鳞', '黑蛟蜕下的鳞片，极为难得。', 4, 40, 800, 10004, 99),
    (311, '天外陨铁', '随流星坠落人间，可铸神兵。', 5, 60, 2000, 10004, 99);

-- Elixirs, three kinds in seven grades.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, max_repeat_num) VALUES
    (401, '一品武力丹', '永久增加武力，服用次数越多，药效越差。', 2, 20, 500, 11001, 99),
    (402, '二品武力丹', '永久增加武力，服用次数越多，药效越差。', 3, 30, 1000, 11001, 99),
    (403, '三品武力丹', '永久增加武力，服用次数越多，药效越差。', 3, 40, 1500, 11001, 99),
    (404, '四品武力丹', '永久增加武力，服用次数越多，药效越差。', 4, 50, 2000, 11001, 99),
    (405, '五品武力丹', '永久增加武力，服用次数越多，药效越差。', 4, 60, 2500, 11001, 99),
    (406, '六品武力丹', '永久增加武力，服用次数越多，药效越差。', 5, 70, 3000, 11001, 99),
    (407, '七品武力丹', '永久增加武力，服用次数越多，药效越差。', 5, 80, 3500, 11001, 99),
    (411, '一品绝技丹', '永久增加绝技，服用次数越多，药效越差。', 2, 20, 500, 11002, 99),
    (412, '二品绝技丹', '永久增加绝技，服用次数越多，药效越差。', 3, 30, 1000, 11002, 99),
    (413, '三品绝技丹', '永久增加绝技，服用次数越多，药效越差。', 3, 40, 1500, 11002, 99),
    (414, '四品绝技丹', '永久增加绝技，服用次数越多，药效越差。', 4, 50, 2000, 11002, 99),
    (415, '五品绝技丹', '永久增加绝技，服用次数越多，药效越差。', 4, 60, 2500, 11002, 99),
    (416, '六品绝技丹', '永久增加绝技，服用次数越多，药效越差。', 5, 70, 3000, 11002, 99),
    (417, '七品绝技丹', '永久增加绝技，服用次数越多，药效越差。', 5, 80, 3500, 11002, 99),
    (421, '一品法术丹', '永久增加法术，服用次数越多，药效越差。', 2, 20, 500, 11003, 99),
    (422, '二品法术丹', '永久增加法术，服用次数越多，药效越差。', 3, 30, 1000, 11003, 99),
    (423, '三品法术丹', '永久增加法术，服用次数越多，药效越差。', 3, 40, 1500, 11003, 99),
    (424, '四品法术丹', '永久增加法术，服用次数越多，药效越差。', 4, 50, 2000, 11003, 99),
    (425, '五品法术丹', '永久增加法术，服用次数越多，药效越差。', 4, 60, 2500, 11003, 99),
    (426, '六品法术丹', '永久增加法术，服用次数越多，药效越差。', 5, 70, 3000, 11003, 99),
    (427, '七品法术丹', '永久增加法术，服用次数越多，药效越差。', 5, 80, 3500, 11003, 99);

-- Gift packs.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, max_repeat_num) VALUES
    (501, '新手礼包', '打开可得铜钱和金疮药。', 2, 1, 0, 10007, 99),
    (502, '材料宝箱', '内有几样打造的材料。', 3, 10, 0, 10007, 99),
    (503, '30级成长礼包', '打开获得30元宝和丹药：一品武力丹、一品绝技丹各两颗。', 4, 30, 0, 10009, 1),
    (504, '50级成长礼包', '打开获得50元宝和卷轴：紫电剑卷轴、玄鳞甲卷轴。', 4, 50, 0, 10009, 1),
    (505, '节日礼包', '佳节同庆，打开可获得各种神秘物品。', 5, 1, 0, 10010, 99);

-- Gold oils, under their ids in map_oil.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, max_repeat_num) VALUES
    (901, '金油一星', '为20级装备镀金，可大幅度提升强化属性。', 4, 20, 1000, 15000, 99),
    (902, '金油二星', '为40级装备镀金，可大幅度提升强化属性。', 5, 40, 2000, 15000, 99),
    (903, '金油三星', '为60级装备镀金，可大幅度提升强化属性。', 5, 60, 3000, 15000, 99),
    (904, '金油四星', '为80级装备镀金，可大幅度提升强化属性。', 5, 80, 4000, 15000, 99),
    (905, '金油五星', '为100级装备镀金，可大幅度提升强化属性。', 5, 100, 5000, 15000, 99);

-- A mount, under its id in map_坐骑, and a pet.
INSERT INTO item(id, name, description, quality, require_level, price, type_id, max_repeat_num) VALUES
    (1094, '飞剑', '御剑而行，日行千里。', 4, 8, 0, 7, 1),
    (1101, '灵狐', '通人性的小狐狸，会一直跟着你。', 4, 20, 0, 8, 1);

-- All jobs wear what is no weapon. The name of an elixir's icon tells its grade.
UPDATE item SET equip_job_1 = 1, equip_job_2 = 1, equip_job_3 = 1, equip_job_5 = 1, equip_job_6 = 1
    WHERE type_id IN (1, 3, 4, 5, 6);
UPDATE item SET plist = 'item_' || CASE WHEN type_id BETWEEN 11001 AND 11003 THEN name ELSE id END;
WITH type(id, name) AS (VALUES (1, '头盔'), (2, '武器'), (3, '魂器'), (4, '衣服'), (5, '护符'), (6, '鞋子'), (7, '坐骑'),
    (8, '宠物'), (1001, '丹药卷轴'), (1002, '装备卷轴'), (10003, '材料'), (10004, '材料'), (10005, '道具'), (10006, '玉牌'),
    (10007, '礼包'), (10009, '礼包'), (10010, '礼包'), (11001, '丹药'), (11002, '丹药'), (11003, '丹药'), (11004, '勋章'),
    (14000, '道具'), (15000, '金油'))
UPDATE item SET type_name = (SELECT name FROM type WHERE type.id = item.type_id);

-- Upgrade levels 1 to 120, ten to a rank: 凡品1级 to 至尊10级.
CREATE TABLE item_level(level INTEGER, name TEXT);
INSERT INTO item_level VALUES (0, '未强化');
WITH RECURSIVE step(n) AS (SELECT 0 UNION ALL SELECT n + 1 FROM step WHERE n < 119)
INSERT INTO item_level
    SELECT n + 1, substr('凡品良品上品精品极品灵器法器宝器仙器神器圣器至尊', n / 10 * 2 + 1, 2) || (n % 10 + 1) || '级' FROM step;
