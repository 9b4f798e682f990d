#include "game/contest/BetWindow.h"

#include "UI/Hints.h"
#include "UI/controls/ZVOption.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"

namespace Zelvan {

void BetWindow::buildChoices(const Color3& stakeColour) {
    addCell(left, getFloatConfig("cell_left_x"));
    addCell(right, getFloatConfig("cell_right_x"));
    for (int index = 0; index < stakeCount; ++index) addOption(index, stakeColour);
    place(bigButton("下注", this, betTouched), center, middle(), getFloatConfig("button_y"), this);
    event_cell(left);
    event_option(0);
}

void BetWindow::addCell(Side side, float x) {
    ZVButton* cell = pictureButton("ui_farmland", "药园_人物选择_人物框.png", this, cellTouched, box<int>(side));
    place(cell, center, x, getFloatConfig("cell_y"), this);
    const float midX = cell->getWidth() / 2, midY = cell->getHeight() / 2;
    Candidate& candidate = sides_[side];
    candidate.picture = place(ZVUIBase::object(), center, midX, midY, cell);
    candidate.mark = place(picture("ui_serverwar", "澜星赛_竞猜选择高亮.png"), center, midX, midY, cell);
    place(picture("ui_serverwar", "澜星赛_竞猜选择勾.png"), bottomLeft, getFloatConfig("tick_x"),
          getFloatConfig("tick_y"), candidate.mark);
}

void BetWindow::addOption(int index, const Color3& colour) {
    const float x = getFloatConfig("option_x") + float(index) * getFloatConfig("option_x_off");
    const float y = getFloatConfig("option_y");
    ZVOption* option = place(ZVOption::object(), center, x, y, this);
    option->setTag(index);
    option->setFrame("ui_common", "单选按钮_未选中.png", "单选按钮_选中.png");
    option->bindOnTouchWithTarget(this, box(index), optionTouched);
    const Size dot = option->getContentSize();
    option->setTouchArea({0, -dot.height / 4, 3 * dot.width, 1.5f * dot.height});  // its amount too
    options_.push_back(option);
    stakes_[index].label =
        place(label("", 21, colour), centerLeft, x + dot.width / 2 + getFloatConfig("label_s"), y, this);
}

void BetWindow::setCandidate(Side side, int id, const std::string& name) {
    sides_[side].id = id;
    sides_[side].name = name;
}

void BetWindow::set_bet_coin(int coin, int index) {
    if (index < 0 || index >= stakeCount) return;
    stakes_[index].coin = coin;
    stakes_[index].label->setString(shortNumber(coin));
}

void BetWindow::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case cellTouched: return event_cell(Side(numOf(data)));
        case optionTouched: return event_option(numOf(data));
        case betTouched: return event_button();
        default: ContestWindow::ZVOnTouch(data, tag);
    }
}

void BetWindow::event_cell(Side side) {
    side_ = side;
    sides_[left].mark->setVisible(side == left);
    sides_[right].mark->setVisible(side == right);
}

void BetWindow::event_option(int index) {
    stake_ = index;
    selectOnly(options_, options_[index]);
}

void BetWindow::event_button() {
    const Candidate& backed = sides_[side_];
    const int id = backed.id, coin = stakes_[stake_].coin;
    if (backed.name.empty() || id == 0 || match_.step == 0 || coin == 0) return;
    askOk(formatText("下注【%s】%s铜钱？", escapeMarkup(backed.name).c_str(), shortNumber(coin).c_str()),
          ifAlive(this, [=, this] { block_send_bet(match_, id, coin); }));
}

}  // namespace Zelvan
