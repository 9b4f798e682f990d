#include "features/activities/board/ZV_UIActivityNewYearContent.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Clock.h"
#include "core/Values.h"
#include "features/activities/ActivitiesPanels.h"
#include "features/activities/board/Schedules.h"
#include "features/activities/board/ZV_UIActivityBaseCell.h"
#include "features/activities/board/ZV_UIActivityBoard.h"

namespace Zelvan {

namespace {
enum Row { visitsRow, giftsRow };  // this festival has no row for visits
enum Status { off, running, alsoRunning };

void event_new_year_bainian() {
    pushPanel(panel::newYearVisit);
}
}  // namespace

ZV_UIActivityNewYearContent* ZV_UIActivityNewYearContent::object() {
    return autoreleased(new ZV_UIActivityNewYearContent);
}

void ZV_UIActivityNewYearContent::loadUIFace() {
    ZV_UIActivityBaseContent::loadUIFace();
    add_cell("缤纷圣诞", "叮叮当，叮叮当，圣诞老人驾着驯鹿来了！", "善财童子.png", giftsRow, this);

    const auto* board = openPanel<ZV_UIActivityBoard>(panel::activityBoard);
    const int status = board ? board->getNavBar()->getIsRedEnvelopeOn() : off;
    if (status == running || status == alsoRunning) set_cell_btn_text(giftsRow, "进入");
    if (status != off) return;
    set_cell_btn_disable(giftsRow);
    set_cell_btn_text(giftsRow, hasFestivalBegun(serverNow()) ? "已结束" : "未开启");
}

void ZV_UIActivityNewYearContent::ZVOnTouch(Object* data, int) {
    if (numOf(data) == visitsRow) event_new_year_bainian();
    if (numOf(data) == giftsRow) event_new_year_boy();
}

void ZV_UIActivityNewYearContent::event_new_year_boy() {
    if (!boolOf(cell_by_tag(giftsRow)->get("disable"))) pushPanel(panel::newYearRed);
}

}  // namespace Zelvan
