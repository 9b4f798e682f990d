#include "login/creation/ZVScene_PlayerSelection.h"

#include "AccountCenter/RoleLists.h"
#include "AccountCenter/RolesToBind.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVOption.h"
#include "UI/text/ZVTextField.h"
#include "core/Callbacks.h"
#include "core/ForeignTexts.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Random.h"
#include "login/creation/CranesAndClouds.h"
#include "login/creation/ServerNameButton.h"
#include "login/creation/ZVNameGenerator.h"
#include "login/creation/ZV_UIPlayerSelectionDesc.h"
#include "network/ZVNetwork.h"
#include "protocol/Module_Player.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_player_selection", scenerySheet[] = "ui_player_selection_bg";
enum Touched { serverTouched = 20, startTouched, accountTouched, diceTouched, figureTouched };
constexpr int captionTag = 1;
constexpr int behindPanels = -15;
constexpr float floatSeconds = 1.35f, slideSeconds = 0.4f, secondsToRoleList = 3;

// From the top. The woman's role id follows the man's.
constexpr struct {
    const char* name;
    int man;
} jobs[] = {{"武圣", 3}, {"剑灵", 1}, {"飞羽", 5}};
constexpr int jobCount = std::size(jobs), roleCount = 2 * jobCount;

bool isMale(int roleId) {
    return roleId % 2 != 0;
}

int avatar_index_by_job(int roleId) {
    const int man = isMale(roleId) ? roleId : roleId - 1;
    return int(std::ranges::find_if(jobs, [man](const auto& job) { return job.man == man; }) - jobs);
}

std::string figureName(int roleId) {
    return std::string(jobs[avatar_index_by_job(roleId)].name) + (isMale(roleId) ? "男" : "女");
}

template <class T>
T* inScale(T* node) {
    scalePanel(node);
    return node;
}

ZVButton* onScene(ZVButton* button) {
    button->setTouchPriority(behindPanels);
    button->setSwallowsTouches(true);
    return button;
}
}  // namespace

ZVScene_PlayerSelection::ZVScene_PlayerSelection() : root_(ZVUIBase::object()), options_(roleCount) {
    setSceneType(scenePlayerSelection);
    config();
    initControls();
    world()->set(box(false), key::selection_role_success);
    world()->set(box(true), key::is_update_transport);
}

void ZVScene_PlayerSelection::config() {
    root_->setConstants({{"title_y", 35}, {"role_desc_x_off", 44}, {"role_desc_y", 190}});
    root_->setConstants({{"stone_x", 292}, {"stone_y", 215}, {"stone_move_y", 30}, {"role_x", 173}, {"role_y", 140}});
    root_->setConstants({{"server_x", 20}, {"server_y", 20}, {"start_y", 33}, {"login_x", 20}, {"login_y", 20}});
    root_->setConstants({{"edit_bg_y", 121}, {"edit_w", 288}, {"edit_x", 14}, {"dice_x", 10}});
    root_->setConstants({{"avatar_bg_x_far", 180}, {"avatar_bg_x_near", 130}});
    root_->setConstants({{"avatar_bg_y", 168}, {"avatar_bg_y_off", 134}, {"avatar_text_x", 33}, {"avatar_text_y", 39}});
    root_->setConstants({{"avatar_male_x", 56}, {"avatar_male_y", 32}});
    root_->setConstants({{"avatar_female_x", 160}, {"avatar_female_y", 29}, {"avatar_w", 104}});
}

float ZVScene_PlayerSelection::getFloatConfig(const char* name) const {
    return root_->getFloatConfig(name);
}

float ZVScene_PlayerSelection::scaled(const char* name) const {
    return getFloatConfig(name) * uiScale();
}

void ZVScene_PlayerSelection::onEnter() {
    ZVScene::onEnter();
    ZVJniCommon::trackInfo("android:entercreaterole");
}

// A line that breaks leads out of here, and the next login back.
void ZVScene_PlayerSelection::onExit() {
    Dictionary* choice = record({{"character_face_id", box(roleId_)}, {"character_name", box(nameField_->getText())}});
    world()->set(worldBool(key::selection_role_success) ? nullptr : choice, key::role_choice);
    ZVScene::onExit();
}

// The face

void ZVScene_PlayerSelection::initControls() {
    const Size window = getContentSize();
    root_->setContentSize(window);
    placeInMiddle(root_, this);
    addScenery();
    addStone();
    addButtons();
    addNameBox();
    for (int i = 0; i < jobCount; ++i) addJobBar(i);
    for (const float side : {1.0f, 0.0f, -1.0f})  // read from the right
        columns_.push_back(place(inScale(ZVUIBase::object()), topCenter,
                                 window.width / 2 + side * scaled("role_desc_x_off"),
                                 window.height / 2 + scaled("role_desc_y"), root_));

    offerRole();
    playMusic("里蜀山音乐.mp3");
    scheduleOnce(&ZVScene_PlayerSelection::show_role_choose, secondsToRoleList);
}

