-- Gold oils; map_oil.json has their bonuses.
INSERT INTO item(id, name, plist, type_id, type_name, max_repeat_num, usage, description, quality, require_level, price, scale) VALUES
    (901, '一星金油', 'item_901', 15000, '金油', 99, '', '为装备镀金，使其成长更快。', 5, 1, 1000, 0.75),
    (902, '二星金油', 'item_901', 15000, '金油', 99, '', '为装备镀金，使其成长更快。', 5, 1, 2000, 0.75),
    (903, '三星金油', 'item_901', 15000, '金油', 99, '', '为装备镀金，使其成长更快。', 5, 1, 3000, 0.75),
    (904, '四星金油', 'item_901', 15000, '金油', 99, '', '为装备镀金，使其成长更快。', 5, 1, 4000, 0.75),
    (905, '五星金油', 'item_901', 15000, '金油', 99, '', '为装备镀金，使其成长更快。', 5, 1, 5000, 0.75);
