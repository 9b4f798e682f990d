#include "features/story/sweeps/ZV_UINormalMissionPracticeContent.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVOption.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/story/missions/Provisions.h"
#include "features/story/sweeps/SweepInks.h"
#include "protocol/Module_Mission_practice.h"
#include "protocol/Requests.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int firstOptionTouched = 10;
constexpr float optionReach = 6, optionTextWidth = 240;  // the reach in widths of the dot
constexpr float roundsWidth = 350, roundsSize = 63;
constexpr Color3 allColour(246, 229, 159), roundsColour(246, 238, 5);

struct Choice {
    int stamina;  // 0: all
    const char *x, *y, *text, *price;
};
constexpr Choice choices[] = {{0, "option_all_x", "option_all_y", "消耗完剩余体力", nullptr},
                              {20, "option_4_x", "option_4_y", "4轮 ", "需体力20点"},
                              {100, "option_20_x", "option_20_y", "20轮 ", "需体力100点"}};
constexpr int choiceCount = std::size(choices);

Node* captionOf(const Choice& choice) {
    if (!choice.price) return label(choice.text, 21, allColour);
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->addText(choice.text, white);
    text->addText(choice.price, sweepInk::note);
    text->setFixedWidth(optionTextWidth);
    text->generate();
    return text;
}

std::string monstersText(Object* monsters) {
    std::string text;
    for (const Entry& monster : entriesOf(monsters)) {
        const std::string name = textOf(gameTable("map_monster.plist"), textOf(monster.value, "monster_id"));
        if (!text.empty()) text += "\n ";
        text += formatText("%s%d级x%d", name.c_str(), numOf(monster.value, "level"), numOf(monster.value, "number"));
    }
    return text;
}

int shownMission() {
    const ZVContentPlaneBase* window = findPanel(panel::normalMissionPractice);
    return window ? numOf(window->get("mission_id")) : 0;
}

Module_Mission_practice* server() {
    return Module_Mission_practice::_instance();
}
}  // namespace

ZV_UINormalMissionPracticeContent::ZV_UINormalMissionPracticeContent() {
    ZV_UINormalMissionPracticeContent::config();
}

ZV_UINormalMissionPracticeContent* ZV_UINormalMissionPracticeContent::object() {
    return autoreleased(new ZV_UINormalMissionPracticeContent);
}

void ZV_UINormalMissionPracticeContent::config() {
    ZV_UIMissionPracticeBaseContent::config();
    setConstants({{"monster_w", 287}, {"monster_h", 112}, {"rounds_x", 729}, {"rounds_y", 420}});
    setConstants({{"option_all_x", 594}, {"option_4_x", 594}, {"option_20_x", 594}});
    setConstants({{"option_all_y", 460}, {"option_4_y", 414}, {"option_20_y", 367}});
}

// The face

void ZV_UINormalMissionPracticeContent::loadUIFace() {
    ZV_UIMissionPracticeBaseContent::loadUIFace();
    addCaptions("扫荡轮数", "普通怪物信息框.png");
    for (int choice = 0; choice < choiceCount; ++choice) addOption(choice);
    event_option(0);

    rounds_ = placeAt(ZV_UITextSprite::object(), center, "rounds", this);
    rounds_->setFixedWidth(roundsWidth);
    rounds_->setAlignment(ZV_UITextSprite::centre);
    rounds_->setFontSize(roundsSize);
    showOptions(true);
}

void ZV_UINormalMissionPracticeContent::addOption(int choice) {
    const Choice& facts = choices[choice];
    ZVOption* option = place(ZVOption::object(), center, getFloatConfig(facts.x), getFloatConfig(facts.y), this);
    option->setFrame("ui_common", "单选按钮_未选中.png", "单选按钮_选中.png");
    option->bindOnTouchWithTarget(this, nullptr, firstOptionTouched + choice);
    const Size dot = option->getContentSize();
    option->setTouchSize({dot.width * optionReach, dot.height});
    place(captionOf(facts), centerLeft, dot.width, dot.height / 2, option);
    options_.push_back(option);
}

// The rounds that are left stand in their place.
void ZV_UINormalMissionPracticeContent::showOptions(bool shown) {
    for (ZVButton* option : options_) option->setVisible(shown);
    rounds_->setVisible(!shown);
}

void ZV_UINormalMissionPracticeContent::show_left_rounds(int rounds) {
    rounds_->removeAllText();
    rounds_->addText("剩余");
    rounds_->addText(std::to_string(rounds), roundsColour);
    rounds_->addText("轮");
    rounds_->generate();
}

// Touches

