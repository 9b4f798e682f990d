#include "features/faction/mine/ZV_UIFactionActivity.h"

#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/controls/ZVProgressBar.h"
#include "core/Text.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int cellTouched = 40, cellsPerRow = 5, levelRun = 1;

constexpr struct Activity {
    const char *icon, *title;
    int level;
    const char *description, *whenLocked;
} activities[] = {
    {"帮派_小图标_祭神.png", "祭神", 1, "每日上香祭神可以获得祝福和声望", nullptr},
    {"帮派_小图标_帮派战.png", "帮派战", 2, "每周日帮派战，可以获得大量声望和铜钱。",
     "每周日帮派战，可以获得大量声望和铜钱。需要帮派等级2级"},
    {"帮派_小图标_七星封魔.png", "七星封魔", 3, "召集帮内成员一同封印魔界妖兽，可以获得大量声望",
     "召集帮内成员一同封印魔界妖兽，可以获得大量声望。需要帮派等级3级"},
    {"帮派_小图标_仙宴会.png", "仙宴会", 5, "与帮内成员一同享用仙宴，可以获得大量声望和体力",
     "与帮内成员一同享用仙宴，可以获得大量声望和体力。需要帮派等级5级"},
    {"帮派_小图标_吉星高照.png", "吉星高照", 5, "每周可获得一次吉星高照排名奖励",
     "每周可获得一次吉星高照排名奖励。需要帮派等级5级"},
};
}  // namespace

void ZV_UIFactionActivity::config() {
    setConstants({{"width", 543}, {"height", 468}, {"icon_x", 62}, {"icon_y", 360}});
    setConstants({{"level_x", 128}, {"level_y", 384}, {"desc_x", 128}, {"desc_y", 344}});
    setConstants({{"progress_w", 374}, {"progress_h", 20}, {"progress_x", 128}, {"progress_y", 362}});
    setConstants({{"cell_sz", 65}, {"cell_x", 69}, {"cell_y", 246}, {"cell_x_off", 101}, {"cell_y_off", 103}});
}

void ZV_UIFactionActivity::loadUIFace() {
    placeAt(picture("ui_faction", "帮派_旗帜.png"), center, "icon", this);
    levelText_ = placeAt(ZV_UITextSprite::object(), bottomLeft, "level", this);
    levelText_->addText("当前帮派级别  ", Color3(252, 253, 183));
    levelText_->addText("", Color3(255, 253, 24));
    addExperienceBar();
    description_ = placeAt(label("", 21, {224, 149, 21}), topLeft, "desc", this);
    for (int i = 0; i < int(std::size(activities)); ++i) addCell(i);
    showFaction(dictOf(factionWindowValue("my_faction_info")));
}

void ZV_UIFactionActivity::appearDidFinish() {
    Module_Faction::_instance()->sendMy_faction_info();
}

void ZV_UIFactionActivity::addExperienceBar() {
    bar_ = placeAt(ZVProgressBar::getFactionBlueProgressBar(), centerLeft, "progress", this);
    bar_->setContentSize({getFloatConfig("progress_w"), getFloatConfig("progress_h")});
    placeInMiddle(picture("ui_faction", "帮派_活动经验条框.png"), bar_, layer::background);
    experience_ = placeInMiddle(label(""), bar_, 1);
}

void ZV_UIFactionActivity::addCell(int index) {
    const Activity& activity = activities[index];
    ZVUIBase* frame = picture("ui_faction", "帮派_小图标_底框.png");
    const float side = getFloatConfig("cell_sz");
    fitNode(placeInMiddle(picture("ui_faction", activity.icon), frame), side, side);
    frame->setGrayscale(true);

    const Point at = gridPlace(index, cellsPerRow, {getFloatConfig("cell_x"), getFloatConfig("cell_y")},
                               {getFloatConfig("cell_x_off"), -getFloatConfig("cell_y_off")});
    ZVButton* cell = place(blankButton(frame->getSize(), this, cellTouched, box(index)), center, at.x, at.y, this);
    icons_.push_back(placeInMiddle(frame, cell));
    place(label(activity.title, 21, {176, 136, 75}), topCenter, cell->getWidth() / 2, 0, cell);
}

void ZV_UIFactionActivity::showFaction(Dictionary* faction) {
    if (!faction) return;
    level_ = numOf<short>(faction, "faction_level");
    levelText_->setText(formatText("%d级", level_), levelRun);
    levelText_->generate();

    const int has = numOf(faction, "exp"), needs = numOf(faction, "require_exp");
    bar_->setProgress(shareOf(has, needs != 0 ? needs : has));
    experience_->setString(formatText("%d/%d", has, needs));
    const int missing = int(std::max(0LL, 0LL + needs - has));  // a faction at the top needs none
    description_->setString(formatText("还需%d经验，您的帮派将升级到%d级", missing, level_ + 1));
    for (std::size_t i = 0; i < icons_.size(); ++i) icons_[i]->setGrayscale(level_ < activities[i].level);
}

void ZV_UIFactionActivity::ZVOnTouch(Object* data, int tag) {
    if (tag == cellTouched) event_cell(numOf(data));
}

void ZV_UIFactionActivity::event_cell(int index) {
    const Activity activity = itemAt(activities, index);
    if (activity.whenLocked && level_ < activity.level) return showHint(activity.whenLocked);
    if (activity.description) showHint(activity.description, successIcon);
}

void ZV_UIFactionActivity::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::my_faction_info_faction) async_handle_my_faction_info(reply);
}

void ZV_UIFactionActivity::async_handle_my_faction_info(Dictionary* reply) {
    showFaction(factionRecordOf(reply));
}

}  // namespace Zelvan
