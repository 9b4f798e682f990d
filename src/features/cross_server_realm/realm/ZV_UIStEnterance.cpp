#include "features/cross_server_realm/realm/ZV_UIStEnterance.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/Usable.h"
#include "UI/text/ZV_UICDTime.h"
#include "UI/text/ZV_UINumber.h"
#include "core/Clock.h"
#include "core/Values.h"
#include "features/cross_server_realm/realm/RealmCalendar.h"
#include "protocol/Module_Stc_login.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_st_entrance";
constexpr int enterTouched = 1, realmIsOpen = 0;
constexpr float textSize = 21, dateSize = 31.5f;
constexpr Color3 blue(0, 0, 255), countdownBrown(139, 104, 72);
constexpr const char* weekdays[] = {"星期日", "星期一", "星期二", "星期三", "星期四", "星期五", "星期六"};

const char* weatherOf(const RealmDay& day) {
    if (day.isToday) return day.isOpen ? "st_entrance_today_sunny.png" : "st_entrance_today_cloudy.png";
    return day.isOpen ? "st_entrance_sunny.png" : "st_entrance_cloudy.png";
}
}  // namespace

void ZV_UIStEnterance::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 34}, {"time_des_x", 40}, {"time_des_y", 28}, {"entrance_y", 8}});
    setConstants({{"time_offset_x", 60}, {"time_offset_y", 146}, {"time_diff_x", 138}});
    setConstants({{"weekday_y", 14}, {"day_y", 40}, {"month_y", 80}, {"today_des_y", 150}, {"year_y", 20}});
}

void ZV_UIStEnterance::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "st_entrance_title.png");
    const Size face = getContentSize();

    auto* board = place(picture("ui_st_entrance_bg", "st_entrance_bg.png"), bottomCenter, face.width / 2,
                        getFloatConfig("bg_y"), this);
    place(picture(sheet, "st_entrance_des.png"), topLeft, getFloatConfig("time_des_x"),
          board->getHeight() - getFloatConfig("time_des_y"), board);
    enterButton_ = place(bigButton("进入仙界", this, enterTouched), bottomCenter, board->getWidth() / 2,
                         getFloatConfig("entrance_y"), board);
    setUsable(enterButton_, false);
    addCountdown(board);
    days_ = place(ZVUIBase::object(), bottomLeft, getFloatConfig("time_offset_x"),
                  face.height - getFloatConfig("time_offset_y"), this);
    scalePanel(this);
}

void ZV_UIStEnterance::addCountdown(ZVUIBase* board) {
    const float right = board->getWidth() - getFloatConfig("time_des_x") / 2, y = enterButton_->boundingBox().midY();
    trailingText_ = place(label("后开启"), centerRight, right, y, board);
    countdown_ = place(ZV_UICDTime::object(), centerRight, trailingText_->boundingBox().minX(), y, board);
    countdown_->setColor(countdownBrown);
    leadingText_ = place(label("仙界将在"), centerRight, 0, y, board);
    set_cd_time(0);
}

ZVUIBase* ZV_UIStEnterance::dayCell(const RealmDay& day) const {
    const std::tm date = localTime(day.moment);
    ZVUIBase* cell = picture(sheet, weatherOf(day));
    const float middle = cell->getWidth() / 2, top = cell->getHeight();
    if (day.isToday) markToday(cell, date.tm_year + 1900, date.tm_mon + 1);
    place(label(weekdays[date.tm_wday], textSize, day.isOpen ? yellow : blue), topCenter, middle,
          top - getFloatConfig("weekday_y"), cell);
    place(label(std::to_string(date.tm_mday), dateSize, orange), topCenter, middle, top - getFloatConfig("day_y"),
          cell);
    return cell;
}

void ZV_UIStEnterance::markToday(ZVUIBase* cell, int year, int month) const {
    const float middle = cell->getWidth() / 2, monthY = getFloatConfig("month_y");
    place(picture(sheet, "st_entrance_today_lbl.png"), center, middle,
          cell->getHeight() - getFloatConfig("today_des_y"), cell);
    place(label(std::to_string(year), dateSize, orange), bottomCenter, middle, getFloatConfig("year_y"), cell);

    auto* number = place(ZV_UINumber::object(), bottomLeft, 0, monthY, cell);
    number->useStEntranceRes();
    number->setNumber(month);
    auto* word = place(picture(sheet, "st_entrance_month.png"), bottomLeft, 0, monthY, cell);
    rowOf({number, word}, middle - (number->getWidth() + word->getWidth()) / 2, 0);
}

void ZV_UIStEnterance::appearDidFinish() {
    Module_Stc_login::_instance()->sendGet_status();
}

void ZV_UIStEnterance::ZVOnTouch(Object* data, int tag) {
    if (tag == enterTouched) return event_enter();
    ZVWindows::ZVOnTouch(data, tag);
}

// The reply's handler leads on to the realm's login.
void ZV_UIStEnterance::event_enter() {
    onCloseWindows(nullptr);
    Module_Stc_login::_instance()->sendGet_login_info();
}

void ZV_UIStEnterance::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::stc_login::get_status) async_handle_entrance_info(reply);
}

void ZV_UIStEnterance::async_handle_entrance_info(Dictionary* reply) {
    const long long now = serverNow(), start = numOf(reply, "start_time");
    setUsable(enterButton_, numOf(reply, "status") == realmIsOpen);

    days_->removeAllChildren();
    float x = 0;
    for (const RealmDay& day : realmDays(now, start, numOf(reply, "end_time"))) {
        place(dayCell(day), topLeft, x, 0, days_);
        x += getFloatConfig("time_diff_x");
    }
    set_cd_time(realmCountdown(now, start));
}

// Without any time the whole line is hidden.
void ZV_UIStEnterance::set_cd_time(int seconds) {
    countdown_->setTime(seconds);
    countdown_->start();
    leadingText_->setX(countdown_->boundingBox().minX());
    for (Label* part : {leadingText_, static_cast<Label*>(countdown_), trailingText_}) part->setVisible(seconds > 0);
}

}  // namespace Zelvan
