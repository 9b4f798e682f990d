-- The festival's visits. They follow no quest: the game offers them by itself.
INSERT INTO quest(id, end_npc_id) VALUES
    (10005, 1), (10006, 3), (10007, 5), (10008, 6), (10009, 11), (10010, 16), (10011, 17), (10012, 19);
UPDATE quest SET after_quest_id = -1, type = 4, title = '佳节拜访', level = 1, begin_npc_id = end_npc_id,
    is_talk_quest = 1, mission_id = 0, award_experience = 0, award_coins = 0, award_item_id = 0, town_text = '',
    accept_talk = '', accepted_talk = '', completed_talk = '难得你还记挂着我，这个红包拿好。'
    WHERE id BETWEEN 10005 AND 10012;