void ZVScene_PlayerSelection::addScenery() {
    const Size window = getContentSize();
    const float middle = window.width / 2;
    auto* sky = place(picture(scenerySheet, "创建角色_背景.png"), center, middle, window.height / 2, root_, -2);
    if (sky->getHeight() > 0) sky->setScale(window.height / sky->getHeight());
    place(inScale(picture(scenerySheet, "创建角色_上边墨迹.png")), topCenter, middle, window.height, root_);
    place(inScale(picture(scenerySheet, "创建角色_下边墨迹.png")), bottomCenter, middle, 0, root_, 1);
    place(autoreleased(new CranesAndClouds(window)), bottomLeft, 0, 0, root_, -1);
    place(inScale(picture(sheet, "创建角色_标题.png")), center, middle, window.height - getFloatConfig("title_y"),
          root_);
}

void ZVScene_PlayerSelection::addStone() {
    const Size window = getContentSize();
    auto* stone = place(inScale(picture(sheet, "创建角色_石头.png")), center, window.width / 2 - scaled("stone_x"),
                        window.height / 2 - scaled("stone_y"), root_);
    MoveBy* rise = MoveBy::create(floatSeconds, {0, getFloatConfig("stone_move_y")});
    stone->run(RepeatForever::create(Sequence::create({rise, rise->reverse()})));
    figure_ = place(ZVUIBase::object(), bottomCenter, getFloatConfig("role_x"), getFloatConfig("role_y"), stone);
}

void ZVScene_PlayerSelection::addButtons() {
    const float width = getContentSize().width;
    serverButton_ = autoreleased(new ServerNameButton(worldText(key::default_server_name)));
    serverButton_->bindOnTouchWithTarget(this, nullptr, serverTouched);
    place(inScale(onScene(serverButton_)), bottomLeft, scaled("server_x"), scaled("server_y"), root_, 1);

    auto* start = pictureButton(sheet, "创建角色_开始游戏默认.png", "创建角色_开始游戏按下.png", this, startTouched);
    place(inScale(onScene(start)), bottomCenter, width / 2, getFloatConfig("start_y"), root_, 1);

    auto* account = pictureButton(sheet, "创建角色_服务器选择底框.png", this, accountTouched);
    account->setString("帐号中心", 21);
    account->setVisible(ZVGameAccountDelegate::_instance()->is_enable_account_ui());
    place(inScale(onScene(account)), bottomRight, width - scaled("login_x"), scaled("login_y"), root_, 1);
}

void ZVScene_PlayerSelection::addNameBox() {
    auto* box = place(inScale(picture(sheet, "创建角色_创建名字底框.png")), bottomCenter, getContentSize().width / 2,
                      scaled("edit_bg_y"), root_);
    const Size size = box->getContentSize();
    const float left = getFloatConfig("edit_x"), middle = size.height / 2;
    nameField_ = place(ZVTextField::textFieldWithPlaceHolder(this, "", "", 20), centerLeft, left, middle, box);
    nameField_->setDesignedSize({getFloatConfig("edit_w"), size.height});
    nameField_->setTips(place(label("创建角色名称", 27.93f, Color3(151, 151, 151)), centerLeft, left, middle, box));

    auto* dice = place(onScene(pictureButton(sheet, "创建角色_骰子.png", this, diceTouched)), centerRight,
                       size.width - getFloatConfig("dice_x"), middle, box);
    dice->setTouchArea({0, -0.25f * dice->getHeight(), 1.5f * dice->getWidth(), 1.5f * dice->getHeight()});
}

void ZVScene_PlayerSelection::addJobBar(int index) {
    const float y = getContentSize().height / 2 + scaled("avatar_bg_y") - float(index) * scaled("avatar_bg_y_off");
    auto* bar = place(inScale(picture(sheet, "创建角色_墨条.png")), centerLeft, jobBarX(false), y, root_);
    jobBars_.push_back(bar);
    place(picture(sheet, formatText("创建角色_文字_%s白.png", jobs[index].name)), center,
          getFloatConfig("avatar_text_x"), getFloatConfig("avatar_text_y"), bar)
        ->setTag(captionTag);

    const auto addOption = [&](int roleId, const char* x, const char* y) {
        const std::string head = "创建角色_头像_" + figureName(roleId);
        ZVButton* option = onScene(ZVOption::object());
        option->setFrame(sheet, head + "未选中.png", head + "选中.png");
        option->bindOnTouchWithTarget(this, box(roleId), figureTouched);
        option->setNeedsReading();
        options_[std::size_t(roleId - 1)] = place(option, bottomLeft, getFloatConfig(x), getFloatConfig(y), bar, -1);
    };
    addOption(jobs[index].man, "avatar_male_x", "avatar_male_y");
    addOption(jobs[index].man + 1, "avatar_female_x", "avatar_female_y");
}

// The choice

// Any, or else the one that he had chosen already, or asked for in vain: the server has just said that there is none.
void ZVScene_PlayerSelection::offerRole() {
    const std::string uuid = ZVGameAccountDelegate::_instance()->stored_character_uuid();
    Dictionary* asked = findRoleToBind(uuid);
    Dictionary* wanted = hasName(asked) ? asked : worldDict(key::role_choice);
    const int roleId = numOf(wanted, "character_face_id");
    Random::seed(long(Clock::seconds()));
    choose_role(itemAt(options_, roleId - 1) ? roleId : int(Random::next() % roleCount) + 1);
    event_dice();
    if (hasName(wanted)) nameField_->setText(textOf(wanted, "character_name"));
    if (hasName(asked)) dropRoleToBind(uuid);
}

