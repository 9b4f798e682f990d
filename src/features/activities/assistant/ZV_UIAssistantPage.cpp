/*
 * Fills the scrolling list with a row for each open chore and keeps the rows up to date. The first
 * info on all chores creates the rows, and later ones only rewrite them; a notice about a single
 * chore rewrites its row alone. What Chores makes of the counters is combined here with the
 * server's offers to buy back yesterday's chores. A successful purchase asks for the whole info
 * again, so both rows and offers are renewed by the same path.
 */
#include "features/activities/assistant/ZV_UIAssistantPage.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/activities/assistant/Chores.h"
#include "features/activities/assistant/ZV_UIAssistant.h"
#include "features/activities/assistant/ZV_UIAssistantCell.h"
#include "game/ActivityBoard.h"
#include "protocol/Module_Player.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr Color3 openColour(152, 114, 65), doneColour(34, 171, 55);

void block_can_back(int backType, const std::string& name, int price) {
    askSpend(formatText("花费%d元宝找回昨日%s", price, name.c_str()), "assistant_back_salary",
             [backType] { Module_Player::_instance()->sendBack_times(box(backType)); });
}

void async_handle_back_times(Dictionary* reply) {
    if (showResult(reply, {{70, "元宝不足"}, {71, "不能使用找回功能"}}) == 0)
        Module_Player::_instance()->sendGet_game_assistant_info();
}
}  // namespace

void ZV_UIAssistantPage::config() {
    setConstants({{"width", 570}});
}

void ZV_UIAssistantPage::addRows() {
    std::vector<int> chores = openChores();
    // Rows are stacked from the bottom up, so the last chore is placed first and the first ends on
    // top. Three rows of height 86 stand at 0, 86 and 172, and y ends as the list's height, 258.
    std::ranges::reverse(chores);
    float y = 0;
    for (const int type : chores) {
        auto* row = rows_[type] = place(ZV_UIAssistantCell::object(), bottomLeft, 0, y, this);
        row->setTag(type);
        // The background reports to the page, with the type as its data, because the highlight has
        // to leave one row when it moves to another. The small button reports to the row itself.
        row->getBgButton()->bindOnTouchWithTarget(this, box(type));
        y += row->getHeight();
    }
    if (ZV_UIAssistant* assistant = ZV_UIAssistant::current())
        assistant->refreshCurrentContentTemplateSize({getFloatConfig("width"), y});
}

void ZV_UIAssistantPage::update_assistant_cell(int type, Object* counters) {
    // Chores without a row may be reported too, such as escorts, which openChores doesn't list.
    if (!rows_.contains(type)) return;
    ChoreLine line = choreLine(type, counters);
    // An offer takes over the button of a finished chore. The text and its colour stay those of
    // today's chore.
    if (auto buyBack = can_back(line.backType, line.backName)) {
        line.button = "找回";
        line.spendsIngots = true;
        line.action = std::move(buyBack);
    }
    ZV_UIAssistantCell* row = rows_.at(type);
    row->setText(line.text, line.done ? doneColour : openColour);
    row->setButton(line.button, line.spendsIngots, line.action);
    row->showButton(!line.button.empty());
}

// Empty when the chore has no backType or the server made no offer for it. Name and price are
// bound by value, so the action outlives the line and the price list it came from.
std::function<void()> ZV_UIAssistantPage::can_back(int backType, const std::string& name) const {
    if (backType == 0 || !backPrices_.contains(backType)) return {};
    return std::bind(block_can_back, backType, name, backPrices_.at(backType));
}

void ZV_UIAssistantPage::ZVOnTouch(Object* data, int) {
    event_cell(numOf(data));
}

void ZV_UIAssistantPage::event_cell(int type) {
    for (const auto& [chore, row] : rows_) row->showBg(chore == type);
}

void ZV_UIAssistantPage::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::player::get_game_assistant_info_activityBoard) async_handle_get_game_assistant_info(reply);
    if (tag == boardRowChanged) update_assistant_cell(numOf(reply, "type"), reply);
    if (tag == reply::player::back_times) async_handle_back_times(reply);
}

void ZV_UIAssistantPage::async_handle_get_game_assistant_info(Dictionary* reply) {
    // Offers missing from the new info must not survive from the last one. The prices are read
    // before the rows are updated, since can_back looks them up for each row.
    backPrices_.clear();
    for (const Entry& offer : entriesOf(dictOf(reply, "back_times_list")))
        if (numOf(offer.value, "is_can_back") == 0)  // 0 means yes
            backPrices_[numOf(offer.value, "back_times_type")] = numOf(offer.value, "ingot");

    if (!std::exchange(hasRows_, true)) addRows();
    for (const int type : openChores()) update_assistant_cell(type, reply);
}

}  // namespace Zelvan
