-- Types: 1 main, 2 branch, 4 never tracked. Talks are pages, the NPC's and the player's in turn. The tutorial hangs on
-- the ids 1, 2, 4, 6, 10, 11, 70 and 71, the choice of a camp on 60. 11 comes before 10: it lets the inn's lesson
-- be given again.
--
-- Only the stand-in reads after_quest_id (which one must be handed in first), camp_id and the need_… columns: so many
-- clearings of the dungeon, counted as its last monster or as an item, or so many roles.
CREATE TABLE quest(id INTEGER PRIMARY KEY, after_quest_id INTEGER, type INTEGER, title TEXT, level INTEGER,
    begin_npc_id INTEGER, end_npc_id INTEGER, is_talk_quest INTEGER, mission_id INTEGER,
    award_experience INTEGER, award_coins INTEGER, award_item_id INTEGER,
    town_text TEXT, accept_talk TEXT, accepted_talk TEXT, completed_talk TEXT,
    need_count INTEGER DEFAULT 1, need_item_id INTEGER DEFAULT 0, need_roles INTEGER DEFAULT 0,
    camp_id INTEGER DEFAULT 0);

INSERT INTO quest(id, after_quest_id, type, title, level, begin_npc_id, end_npc_id, is_talk_quest, mission_id,
    award_experience, award_coins, award_item_id, town_text, accept_talk, accepted_talk, completed_talk) VALUES
    (1, 0, 1, '村长的委托', 1, 1, 3, 1, 0, 100, 2000, 103, '去客栈找[李大娘]',
        '后山近来不太平，李大娘最清楚，你去问问她。', '李大娘的客栈就在东边。',
        '是村长让你来的？可算把你盼来了。|大娘有事尽管吩咐。|这把铁剑你先拿着，路上用得着。'),
    (2, 1, 1, '后山除妖', 1, 3, 3, 0, 1, 160, 1000, 7, '前往[后山]击败',
        '我家伙计上山砍柴，叫一只小妖吓得滚了下来。|我这就上山看看。|先把兵器强化一下再去，千万小心。',
        '小妖还在后山，伙计们都不敢出门。', '好身手！这下大家能安心上山了。'),
    (3, 2, 1, '回报村长', 2, 3, 1, 1, 0, 260, 1000, 131, '把消息告诉[村长]',
        '快把这个好消息告诉村长吧。', '村长在镇子西头等着呢。',
        '小妖只是探路的，黑风寨才是祸根。|那就端了黑风寨！|莫急，一个人可不行。'),
    (4, 3, 1, '结伴而行', 3, 1, 3, 0, 0, 400, 2000, 0, '在[客栈]邀请一位伙伴',
        '客栈里住着几位好汉，去请一位与你同行。', '客栈里可有合意的人？', '有了帮手，记得把他排进阵里。'),
    (5, 4, 1, '初探黑风寨', 4, 3, 1, 0, 2, 580, 3000, 141, '前往[黑风寨]击败',
        '山贼抢走了镇上过冬的粮食。|我们去夺回来。|寨门口有野狼把守，寨主的大锤更是厉害。',
        '粮食还在黑风寨里。', '粮食回来了！青石镇上下都记着你的恩情。'),
    (6, 5, 1, '勤学苦练', 5, 1, 5, 1, 0, 800, 3000, 401, '向[金犀利]请教',
        '铁匠年轻时走过江湖，去向他讨教几招吧。', '铁匠铺就在街心。', '兵器再好，也得有力气使。每天培养，不可懈怠。'),
    (11, 6, 1, '整装待发', 6, 5, 1, 1, 0, 1060, 4000, 9, '向[村长]辞行',
        '青石镇留不住你了，去跟村长道个别吧。', '村长有话要对你说。', '外面天大地大，是该去闯一闯了。'),
    (10, 11, 1, '再添帮手', 7, 1, 3, 0, 0, 1360, 4000, 0, '在[客栈]再邀请一位伙伴',
        '往后的路更难走，再去客栈请一位帮手。', '客栈里又来了新客人。', '三人同心，哪里都去得。'),
    (12, 10, 1, '拜访镖头', 8, 1, 21, 1, 0, 1700, 5000, 146, '到[云溪城]拜访[镖头]',
        '云溪城的镖头是我的故交。|要我捎个信吗？|带上这封信，他自会照应你。', '云溪城在东边，看看地图就知道了。',
        '老村长的信？来得正好，我正缺人手。'),
    (13, 12, 1, '清剿黑风寨', 9, 21, 1, 0, 2, 2080, 6000, 132, '前往[黑风寨]击败',
        '黑风寨死灰复燃，又劫了我一趟镖。|这次决不轻饶。|事成之后，先回青石镇报个平安。',
        '那寨主还在逍遥。', '除恶务尽，干得好！'),
    (14, 13, 1, '云溪谷的狼嚎', 12, 21, 21, 0, 3, 2960, 8000, 147, '前往[云溪谷]击败',
        '采药的阿青进了云溪谷，三天没有回来。|我去找她。|谷里夜夜有狼嚎，多加小心。',
        '还没有阿青的消息吗？', '人平安就好！这块玉佩是她托我谢你的。'),
    (60, 14, 1, '拜入仙门', 13, 21, 21, 1, 0, 3460, 10000, 0, '选择[蜀山]或[昆仑]',
        '蜀山和昆仑都在收徒，以你的资质，该选一家了。', '想好去哪一家了吗？', '好！从今往后，你也是仙门弟子了。'),
    (70, 60, 1, '蜀山问命', 13, 21, 71, 1, 0, 4000, 50000, 0, '到[蜀山]拜见[猎命师]',
        '蜀山有位猎命师，能替人改命，去见见他。', '猎命师就在蜀山。', '猎来的命格，要戴在身上才作数。'),
    (71, 60, 1, '昆仑问命', 13, 21, 72, 1, 0, 4000, 50000, 0, '到[昆仑]拜见[猎命师]',
        '昆仑有位猎命师，能替人改命，去见见他。', '猎命师就在昆仑。', '猎来的命格，要戴在身上才作数。'),

    (101, 3, 2, '给铁匠带话', 1, 7, 5, 1, 0, 100, 500, 0, '给[金犀利]带个话',
        '我的锄头修了半个月，替我去催催铁匠。', '铁匠怎么说？', '哎呀，忙忘了，明天一准送去。'),
    (102, 5, 2, '采止血草', 5, 4, 4, 0, 1, 600, 0, 7, '在[后山]采集',
        '店里的金疮药卖光了。|缺什么药材？|后山的止血草，两株就够。', '止血草长在背阴的石头缝里。', '正是这个，多谢多谢。'),
    (103, 11, 2, '斩草除根', 8, 5, 5, 0, 1, 3000, 3000, 301, '前往[后山]击败',
        '小妖又回来偷我的矿石，替我好好教训它们。', '还有小妖在矿洞边转悠。', '这下清静了。'),
    (104, 11, 4, '一卦之缘', 8, 8, 7, 1, 0, 0, 2000, 0, '替猎命师给[老周]送卦',
        '老周求的卦解出来了，劳你送去。', '老周就在东头。', '上上签！老汉要走运了。'),
    (105, 12, 2, '玉牌的来历', 15, 22, 23, 1, 0, 5000, 0, 14, '向[神秘商人]打听',
        '隔壁那人也收玉牌，替我探探他的底细。', '他肯说吗？', '天机不可泄露。这块玉牌，算是封口的。');

UPDATE quest SET need_roles = 2 WHERE id = 4;
UPDATE quest SET need_roles = 3 WHERE id = 10;
UPDATE quest SET camp_id = 3 WHERE id = 70;
UPDATE quest SET camp_id = 4 WHERE id = 71;
UPDATE quest SET need_count = 2, need_item_id = 304 WHERE id = 102;
UPDATE quest SET need_count = 3 WHERE id = 103;
