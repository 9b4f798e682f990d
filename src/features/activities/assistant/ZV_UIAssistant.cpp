/*
 * Shows the player's figures, the next award with its claim button, and the scrolling list of
 * chores. Opening the tab sends requests, and asyncProcessData hands each reply to the part it
 * concerns; the list's own replies are passed on to its page. The award on show depends on
 * awardId_ and festivalTimes_, which check_can_receive_award stores before refresh_complete_info
 * draws from them. Claiming an award leads to a new request for the info, and that reply brings up
 * the next award. The same count of finished chores also drives the sparkle on the button and on
 * the board's tab.
 */
#include "features/activities/assistant/ZV_UIAssistant.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/activities/ActivitiesPanels.h"
#include "features/activities/Sparkle.h"
#include "features/activities/assistant/JadeAwards.h"
#include "features/activities/board/ZV_UIActivityBoard.h"
#include "features/activities/strip/ZV_UIActivityArea.h"
#include "game/ActivityBoard.h"
#include "protocol/Module_Assistant.h"
#include "protocol/Module_Find_immortal.h"
#include "protocol/Module_Player.h"

namespace Zelvan {

namespace {
// Reaching this number is still fine; only a claim that goes beyond it asks the player first.
constexpr int mostFishTokens = 20;
constexpr float textWidth = 250, fontSize = 21;
constexpr Color3 headingColour(255, 150, 0), captionColour(150, 117, 66), skillColour(243, 152, 1);
constexpr Color3 doneColour(34, 171, 55);

// Positions of the texts in info_ and award_, counted from 0. In info_ captions and values
// alternate, so the values have the odd numbers. In award_ the three rewards follow one caption as
// 5, 6 and 7, each a run of its own so that it can have its own colour. Adding a text in addInfo
// or addAward means renumbering here.
enum InfoRun { rankRun = 1, combatRun = 3, fameRun = 5, skillRun = 7, partnersRun = 9, achievementsRun = 11 };
enum AwardRun { targetRun = 1, progressRun = 3, skillGivenRun = 5, jadesRun, fishTokensRun };

ZV_UIActivityBoard* openBoard() {
    return openPanel<ZV_UIActivityBoard>(panel::activityBoard);
}

void askForFishTokens() {
    if (isFunctionOpen(function::findImmortal)) Module_Find_immortal::_instance()->sendOpen_find_immortal();
}

// The board's tabs take their sparks from the strip.
void lightTab(bool awardWaits) {
    ZV_UIActivityArea* strip = ZV_UIActivityArea::current();
    // The navigation bar is refreshed only when the state really changes, though this runs with
    // every new count.
    if (!strip || strip->getParticleAssistant() == awardWaits) return;
    strip->setParticleAssistant(awardWaits);
    if (ZV_UIActivityBoard* board = openBoard()) board->getNavBar()->refresh_particle();
}
}  // namespace

ZV_UIAssistant::ZV_UIAssistant() {
    setUIType(panel::assistant);
    // The qualified call makes plain that this class's version runs: within a constructor, an
    // override further down would not be reached.
    ZV_UIAssistant::config();
}

ZV_UIAssistant* ZV_UIAssistant::object() {
    return autoreleased(new ZV_UIAssistant);
}

ZV_UIAssistant* ZV_UIAssistant::current() {
    const ZV_UIActivityBoard* board = openBoard();
    return board ? dynamic_cast<ZV_UIAssistant*>(board->getContentAssistant()) : nullptr;
}

void ZV_UIAssistant::check_can_receive_award(int completed, Dictionary* reply) {
    if (reply) rememberClaimedAwards(reply);
    const int id = nextJadeAward();
    // nextJadeAward returns a nonzero id only if jadeAward has that award, so testing the id first
    // keeps the empty optional from being dereferenced. The flag is stored even when the tab
    // doesn't exist.
    world()->set(box(id != 0 && completed >= jadeAward(id)->chores), key::activity_flag_assistant);

    ZV_UIAssistant* tab = current();
    if (!tab) return;
    // This only stores the id. The texts change when refresh_complete_info runs, so that has to
    // come afterwards, or it would draw the previous award.
    tab->setAwardId(id);
    if (reply) tab->setFestivalTimes(numOf(reply, "festival_times"));
}

void ZV_UIAssistant::config() {
    setConstants({{"my_info_desc_x", 42}, {"my_info_desc_y", 499}, {"my_info_sep_x", 169}, {"my_info_sep_y", 451}});
    setConstants({{"my_info_x", 42}, {"my_info_y", 431}, {"my_info_s", 6}});
    setConstants({{"award_x", 42}, {"award_y", 215}, {"award_s", 8}});
    setConstants({{"placeholder_x", 169}, {"placeholder_y", 148}, {"receive_x", 172}, {"receive_y", 52}});
    setConstants({{"day_desc_x", 351}, {"day_desc_y", 499}});
    setConstants({{"scroll_x", 332}, {"scroll_y", 451}, {"scroll_w", 570}, {"scroll_h", 430}});
    setConstants({{"view_btn_particle_h_margin", 6}, {"view_btn_particle_v_margin", 7}});
}

void ZV_UIAssistant::loadUIFace() {
    setBackground("ui_assistant_bg", "小助手_背景.png");
    addInfo();
    addAward();
    addChores();
}

// The first reply fills the figures and the rows, the second the award. The count of fish tokens
// is needed before a claim, to check it against the daily limit.
void ZV_UIAssistant::appearDidFinish() {
    askForFishTokens();
    Module_Player::_instance()->sendGet_game_assistant_info();
    Module_Assistant::_instance()->sendInfo();
}

void ZV_UIAssistant::addInfo() {
    placeAt(label("我的信息", fontSize, headingColour), topLeft, "my_info_desc", this);
    placeAt(picture("ui_assistant", "小助手_左侧横线.png"), topCenter, "my_info_sep", this);
    info_ = placeAt(ZV_UITextSprite::object(), topLeft, "my_info", this);
    // Each caption is followed by an empty text that the replies fill in later.
    for (const char* caption : {"排名  ", "\n战力  ", "\n声望  ", "\n阅历  ", "\n伙伴  ", "\n成就  "}) {
        info_->addText(caption, captionColour);
        info_->addText("", white);
    }
    info_->setFixedWidth(textWidth);
    info_->setLineSpacing(getFloatConfig("my_info_s"));
    info_->generate();
    // Awards and the windows above raise these.
    for (const auto& [figure, run] : {std::pair(key::player_fame, fameRun), std::pair(key::player_skill, skillRun)})
        watch(figure, this, [this, run](long long amount) {
            // Only the one run is rewritten, so fame and skill stay current between two infos
            // without touching the other figures.
            info_->setText(std::to_string(amount), run);
            info_->generate();
        });
}

void ZV_UIAssistant::addAward() {
    award_ = placeAt(ZV_UITextSprite::object(), topLeft, "award", this);
    for (const char* run : {"目标：", "", "\n完成：", "", "\n奖励：", "", "", ""}) award_->addText(run, white);
    award_->setFontColor(skillColour, skillGivenRun);
    award_->setFontColor(orange, fishTokensRun);
    award_->setFixedWidth(textWidth);
    award_->setLineSpacing(getFloatConfig("award_s"));
    award_->generate();

    allDone_ = placeAt(label("今日所有日常任务已完成", fontSize, doneColour), center, "placeholder", this);
    allDone_->setVisible(false);
    claim_ = placeAt(bigButton("领取", this, 0), center, "receive", this);
}

void ZV_UIAssistant::addChores() {
    placeAt(label("日常任务", fontSize, headingColour), topLeft, "day_desc", this);
    chores_ = placeAt(rowScroll({getFloatConfig("scroll_w"), getFloatConfig("scroll_h")}, panel::assistantPage),
                      topLeft, "scroll", this);
}

// The page calls this once its rows are in place, since only then is the height of the list known.
// The list then starts at its top.
void ZV_UIAssistant::refreshCurrentContentTemplateSize(const Size& size) {
    chores_->refreshCurrentContentTemplateSize(size);
    chores_->gotoVTop(0);
}

void ZV_UIAssistant::showAward(const JadeAward& award, int completed) {
    const JadeQuality quality = jadeQualityAt(worldNum(key::player_level));
    // Kept for event_receive, which checks it against the daily limit: with festival times 2, an
    // award of 3 tokens offers 6.
    fishTokensOffered_ = festivalTimes_ * award.fishTokens;
    award_->setText(formatText("完成%d次日常任务", award.chores), targetRun);
    award_->setText(formatText("%d/%d次", completed, award.chores), progressRun);
    award_->setFontColor(completed >= award.chores ? green : white, progressRun);
    award_->setText(formatText("阅历%d ", award.skill), skillGivenRun);
    award_->setText(formatText("%sx%d ", quality.name.c_str(), award.jades), jadesRun);
    award_->setFontColor(quality.colour, jadesRun);
    // An empty text takes the place of an award without tokens; otherwise those of the award
    // before would stay on show.
    award_->setText(award.fishTokens > 0 ? formatText("龙鱼令x%d", fishTokensOffered_) : "", fishTokensRun);
    award_->generate();
}

// Draws the award stored in awardId_ against the number of chores done. The award with its button
// and the "all done" label take turns: exactly one of the two is visible.
void ZV_UIAssistant::refresh_complete_info(int completed) {
    const std::optional<JadeAward> award = jadeAward(awardId_);
    if (award) showAward(*award, completed);
    award_->setVisible(award.has_value());
    claim_->setVisible(award.has_value());
    allDone_->setVisible(!award);

    // Reaching the number exactly is enough: 5 of 5 lights the button and the tab, 4 of 5 doesn't.
    const bool reached = award && completed >= award->chores;
    if (!reached) claim_->standsFor(awardId_);  // those that are ready are taken in a row
    setSparkle(claim_, reached, Sparkle::box,
               {getFloatConfig("view_btn_particle_h_margin"), getFloatConfig("view_btn_particle_v_margin")});
    lightTab(reached);
}

void ZV_UIAssistant::event_receive() {
    // While the info is on its way, awardId_ may still name an award that has just been claimed,
    // so the touch is ignored.
    if (awaits(this, reply::assistant::info)) return;
    // The tokens held are not current until this reply is in, and the limit below is checked
    // against them. With the function closed no such request is sent, so there is nothing to wait
    // for.
    if (isFunctionOpen(function::findImmortal) && awaits(this, reply::find_immortal::open_find_immortal)) return;
    if (awardId_ == 0) return;
    // 15 held and 5 offered make 20 and are claimed at once; 16 and 5 make 21, and the player is
    // asked.
    if (fishTokensHeld_ + fishTokensOffered_ <= mostFishTokens) return callbackReceive(awardId_);
    // The id is copied so that a yes claims the award the question was about, even if awardId_ has
    // moved on meanwhile. The answer may come after the tab is gone, hence ifAlive.
    askOk("继续领取将超过龙鱼令每日20个上限，是否领取奖励？",
          ifAlive(this, [this, id = awardId_] { callbackReceive(id); }));
}

void ZV_UIAssistant::callbackReceive(int awardId) {
    Module_Assistant::_instance()->sendGet_award(box(awardId));
    askForFishTokens();
}

void ZV_UIAssistant::async_handle_get_award(Dictionary* reply) {
    const int result = showResult(
        reply, {{0, "领取成功", successIcon}, {1, "vip不足"}, {2, "完成次数不足"}, {3, "背包满"}, {4, "已经领取"}});
    // Any other result leaves the award as it is. After a success the info is asked for again,
    // since it tells which awards are claimed and so which one is next.
    if (result != 0) return;
    Module_Assistant::_instance()->sendInfo();
    askForFishTokens();
}

// The info on all chores is used twice: its figures are shown here, then it falls through to the
// page, which fills the rows from it. A changed row and the result of buying back concern the page
// alone. Both assistant replies carry complete_number, so one function serves them. Tags not named
// here are ignored.
void ZV_UIAssistant::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case reply::player::get_game_assistant_info_activityBoard:
            async_handle_get_game_assistant_info(reply);
            [[fallthrough]];
        case boardRowChanged:
        case reply::player::back_times: return chores_->asyncProcessDispatch(panel::assistantPage, reply, tag);
        case reply::assistant::info:
        case reply::assistant::complete_number: return refresh_complete_info(numOf(reply, "complete_number"));
        case reply::assistant::get_award: return async_handle_get_award(reply);
        case reply::find_immortal::open_find_immortal: fishTokensHeld_ = numOf(reply, "can_buy_number");
    }
}

void ZV_UIAssistant::async_handle_get_game_assistant_info(Dictionary* reply) {
    info_->setText(textOf(reply, "sports_rank"), rankRun);
    info_->setText(textOf(reply, "combat"), combatRun);
    info_->setText(textOf(reply, "fame"), fameRun);
    info_->setText(textOf(reply, "skill"), skillRun);
    info_->setText(formatText("%d/%d", numOf(reply, "role_number"), numOf(reply, "max_role_number")), partnersRun);
    // The player sees half of the number the server sends: 50 points read as 25.
    info_->setText(std::to_string(numOf(reply, "achievement_points") / 2), achievementsRun);
    info_->generate();
}

}  // namespace Zelvan
