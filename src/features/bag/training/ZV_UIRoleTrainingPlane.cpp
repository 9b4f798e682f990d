#include "features/bag/training/ZV_UIRoleTrainingPlane.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "features/bag/BagPanels.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Training.h"
#include "protocol/Requests.h"
#include "scene/guide/ZVGuide.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Touched { kindTouched = 1, trainTouched, saveTouched, cancelTouched };
enum Result { failed = 6, tooFewCoins = 7, tooFewIngots = 8, notTrained = 9 };
constexpr int firstCellTag = 100, firstKindTag = 200;
constexpr float kindTextWidth = 180;
constexpr Color3 ingotColour(246, 141, 17), brown(150, 110, 60);

// By "training_type". The plainest is paid in copper, at the server's price.
struct Kind {
    const char *name, *price;
};
constexpr Kind kinds[] = {{"普通培养", nullptr},
                          {"加强培养", "2元宝"},
                          {"白金培养", "10元宝"},
                          {"钻石培养", "20元宝"},
                          {"至尊培养", "100元宝"}};

int capAt(int level) {
    return int((level + 5LL) * 4);
}

// What was rolled last, by partner. It is paid for, so it waits until the player has kept or refused it.
Dictionary* rolls() {
    if (!worldDict(key::rolled_trainings)) world()->set(Dictionary::create(), key::rolled_trainings);
    return worldDict(key::rolled_trainings);
}

std::array<int, 3> savedBonuses(Dictionary* reply) {
    Object* saved = valueAt(reply, "base_data/0/player_role_data_pannel");
    return {numOf(saved, "strength_additional"), numOf(saved, "agile_additional"),
            numOf(saved, "intellect_additional")};
}

ZV_UITextSprite* kindText(const Kind& kind, int coins) {
    auto* text = ZV_UITextSprite::object();
    text->addText(kind.name);
    if (kind.price)
        text->addText(kind.price, ingotColour);
    else
        text->addText(formatText(" %d铜钱", coins), white);
    text->setFixedWidth(kindTextWidth);
    text->generate();
    return text;
}
}  // namespace

void ZV_UIRoleTrainingPlane::config() {
    setConstants({{"name_delta_y", 35}, {"btn_y", 50}});
    setConstants({{"cell_x", 90}, {"cell_y", 380}, {"cell_delta_x", 225}, {"cell_delta_y", 42}});
    setConstants({{"op_x", 48}, {"op_y", 235}, {"op_delta_x", 240}, {"op_delta_y", 50}});
}

void ZV_UIRoleTrainingPlane::loadUIFace() {
    setBackground("ui_rolebag_bg", "培养背景.png");
}

void ZV_UIRoleTrainingPlane::askFor(int playerRoleId) {
    ZVGuide::_instance()->openTrainingDialog();
    if (face_ && playerRoleId != playerRoleId_) std::exchange(face_, nullptr)->removeFromParent();
    playerRoleId_ = playerRoleId;
    Module_Training::_instance()->sendPanel_show(box(playerRoleId));
}

// The face

void ZV_UIRoleTrainingPlane::addCells() {
    const Point first(getFloatConfig("cell_x"), getFloatConfig("cell_y"));
    const Point step(getFloatConfig("cell_delta_x"), -getFloatConfig("cell_delta_y"));
    for (int i = 0; i < std::ssize(cells_); ++i) {
        const Point at = gridPlace(i, attributes, first, step, GridOrder::ColumnFirst);
        cells_[i] = place(ZV_UITextSprite::object(), centerLeft, at.x, at.y, face_);
        cells_[i]->setTag(firstCellTag + i);
    }
    for (int i = 0; i < attributes; ++i) showCell(i, "+", bonuses_[i], green);
}

void ZV_UIRoleTrainingPlane::addKinds(int best, int coins) {
    const Point first(getFloatConfig("op_x"), getFloatConfig("op_y"));
    const Point step(getFloatConfig("op_delta_x"), -getFloatConfig("op_delta_y"));
    kinds_.clear();
    for (int kind = 0; kind <= best && kind < std::ssize(kinds); ++kind) {
        const Point at = gridPlace(kind, 2, first, step);
        ZVOption* option = place(ZVOption::object(), center, at.x, at.y, face_);
        option->setTag(firstKindTag + kind);
        option->setFrame("ui_common", "单选按钮_未选中.png", "单选按钮_选中.png");
        option->bindOnTouchWithTarget(this, box<unsigned char>(kind), kindTouched);
        touchWithCaption(option,
                         place(kindText(kinds[kind], coins), centerLeft, at.x + option->getWidth() / 2, at.y, face_));
        kinds_.push_back(option);
    }
}

void ZV_UIRoleTrainingPlane::addButtons() {
    const float width = getContentSize().width, y = getFloatConfig("btn_y");
    train_ = place(bigButton("培养", this, trainTouched), center, width / 2, y, face_);
    save_ = place(bigButton("保存", this, saveTouched), center, width / 3, y, face_);
    cancel_ = place(bigButton("取消", this, cancelTouched), center, width / 2 + save_->getWidth() * 2 / 3, y, face_);
    cancel_->setNeedsReading();  // it throws away what has been paid for
    allFull_ = place(ZV_UITextSprite::object(), center, width / 2, y, face_);
    allFull_->addText("属性已满", brown);
    allFull_->generate();
}