void ZVScene_PlayerSelection::choose_role(int roleId) {
    const int before = std::exchange(roleId_, roleId);
    if (before == roleId) return;
    selectOnly(options_, itemAt(options_, roleId - 1));
    showFigure();

    const int job = avatar_index_by_job(roleId);
    if (before != 0 && avatar_index_by_job(before) == job) return;
    noteNewSight();  // the heads slide away under his finger
    if (before != 0) markJobBar(avatar_index_by_job(before), false);
    markJobBar(job, true);
    show_role_desc(before != 0);
}

void ZVScene_PlayerSelection::showFigure() {
    const auto change = [this] { figure_->set_frame(sheet, "创建角色_人物_" + figureName(roleId_) + ".png"); };
    figure_->stopAllActions();
    figure_->run(
        Sequence::create({FadeOut::create(0.4f), callClosure(change), Delay::create(0.1f), FadeIn::create(0.7f)}));
}

// On a tablet both heads stay on the screen.
float ZVScene_PlayerSelection::jobBarX(bool isChosen) const {
    const float width = getContentSize().width, heads = scaled("avatar_female_x") + scaled("avatar_w");
    return std::min(width / 2 + scaled(isChosen ? "avatar_bg_x_near" : "avatar_bg_x_far"), width - heads);
}

void ZVScene_PlayerSelection::markJobBar(int index, bool isChosen) {
    ZVUIBase* bar = itemAt(jobBars_, index);
    bar->stopAllActions();
    bar->run(MoveTo::create(slideSeconds, {jobBarX(isChosen), bar->getY()}));
    static_cast<ZVUIBase*>(bar->childByTag(captionTag))->setColor(isChosen ? yellow : white);
}

void ZVScene_PlayerSelection::show_role_desc(bool unrolls) {
    const char* job = jobs[avatar_index_by_job(roleId_)].name;
    float delay = 0;
    int number = 0;
    for (ZVUIBase* column : columns_) {
        column->removeAllChildren();
        auto* text = place(ZV_UIPlayerSelectionDesc::object(), topCenter, 0, 0, column);
        text->set_frame(sheet, formatText("创建角色_介绍_%s介绍%d.png", job, ++number));
        if (unrolls) delay = text->unroll(delay);
    }
}

// Whoever has roles elsewhere may have come here by mistake, unless he asked for a new one.
void ZVScene_PlayerSelection::show_role_choose(float) {
    ZVGameAccountDelegate* account = ZVGameAccountDelegate::_instance();
    const bool isBeingMade = isOut("player.player_first_init") || worldBool(key::selection_role_success);
    if (!account->isAddingNewRole() && !isBeingMade) account->show_server_selection_ui(true);
}

void ZVScene_PlayerSelection::updateCurrentServerName(const std::string& name) {
    serverButton_->setServerName(name);
}

// Touches

void ZVScene_PlayerSelection::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case serverTouched: return ZVGameAccountDelegate::_instance()->show_server_selection_ui(false);
        case startTouched: return event_start();
        case accountTouched: return ZVGameAccountDelegate::_instance()->show_account_ui();
        case diceTouched: return event_dice();
        case figureTouched: return choose_role(numOf(data));
    }
}

void ZVScene_PlayerSelection::event_dice() {
    nameField_->setText(isMale(roleId_) ? ZVNameGenerator::getMaleName() : ZVNameGenerator::getFemaleName());
}

void ZVScene_PlayerSelection::event_start() {
    if (!ZVNetwork::_instance()->isConnected()) return ZVNetwork::_instance()->reConnect();  // he comes back here
    if (worldBool(key::selection_role_success)) {  // he only waits to be told where it stands
        Module_Player::_instance()->sendGet_player_info();
        return;
    }
    const std::string name = chosenName(nameField_->getText());
    if (name.empty()) return showHint("请选择输入姓名");
    isRoleSent_ |= Module_Player::_instance()->sendPlayer_first_init(box(roleId_), box(name));
}

// The answer that would have led on to the town may be lost: unless the role was refused, a login tells.
void ZVScene_PlayerSelection::askServer() {
    if (isRoleSent_ && findRoleToBind(ZVGameAccountDelegate::_instance()->stored_character_uuid()))
        ZVNetwork::_instance()->reConnect();
}

// The keyboard

void ZVScene_PlayerSelection::enable_uitextfield() {
    nameField_->setEnableKeyBoard(true);
}

void ZVScene_PlayerSelection::disable_uitextfield() {
    nameField_->setText("");
    nameField_->setEnableKeyBoard(false);
}

void ZVScene_PlayerSelection::change_dialog_pos(const KeyboardInfo& info) {
    liftAboveKeyboard(root_, nameField_, info, getContentSize().height / 2);
}

}  // namespace Zelvan