void ZV_UINormalMissionPracticeContent::ZVOnTouch(Object* data, int tag) {
    if (itemAt(options_, tag - firstOptionTouched)) return event_option(tag - firstOptionTouched);
    ZV_UIMissionPracticeBaseContent::ZVOnTouch(data, tag);
}

void ZV_UINormalMissionPracticeContent::event_option(int choice) {
    toSpend_ = choices[choice].stamina;
    selectOnly(options_, itemAt(options_, choice));
}

void ZV_UINormalMissionPracticeContent::autoSaleChanged() {
    if (isAutoSale())
        server()->sendSet_auto_sale_item();
    else
        server()->sendCancel_auto_sale_item();
}

void ZV_UINormalMissionPracticeContent::start() {
    const int mission = shownMission();
    if (mission == 0) return showHint("系统异常，请稍后重试");
    if (stamina() == 0 || stamina() < toSpend_) return showHint("体力不足");
    const int rounds = (toSpend_ != 0 ? toSpend_ : stamina()) / staminaPerMission;
    if (server()->sendStart_practice(box(mission), box<short>(toSpend_), box<unsigned char>(isAutoSale())))
        noteWithRequest("rounds", box(rounds));
}

void ZV_UINormalMissionPracticeContent::requestStop() {
    server()->sendCancel_practice();
}

void ZV_UINormalMissionPracticeContent::practice_begin() {
    ZV_UIMissionPracticeBaseContent::practice_begin();
    progress_ = {.rounds = numOf(asked(), "rounds")};
    show_left_rounds(progress_.rounds);
    showOptions(false);
}

void ZV_UINormalMissionPracticeContent::practice_end() {
    ZV_UIMissionPracticeBaseContent::practice_end();
    showOptions(true);
}

// Replies

void ZV_UINormalMissionPracticeContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    namespace sweep = reply::mission_practice;
    switch (tag) {
        case sweep::get_practice_info: return async_handle_practice_info(reply);
        case sweep::start_practice: return async_handle_start_practice(reply);
        case sweep::notify: return async_handle_notify(reply);
        case sweep::set_auto_sale_item: return async_handle_auto_sale(reply, true);
        case sweep::cancel_auto_sale_item: return async_handle_auto_sale(reply, false);
        default: return ZV_UIMissionPracticeBaseContent::asyncProcessData(reply, tag);
    }
}

void ZV_UINormalMissionPracticeContent::async_handle_practice_info(Dictionary* reply) {
    if (isAbout("mission_id", shownMission())) showFoes(monstersText(valueAt(reply, "practice_info/monster_list")));
}

void ZV_UINormalMissionPracticeContent::async_handle_start_practice(Dictionary* reply) {
    if (showResult(reply, {{1, "体力不足"}, {2, "背包满无法挂机"}, {3, "扫荡中不能重复扫荡"}}) != 0) return;
    practice_begin();
    if (progress_.rounds != 0) progress_.battlesPerRound = numOf<unsigned short>(reply, "war_times") / progress_.rounds;
}

void ZV_UINormalMissionPracticeContent::async_handle_auto_sale(Dictionary* reply, bool wanted) {
    if (numOf(reply, "result") == 0) return;
    showHint(wanted ? "无法自动出售" : "取消自动出售失败");
    setAutoSale(!wanted);
}

void ZV_UINormalMissionPracticeContent::async_handle_notify(Dictionary* reply) {
    enum { bagIsFull = 2, battlesFought = 5, roundOver = 6 };
    if (!is_practice()) stopUnwatched();
    const int type = showResult(reply, {{bagIsFull, "背包满无法挂机"}}, "notify_type");
    if (type == bagIsFull) return practice_end();
    if (type == roundOver) return endRound(dictOf(reply, "rank_award"));
    if (type != battlesFought) return;
    for (const Entry& report : entriesOf(dictOf(reply, "report_data"))) logBattle(report.value);
}

void ZV_UINormalMissionPracticeContent::logBattle(Object* report) {
    if (std::exchange(progress_.isRoundOver, false)) logNextBattle();
    progress_.battlesLeft = numOf<short>(report, "remain_war_times");
    if (const int each = progress_.battlesPerRound) show_left_rounds((progress_.battlesLeft + each - 1) / each);
    setWarReport(report, numOf(report, "war_monster_team_index"));
}

void ZV_UINormalMissionPracticeContent::endRound(Object* awards) {
    for (const Entry& award : entriesOf(awards)) setRankAward(award.value);
    progress_.isRoundOver = true;
    if (progress_.battlesLeft != 0) return;
    showHint("扫荡完成", successIcon);
    practice_end();
}

}  // namespace Zelvan
