#include "features/story/quests/ZV_UIQuestCell.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/text/Label.h"
#include "features/story/quests/QuestLogRules.h"
#include "features/story/quests/ZV_UIQuest.h"
#include "game/QuestStates.h"
#include "game/ZVQuestData.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Quest.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
enum { giveUpTouched = 20, actionTouched = 21 };
enum { giveUp = 1, walk = 2, accept = 3, handIn = 4 };

struct Offer {
    int action;
    const char* caption;
};
constexpr Offer offersByState[] = {{accept, "接受任务"}, {walk, "自动寻路"}, {handIn, "完成任务"}};

constexpr Color3 heading(172, 160, 118);
constexpr float textShare = 0.6f, levelSize = 24.36f;

void giveUpQuest(int id) {
    // A talk is marked as done when it has only been accepted.
    if (ZVRoleSprite* receiver = npcById(numOf(questRow(id), "end_npc_id")))
        for (const int state : {quests::accepted, quests::done}) receiver->delQuestState(state, id);
    world()->set(box(true), key::force_update_npc);
    Module_Quest::_instance()->sendGiveup_quest(box(id));
}

void leadTo(FINDER_TYPE whom, int questId) {
    closeAllPanels();
    if (ZVScene* scene = currentScene()) scene->finderByType(whom, questId);
}

// False when there is no way from here.
bool leadToDungeon(int mission) {
    const MissionTown place = townOfMission(mission);
    ZVScene_City* town = townScene();
    const bool hasWay = town && place.town != 0;
    world()->set(box(mission), key::tip_questdlg_mission_id);
    if (hasWay) world()->set(box(true), key::autoQuest);  // the log looks at it as it closes
    closeAllPanels();
    if (!hasWay) return false;
    if (Dictionary* dungeons = missionMap(townName(place.town))) world()->set(dungeons, key::instance_map_quest);
    town->openInstanceDungeon(place.hero, place.town, false);
    return true;
}

void followQuest(int id) {
    const int mission = numOf(questRow(id), "mission_id");
    if (mission <= 0) leadTo(findQuestReceiver, id);
    if (mission <= 0 || leadToDungeon(mission)) ZVQuestData::_instance()->setTraceQuestID(id);
}
}  // namespace

ZV_UIQuestCell::ZV_UIQuestCell() {
    ZV_UIQuestCell::config();
    ZV_UIQuestCell::initControls();
}

ZV_UIQuestCell::~ZV_UIQuestCell() = default;

void ZV_UIQuestCell::config() {
    setConstants({{"name_x", 24}, {"name_y", 129}, {"require_x", 24}, {"require_y", 80}});
    setConstants({{"award_x", 24}, {"award_y", 28}, {"placeholder_x", 702}, {"placeholder_y", 82}});
    setConstants({{"first_x", 611}, {"first_y", 82}, {"button_second_x", 790}, {"button_second_y", 82}});
}

void ZV_UIQuestCell::initControls() {
    setBackground("ui_quest", "任务单元格_背景.png");
    title_ = addLine("name_x", "name_y");
    need_ = addLine("require_x", "require_y");
    awards_ = addLine("award_x", "award_y");
    giveUp_ = placeAt(bigButton("放弃任务", this, giveUpTouched, box(int(giveUp))), center, "first", this);
    action_ = placeAt(bigButton("", this, actionTouched), center, "button_second", this);
    level_ = placeAt(label("", levelSize, red), center, "placeholder", this);
}

ZV_UITextSprite* ZV_UIQuestCell::addLine(const char* x, const char* y) {
    ZV_UITextSprite* line = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig(x), getFloatConfig(y), this);
    line->setAlignment(ZV_UITextSprite::left);
    line->setFixedWidth(textShare * getContentSize().width);
    return line;
}

void ZV_UIQuestCell::async_handle_custom_quest_list(Dictionary* entry) {
    if (entry == entry_.get()) return;
    entry_ = entry;
    const int id = numOf(entry, "quest_id");
    for (ZVButton* button : {giveUp_, action_}) button->standsFor(id);
    Dictionary* row = questRow(id);
    refresh_text(row);
    refresh_button(row);
}

// A quest that the table doesn't know must not wear the words of the one that stood here before.
void ZV_UIQuestCell::refresh_text(Dictionary* row) {
    for (ZV_UITextSprite* line : {title_, need_, awards_}) {
        line->removeAllText();
        line->setVisible(row != nullptr);
    }
    if (!row) return;
    const char* kind = numOf(row, "type") == quests::mainQuest ? "主" : "支";
    title_->addText(formatText("(%s) %s", kind, textOf(row, "title").c_str()), green);
    title_->generate();
    set_town_text(needText(entry_.get(), row));
    showAwards(row);
}

void ZV_UIQuestCell::set_town_text(const std::string& text) {
    need_->addText("任务需求：", heading);
    int count = 0;
    for (const std::string& piece : bracketPieces(text)) need_->addText(piece, count++ % 2 ? yellow : white);
    need_->generate();
}

void ZV_UIQuestCell::showAwards(Dictionary* row) {
    awards_->addText("任务奖励：", heading);
    const auto add = [this](const std::string& kind, const std::string& amount, const Color3& colour) {
        awards_->addText(awards_->count() > 1 ? "，" + kind : kind, white);
        awards_->addText(amount, colour);
    };
    if (const int experience = numOf(row, "award_experience")) add("经验 ", std::to_string(experience), green);
    if (const int coins = numOf(row, "award_coins")) add("铜钱", std::to_string(coins), green);
    if (const int item = numOf(row, "award_item_id"))
        add("物品", itemName(item), ZVGoodsConfig::itemColorByQuality(numOf(itemRow(item), "quality")));
    awards_->generate();
}

void ZV_UIQuestCell::refresh_button(Dictionary* row) {
    const int state = numOf(entry_.get(), "state");
    const bool isLocked = state == quests::levelTooLow;
    giveUp_->setVisible(!isLocked && state != quests::acceptable);
    level_->setVisible(isLocked);
    if (isLocked) level_->setString(formatText("主角等级达到%d级可接", numOf(row, "level")));

    const Offer offer = itemAt(offersByState, state);
    action_->setVisible(offer.caption != nullptr);
    if (!offer.caption) return;
    action_->setString(offer.caption, 21);
    action_->bindOnTouchWithTarget(this, box(offer.action));
}

void ZV_UIQuestCell::ZVOnTouch(Object* data, int tag) {
    if (tag == giveUpTouched || tag == actionTouched) event_button(numOf(data));
}

void ZV_UIQuestCell::event_button(int action) {
    const int id = numOf(entry_.get(), "quest_id");
    switch (action) {
        case giveUp: return giveUpQuest(id);
        case walk: return followQuest(id);
        case accept: return leadTo(findQuestGiver, id);
        case handIn: return leadTo(findQuestReceiver, id);
        default: return showHint("系统异常");
    }
}

}  // namespace Zelvan