void ZV_UIRoleTrainingPlane::showCell(int cell, const char* sign, int bonus, const Color3& color) {
    ZV_UITextSprite* text = cells_[cell];
    text->removeAllText();
    text->addText(std::to_string(values_[cell % attributes]));
    text->addText(sign + std::to_string(bonus), color);
    if (bonus >= cap_) text->addText("(满)", yellow);
    text->generate();
    text->setVisible(true);
}

void ZV_UIRoleTrainingPlane::showRolled() {
    Object* reply = rolls()->get(playerRoleId_);
    const Three rolled = {numOf(reply, "new_strength_additional"), numOf(reply, "new_agile_additional"),
                          numOf(reply, "new_intellect_additional")};
    for (int i = 0; i < attributes; ++i)
        showCell(attributes + i, "+", rolled[i], rolled[i] >= bonuses_[i] ? green : red);
    showChoice();
    ZVGuide::_instance()->doTraining();
}

void ZV_UIRoleTrainingPlane::showChoice() {
    const bool isRolled = rolls()->get(playerRoleId_), isFull = std::ranges::min(bonuses_) >= cap_;
    save_->setVisible(isRolled);
    cancel_->setVisible(isRolled);
    train_->setVisible(!isRolled && !isFull);
    allFull_->setVisible(!isRolled && isFull);
}

// Touches

void ZV_UIRoleTrainingPlane::ZVOnTouch(Object* data, int tag) {
    if (tag == kindTouched) onChoiceTrainingType(numOf(data));
    if (tag == trainTouched) onTraining();
    if (tag == saveTouched) onSave();
    if (tag == cancelTouched) onCancel();
}

void ZV_UIRoleTrainingPlane::onChoiceTrainingType(int kind) {
    kind_ = kind;
    selectOnly(kinds_, itemAt(kinds_, kind));
    if (kinds[kind].price)
        train_->setFrame("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png");
    else
        train_->setFrame("ui_common", "人物界面大按钮.png", "人物界面大按钮sel.png");
}

void ZV_UIRoleTrainingPlane::onTraining() {
    Module_Training::_instance()->sendTraining(box(playerRoleId_), box<unsigned char>(kind_));
}

void ZV_UIRoleTrainingPlane::onSave() {
    if (Module_Training::_instance()->sendModify_role_data(box(playerRoleId_)))
        noteWithRequest("rolled", rolls()->get(playerRoleId_));
}

void ZV_UIRoleTrainingPlane::onCancel() {
    rolls()->remove(playerRoleId_);
    showChoice();
    ZVGuide::_instance()->openTrainingDialog();  // the lesson begins anew
}

// Replies

void ZV_UIRoleTrainingPlane::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::training::panel_show) initPlaneInfo(reply);
    if (tag == reply::training::training) trainingHandler(reply);
    if (tag == reply::training::modify_role_data) modifyHandler(reply);
}

void ZV_UIRoleTrainingPlane::initPlaneInfo(Dictionary* reply) {
    auto* bag = ZV_UIRoleBag::current();
    if (!bag || numOf(reply, "player_role_id") != playerRoleId_) return;
    const int kind = face_ ? kind_ : 0;
    cap_ = capAt(numOf(reply, "level"));
    values_ = {numOf(reply, "strength"), numOf(reply, "agile"), numOf(reply, "intellect")};
    bonuses_ = savedBonuses(reply);

    if (face_) face_->removeFromParent();
    face_ = place(ZVUIBase::object(), bottomLeft, 0, 0, this);
    const Size size = getContentSize();
    const std::string name = bag->getCurrentPlayerRoleName();
    place(label(formatText("培养 %s", name.c_str())), center, size.width / 2,
          size.height - getFloatConfig("name_delta_y"), face_);
    addCells();
    addKinds(numOf(reply, "tranining_button"), numOf(reply, "coins"));
    addButtons();
    onChoiceTrainingType(kind);
    if (rolls()->get(playerRoleId_)) return showRolled();
    showChoice();
}

void ZV_UIRoleTrainingPlane::trainingHandler(Dictionary* reply) {
    const int result = showResult(reply, {{tooFewCoins, "铜钱不足"}, {tooFewIngots, "元宝不足"}, {failed, "培养失败"}});
    if (result == tooFewCoins || result == tooFewIngots || result == failed) return;
    const int role = numOf(asked(), "player_role_id");
    rolls()->set(reply, role);
    if (face_ && role == playerRoleId_) showRolled();
}

void ZV_UIRoleTrainingPlane::modifyHandler(Dictionary* reply) {
    const int result = showResult(reply, {{failed, "操作失败"}, {notTrained, "未培养"}});
    if (result == failed) return;
    const int role = numOf(asked(), "player_role_id");
    if (rolls()->get(role) == memberOf(asked(), "rolled")) rolls()->remove(role);  // or he has paid for another since
    ZVGuide::_instance()->saveTraining();
    if (result == notTrained) {  // they were saved, but no answer told so
        Module_Training::_instance()->sendPanel_show(box(playerRoleId_));
        return;
    }
    if (!face_ || role != playerRoleId_) return requestRoleList();  // his page learns of it so
    const Three before = std::exchange(bonuses_, savedBonuses(reply));
    for (int i = 0; i < attributes; ++i) {
        showCell(i, " +", bonuses_[i], green);
        cells_[attributes + i]->setVisible(false);
    }
    showChoice();

    const auto gain = [&](int i) { return int(static_cast<long long>(bonuses_[i]) - before[i]); };
    if (auto* bag = ZV_UIRoleBag::current()) bag->refreshRoleInfoByTraining(playerRoleId_, gain(0), gain(1), gain(2));
}

}  // namespace Zelvan
