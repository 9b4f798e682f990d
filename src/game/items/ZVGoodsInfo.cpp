/*
 * Copies one row of the item table into plain fields, so later setters change this record and
 * leave the row as it was.
 */
#include "game/items/ZVGoodsInfo.h"

#include "UI/widgets/SheetFrame.h"
#include "core/Values.h"

namespace Zelvan {

ZVGoodsInfo::ZVGoodsInfo(Dictionary* row)
    : price_(numOf(row, "price")),
      item_{.id = numOf(row, "id"),
            .typeId = numOf(row, "type_id"),
            .largestStack = numOf(row, "max_repeat_num"),
            .quality = numOf(row, "quality"),
            .requiredLevel = numOf(row, "require_level"),
            .plist = textOf(row, "plist"),
            .name = textOf(row, "name"),
            .typeName = textOf(row, "type_name"),
            .usage = textOf(row, "usage"),
            .description = textOf(row, "description"),
            .job1 = numOf(row, "equip_job_1"),
            .job2 = numOf(row, "equip_job_2"),
            .job3 = numOf(row, "equip_job_3"),
            .job5 = numOf(row, "equip_job_5"),
            .job6 = numOf(row, "equip_job_6")} {}

// Tests the sheet path before onlyFrameOf() is asked, so a default or cleared record, which has no
// path, gives "" for its icon.
std::string ZVGoodsInfo::getIconName() const {
    return item_.plist.empty() ? "" : onlyFrameOf(item_.plist);
}

}  // namespace Zelvan
