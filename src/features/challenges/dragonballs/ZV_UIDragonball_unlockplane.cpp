#include "features/challenges/dragonballs/ZV_UIDragonball_unlockplane.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/Usable.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/challenges/ChallengesPanels.h"
#include "features/challenges/dragonballs/ZV_UIDragonball_bag.h"
#include "features/challenges/dragonballs/ZV_UIDragonball_cell.h"
#include "protocol/Module_Dragonball.h"
#include "scene/Effects.h"

namespace Zelvan {

using namespace dragonballs;

namespace {
constexpr char sheet[] = "ui_pearl_windows";
constexpr int addTouched = 10;
constexpr float nameSize = 29.4f, iconScale = 1.5f;
}  // namespace

void ZV_UIDragonball_unlockplane::config() {
    ZVWindows::config();
    setConstants({{"unlock_y", 160}, {"name_y", 100}, {"title_y", 34}, {"icon_y", 80}});
    setConstants({{"lock_des_y", 88}, {"exp_y", 24}, {"lock_name_width", 120}});
}

void ZV_UIDragonball_unlockplane::setDialogInfo(ZV_DLG_INFO* info) {
    if (Object* shown = info ? memberOf(info->getAppendData(), "info") : nullptr) set(shown, "info");
}

void ZV_UIDragonball_unlockplane::loadUIFace() {
    setBackground(sheet, "pearl_lock_bg.png");
    setTitle(sheet, "pearl_lock_title.png");
    const Size face = getContentSize();
    const float x = face.width / 2, y = face.height / 2;
    ZVUIBase* icon = place(ZVUIBase::object(), center, x, y + getFloatConfig("icon_y"), this);
    icon->setScale(iconScale);
    if (Dictionary* kind = kindOfBall(ball())) playLoop(icon, animationOf(kind));
    place(picture(sheet, "pearl_lock_des.png"), center, x, y - getFloatConfig("lock_des_y"), this);
    expLabel_ = place(label(""), center, x, y - getFloatConfig("exp_y"), this);
    nameLabel_ = place(label("", nameSize), center, x, face.height - getFloatConfig("name_y"), this);
    requirements_ = place(ZVUIBase::object(), bottomLeft, 0, 0, this);
    update_ball_info();
    scalePanel(this);
}

// While its face is built the controller can't close it yet.
void ZV_UIDragonball_unlockplane::appearDidFinish() {
    closeWhenUnlocked();
}

void ZV_UIDragonball_unlockplane::closeWhenUnlocked() {
    if (meetsRequirements(ball())) closePanel(panel::dragonballUnlockplane);
}

void ZV_UIDragonball_unlockplane::update_ball_info() {
    Dictionary* kind = kindOfBall(ball());
    const int level = numOf(ball(), "level");
    nameLabel_->setString(formatText("%s Lv%d", textOf(kind, "name").c_str(), level));
    nameLabel_->setColor(colourOfKind(kind));
    expLabel_->setString(formatText("经验: %d/%d", numOf(ball(), "exp"), expOfLevel(kind, level + 1)));
    update_unlock_info();
}

void ZV_UIDragonball_unlockplane::update_unlock_info() {
    requirements_->removeAllChildren();
    const std::vector<Requirement> rows = requirementsOf(ball());
    const float step = getFloatConfig("lock_name_width");
    float x = (getContentSize().width - step * (float(rows.size()) - 1)) / 2;
    for (const Requirement& row : rows) {
        addRequirement(row, x);
        x += step;
    }
}

void ZV_UIDragonball_unlockplane::addRequirement(const Requirement& requirement, float x) {
    Dictionary* ingredient = find_unlock_ball_info_with(requirement.quality, numOf(kindOfBall(ball()), "effect_id"));
    const std::string text =
        formatText("%s\n%d/%d", textOf(ingredient, "name").c_str(), requirement.merged, requirement.required);
    Label* count =
        place(label(text, 21, colourOfKind(ingredient)), topCenter, x, getFloatConfig("unlock_y"), requirements_);
    count->setHorizontalAlignment(1);
    if (requirement.merged == requirement.required) return;

    const int kind = numOf(ingredient, "id");
    ZVButton* add = place(pictureButton(sheet, "pearl_lock_add.png", this, addTouched, box(kind)), topCenter, x,
                          count->getY() - 1.2f * count->getContentSize().height, requirements_);
    setUsable(add, ingredientInBag(kind) != nullptr);
}

Dictionary* ZV_UIDragonball_unlockplane::ingredientInBag(int kind) const {
    const auto* bag = openPanel<ZV_UIDragonball_bag>(panel::dragonballBag);
    const ZV_UIDragonball_cell* cell = bag ? bag->is_contain_ball(kind, idOf(ball())) : nullptr;
    return cell ? cell->ball() : nullptr;
}

void ZV_UIDragonball_unlockplane::ZVOnTouch(Object* data, int tag) {
    ZVWindows::ZVOnTouch(data, tag);
    if (tag == addTouched) event_ball_merge(numOf(data));
}

// The reply goes to the bag, which asks for the balls again.
void ZV_UIDragonball_unlockplane::event_ball_merge(int kind) {
    Dictionary* ingredient = ingredientInBag(kind);
    if (!ingredient) return;
    askOk(mergeQuestion(ball(), ingredient), [eater = idOf(ball()), eaten = idOf(ingredient)] {
        Module_Dragonball::_instance()->sendMerge(box(eater), box(eaten), box<unsigned char>(atEater));
    });
}

void ZV_UIDragonball_unlockplane::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag != reply::dragonball::get_dragonball_list) return;
    for (const Entry& entry : entriesOf(dictOf(reply, "dragonball_list"))) {
        Dictionary* listed = dictOf(entry.value, "player_dragonball");
        if (!listed || idOf(listed) != idOf(ball())) continue;
        set(listed, "info");
        update_ball_info();
        return closeWhenUnlocked();
    }
}

}  // namespace Zelvan
