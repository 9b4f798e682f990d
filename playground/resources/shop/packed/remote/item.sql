-- Only the mysterious merchant has it.
INSERT INTO item(id, name, plist, description, quality, require_level, price, type_id, type_name, max_repeat_num) VALUES
    (801, '特供玄铁', 'item_307', '神秘商人从海外带回的上等玄铁。', 5, 1, 3000, 10004, '材料', 99);
