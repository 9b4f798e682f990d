#include "features/cross_server_realm/realm/ZV_UIStActivity_FightList.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/FitColumn.h"
#include "core/Clock.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "protocol/Module_St_world_boss.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_st_allocate";
constexpr int okTouched = 1;
constexpr float textSize = 21, boutLineStep = 20;
constexpr float boutIndent = 0.2f, pairColumn = 1 / 4.f, ratioColumn = 7 / 12.f, bestColumn = 5 / 6.f;  // of a width
constexpr float serverRoom = 0.17f, bestRoom = 0.24f;                                                   // the same
constexpr Color3 headGrey(166, 166, 166);

bool sort_date_time_list(Object* a, Object* b) {
    return numOf(a, "start_timestamp") < numOf(b, "start_timestamp");
}

std::string nameOrDash(const std::string& name) {
    return name.empty() ? "-" : name;
}

std::string bestOf(Object* pairing) {
    const std::string nickname = textOf(pairing, "high_hurt_player_nickname");
    return nickname.empty() ? "-" : nickname + formatText("(%s)", textOf(pairing, "player_server_name").c_str());
}

ZVUIBase* boutCard(Object* bout, int number) {
    const long long start = numOf(bout, "start_timestamp"), now = serverNow();
    const bool isOn = start < now && now < numOf(bout, "end_timestamp");
    ZVUIBase* card = picture(sheet, isOn ? "st_current_session.png" : "st_next_session.png");

    const std::tm time = localTime(start);
    float y = card->getHeight() / 2 + boutLineStep;
    for (const std::string& line :
         {formatText("第%d场", number), formatText("%.2d月%.2d日", time.tm_mon + 1, time.tm_mday),
          formatText("%.2d:%.2d", time.tm_hour, time.tm_min)}) {
        place(label(line), centerLeft, card->getWidth() * boutIndent, y, card);
        y -= boutLineStep;
    }
    return card;
}

Label* nameLabel(const std::string& name, float room) {
    Label* text = label(name);
    fitColumn(text, room);
    return text;
}

ZVUIBase* pairingRow(Object* pairing, float width) {
    ZVUIBase* row = ZVUIBase::object();
    Label* best = nameLabel(bestOf(pairing), width * bestRoom);
    const float line = best->getContentSize().height, y = line / 2;
    row->setContentSize({width, 2 * line});
    place(picture(sheet, "st_line.png"), center, width / 2, 0, row);

    const Rect versus = place(label(" VS", textSize, orange), bottomCenter, width * pairColumn, y, row)->boundingBox();
    place(nameLabel(nameOrDash(textOf(pairing, "server_name_1")), width * serverRoom), bottomRight, versus.minX(), y,
          row);
    place(nameLabel(" " + nameOrDash(textOf(pairing, "server_name_2")), width * serverRoom), bottomLeft, versus.maxX(),
          y, row);
    place(label(formatText("%d%% : %d%%", numOf(pairing, "hurt_value_1"), numOf(pairing, "hurt_value_2"))),
          bottomCenter, width * ratioColumn, y, row);
    place(best, bottomCenter, width * bestColumn, y, row);
    return row;
}
}  // namespace

void ZV_UIStActivity_FightList::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 25}, {"session_title_x", 26}, {"session_title_y", 28}, {"line1_y", 170}});
    setConstants({{"list_off_x", 60}, {"date_list_y", 250}, {"btn_y", 12}, {"display_h", 220}, {"display_y", 78}});
}

void ZV_UIStActivity_FightList::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "st_allocate_title.png");
    const Size face = getContentSize();

    auto* board = place(picture("ui_st_allocate_bg", "st_allocate_bg.png"), center, face.width / 2,
                        face.height / 2 - getFloatConfig("bg_y"), this);
    const float middle = board->getWidth() / 2;
    place(picture(sheet, "st_session_title.png"), topLeft, getFloatConfig("session_title_x"),
          board->getHeight() - getFloatConfig("session_title_y"), board);
    addColumnHeads(board);
    place(pictureButton("ui_common", "大乱斗_按钮_正常.png", "大乱斗_按钮_高亮.png", this, okTouched), bottomCenter,
          middle, getFloatConfig("btn_y"), board)
        ->setString("确定", textSize);
    pairings_ = place(rowScroll({face.width, getFloatConfig("display_h")}), bottomCenter, middle,
                      getFloatConfig("display_y"), board);
    bouts_ = place(ZVUIBase::object(), bottomLeft, getFloatConfig("list_off_x"),
                   face.height - getFloatConfig("date_list_y"), this);
    scalePanel(this);
}

void ZV_UIStActivity_FightList::addColumnHeads(ZVUIBase* board) const {
    const Size size = board->getContentSize();
    const auto addHead = [&](const char* text, float column) {
        Label* head = label(text, textSize, headGrey);
        const float y = size.height - getFloatConfig("line1_y") - head->getContentSize().height;
        return place(head, center, size.width * column, y, board);
    };
    addHead("对阵", pairColumn);
    addHead("伤害比", ratioColumn);
    const Label* last = addHead("最高输出", bestColumn);
    place(picture(sheet, "st_line.png"), center, size.width / 2, last->getY() - last->getContentSize().height, board);
}

void ZV_UIStActivity_FightList::appearDidFinish() {
    Module_St_world_boss::_instance()->sendSt_boss_allocate();
}

void ZV_UIStActivity_FightList::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched || tag == closeTouched) closePanel();
}

void ZV_UIStActivity_FightList::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::st_world_boss::st_boss_allocate) async_handle_allocate_list(reply);
}

void ZV_UIStActivity_FightList::async_handle_allocate_list(Dictionary* reply) {
    showBouts(dictOf(reply, "date_time_list"));
    showPairings(dictOf(reply, "allocate_list"));
}

void ZV_UIStActivity_FightList::showBouts(Dictionary* bouts) {
    bouts_->removeAllChildren();
    float x = 0;
    int number = 0;
    for (const Entry& bout : sortedEntries(bouts, sort_date_time_list))
        x += place(boutCard(bout.value, ++number), bottomLeft, x, 0, bouts_)->getWidth();
    const float room = getContentSize().width - 2 * getFloatConfig("list_off_x");
    bouts_->setScale(x > room ? room / x : 1);
}

void ZV_UIStActivity_FightList::showPairings(Dictionary* pairings) {
    RowList rows(pairings_);
    for (const Entry& pairing : entriesOf(pairings)) rows.add(pairingRow(pairing.value, getContentSize().width));
    rows.done(RowList::LastOnTop);
}

}  // namespace Zelvan
