#include "features/cross_server_realm/escort/ZV_UITakeBible.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UICDTime.h"
#include "core/Callbacks.h"
#include "core/ZVWorld.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/platform/Clock.h"
#include "features/cross_server_realm/CrossServerRealmPanels.h"
#include "features/cross_server_realm/escort/road/EscortFigure.h"
#include "features/cross_server_realm/escort/road/ZV_UITakeBible_RoadBox.h"
#include "game/Openers.h"
#include "game/OwnPlayer.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_St_rulai.h"
#include "protocol/Module_St_take_bible.h"
#include "protocol/Module_Take_bible.h"
#include "scene/Effects.h"

#include <algorithm>

namespace Zelvan {

using namespace escort;

namespace {
constexpr float gap = 10, lineStep = 21 + gap, topRowHeight = 80, lastRobberRoom = 100;
constexpr int roadOrder = -2, rulaiOrder = -1, recentRobbers = 5;
constexpr float rulaiSeconds = 5, rulaiScale = 2;
constexpr int longestPause = 5;  // seconds
constexpr Point onCountdown(0, 0.2f);

// Each touch of the hide option takes one step: what it does to the grades up to its number, and what it offers next.
constexpr struct {
    bool shows;
    const char* nextFrame;
} hideSteps[] = {{false, "隐藏沙僧.png"}, {false, "显示全部.png"}, {true, "隐藏白马.png"}};

ZV_UICDTime* hiddenCountdown(const std::string& prefix, CallAction* end = nullptr) {
    ZV_UICDTime* countdown = Outlined<ZV_UICDTime>::object();
    countdown->setPrefix(prefix);
    countdown->bind(end);
    countdown->setVisible(false);
    return countdown;
}

float leftOf(const ZVButton* button) {
    return button->getX() - button->getWidth() - gap;
}
}  // namespace

ZV_UITakeBible* ZV_UITakeBible::open() {
    return openPanel<ZV_UITakeBible>(panel::takeBible);
}

void ZV_UITakeBible::config() {
    ZVContentPlaneBase::config();
    setConstants({{"btn_offset", 78}, {"btn_diff", 154}, {"recapture_y", 160}, {"protecter_y", 312}});
}

void ZV_UITakeBible::loadUIFace() {
    vipLevel_ = ZVCommonFunctions::getVipLevel();
    ownId_ = ownPlayerId();
    setAnchorPoint(bottomLeft);
    setContentSize(getVirtualContentSize());

    cranes_.settleIn(this);
    addHead();
    addTopButtons();
    roadBox_ = autoreleased(new ZV_UITakeBible_RoadBox([this](int hiddenSides) { showPorN(hiddenSides); }));
    place(roadBox_, bottomLeft, 0, 0, this, roadOrder);
    addBottomBar();
    addArrows();
    schedule(&ZV_UITakeBible::createBird, 1);
    lastSecond_ = Clock::seconds();
    schedule(&ZV_UITakeBible::noteAbsence, 1);
    scalePanel(this);
}

void ZV_UITakeBible::addHead() {
    const Size face = getContentSize();
    const ZVUIBase* title = place(picture(sheet, "护送取经文字.png"), topLeft, gap, face.height, this);
    escortTimesLabel_ = place(outlinedLabel("", 21, white), topLeft, gap, face.height - title->getHeight(), this);
    robTimesLabel_ =
        place(outlinedLabel("今日还可打劫 0 次", 21, white), topLeft, gap, escortTimesLabel_->getY() - lineStep, this);
    robTimesLabel_->setVisible(false);  // with the button behind it, until the server has told

    const auto addIcon = [&](const char* frame, Icon icon, float x) {
        ZVButton* button = pictureButton(sheet, frame, this, iconTouched, box<int>(icon));
        button->setVisible(false);
        return place(button, topLeft, x, robTimesLabel_->getY() - lineStep, this);
    };
    godIcon_ = addIcon("神icon.png", blessingIcon, gap);
    ruIcon_ = addIcon("如icon.png", rulaiIcon, godIcon_->getX() + godIcon_->getWidth() + gap);

    rulaiCountdown_ = place(hiddenCountdown("加持中", weakCall(this, &ZV_UITakeBible::event_rulai_end)), topLeft,
                            title->getWidth() + 2 * gap, face.height - gap, this);
    rulaiEffect_ = place(ZVUIBase::object(), topCenter, face.width / 2, rulaiCountdown_->getY(), this, rulaiOrder);
    rulaiEffect_->setScale(rulaiScale);
    rulaiEffect_->setVisible(false);
    playLoop(rulaiEffect_, "特效_如来.plist", rulaiSeconds);
}

void ZV_UITakeBible::addTopButtons() {
    const float y = getContentSize().height - topRowHeight;
    ZVButton* leave = place(pictureButton(sheet, "离开.png", "离开发光.png", this, leaveTouched), bottomRight,
                            getContentSize().width, y, this);
    leave->setNeedsReading();

    hideOption_ = place(ZVOption::object(), bottomRight, leftOf(leave), y, this);
    hideOption_->setFrame(sheet, "隐藏白马.png", "显示白马.png");
    hideOption_->setSelCanTouch(true);
    hideOption_->bindOnTouchWithTarget(this, nullptr, hideTouched);

    ZVButton* deploy =
        place(pictureButton("ui_common2", "队伍布阵_蓝_正常.png", "队伍布阵_蓝_高亮.png", this, deployTouched),
              centerRight, leftOf(hideOption_), y + hideOption_->getHeight() / 2, this);
    if (inRealm()) addRealmControls(deploy);
    incenseButton_ = place(pictureButton(sheet, "如来上香按钮.png", "如来上香按钮发光.png", this, incenseTouched),
                           bottomRight, hideOption_->getX() - 3 * (hideOption_->getWidth() + gap), y, this);
}

void ZV_UITakeBible::addRealmControls(const ZVButton* deployButton) {
    place(pictureButton("ui2", "打劫列表默认.png", "打劫列表按下.png", this, robListTouched), centerRight,
          leftOf(deployButton), deployButton->getY(), this);

    ZVButton* addRob = pictureButton("ui_pearl_windows", "pearl_lock_add.png", this, addRobTouched);
    const Size line = robTimesLabel_->getContentSize();
    place(addRob, centerLeft, line.width + addRob->getWidth() / 2, line.height / 2, robTimesLabel_);

    // On a narrow screen they move closer together.
    const Size face = getContentSize();
    const float first = getFloatConfig("btn_offset");
    const float step = std::min(getFloatConfig("btn_diff"), (face.width - first - lastRobberRoom) / recentRobbers);
    for (int i = 1; i <= recentRobbers; ++i) {
        ZVButton* robber = place(ZVButton::object(), topLeft, first + float(i) * step,
                                 face.height - getFloatConfig("recapture_y"), this);
        robber->setVisible(false);
        robberButtons_.push_back(robber);
    }
}

void ZV_UITakeBible::addBottomBar() {
    bottomBar_ = place(ZVUIBase::object(), topLeft, 0, 80, this);
    escortButton_ = place(bigButton("护送取经", this, escortButtonTouched), bottomLeft, 0, 0, bottomBar_);
    escortButton_->setVisible(false);
    const Size button = escortButton_->getSize();
    bottomBar_->setContentSize({getContentSize().width, button.height});

    robCdCountdown_ =
        place(hiddenCountdown("打劫战败冷却时间", weakCall(this, &ZV_UITakeBible::rob_cd_countdown_reached)),
              centerLeft, button.width, button.height / 2, bottomBar_);
    ZVButton* clearCd = place(pictureButton(sheet, "快速护送图标.png", "快速护送图标按下.png", this, clearCdTouched),
                              onCountdown, 280, 0, robCdCountdown_);

    escortCountdown_ = place(hiddenCountdown("护送剩余时间"), centerLeft, 500, button.height / 2, bottomBar_);
    quickButton_ = place(pictureButton(sheet, "快速护送图标.png", "快速护送图标按下.png", this, quickTouched),
                         onCountdown, 240, 0, escortCountdown_);
    superQuickButton_ = place(pictureButton(sheet, "超快护送图标.png", "超快护送图标按下.png", this, superQuickTouched),
                              onCountdown, quickButton_->getX() + quickButton_->getWidth(), 0, escortCountdown_);
    // On large screens the lowest lane runs behind them.
    for (ZVButton* tool : {escortButton_, clearCd, quickButton_, superQuickButton_}) tool->setSwallowsTouches(true);
}

void ZV_UITakeBible::addArrows() {
    const auto addArrow = [this](const char* frame, const Point& anchor) {
        ZVUIBase* arrow = place(picture("ui_upgradeplane_common", frame), anchor, getContentSize().width * anchor.x,
                                getContentSize().height / 2, this);
        arrow->run(RepeatForever::create(Sequence::create({FadeIn::create(1), FadeOut::create(1)})));
        return arrow;
    };
    rightArrow_ = addArrow("右边箭头.png", centerRight);
    leftArrow_ = addArrow("左边箭头.png", centerLeft);
    leftArrow_->setVisible(false);
}

void ZV_UITakeBible::createBird(float) {
    cranes_.mayFly();
}

// In the background all figures stand still, while their journeys go on.
void ZV_UITakeBible::noteAbsence(float) {
    if (Clock::seconds() - std::exchange(lastSecond_, Clock::seconds()) > longestPause) askServer();
}

void ZV_UITakeBible::showPorN(int hiddenSides) {
    leftArrow_->setVisible(hiddenSides & ZV_UITakeBible_RoadBox::hiddenLeft);
    rightArrow_->setVisible(hiddenSides & ZV_UITakeBible_RoadBox::hiddenRight);
}

void ZV_UITakeBible::appearDidFinish() {
    if (!inRealm()) return;
    Module_St_take_bible::_instance()->sendOpen_take_bible();
    Module_St_take_bible::_instance()->sendGet_rob_take_bible_cd_time();
    Module_St_rulai::_instance()->sendGet_player_incense_type();
}

void ZV_UITakeBible::askServer() {
    isRoadOld_ = true;
    appearDidFinish();
}

void ZV_UITakeBible::cleanUp() {
    world()->del(key::rulai_remain_time);
}

// Touches

void ZV_UITakeBible::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case leaveTouched: return onTouchClose();
        case hideTouched: return onTouchHideHorse();
        case incenseTouched: pushPanel(panel::rulaiWindows); return;
        case escortButtonTouched: pushPanel(panel::takeBibleWindows); return;
        case robListTouched: pushPanel(panel::takeBibleList); return;
        case deployTouched: return openFormation(panel::takeBible);
        case clearCdTouched: return onTouchClearRobCD();
        case quickTouched: return onTouchQuick(shorten);
        case superQuickTouched: return onTouchQuick(finishAtOnce);
        case escortTouched:
        case robberTouched: return onTouchShowTip(numOf(data));
        case kingTouched: return onTouchShowMonsterTip(numOf(data));
        case iconTouched: return event_cell(Icon(numOf(data)));
        case addRobTouched: return event_add_rob();
        case recaptureTouched: Module_St_take_bible::_instance()->sendRecapture_award_info(); return;
    }
}

void ZV_UITakeBible::onTouchClose() {
    if (inRealm()) Module_St_take_bible::_instance()->sendClose_take_bible();
    ZVUIController::_instance()->closeInSceneEmpty();
}

void ZV_UITakeBible::onTouchHideHorse() {
    const auto& step = hideSteps[hideState_];
    hideOption_->setFrame(sheet, step.nextFrame);
    for (EscortFigure* figure : roadBox_->escorts())
        if (figure->getRecord().grade <= hideState_) figure->setVisible(step.shows);
    hideState_ = (hideState_ + 1) % int(std::size(hideSteps));
}

// Replies. Both servers use the same tags, except for the rob.

void ZV_UITakeBible::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    using namespace reply::st_take_bible;
    switch (tag) {
        case open_take_bible: return async_handle_road(reply);
        case start_take_bible: return async_handle_start(reply);
        case get_take_bible_updata_data: return async_handle_day_counters(reply);
        case notify: return async_handle_notify(reply);
        case get_player_take_bible: return async_handle_escort_info(reply);
        case get_recent_rob_player: return async_handle_recent_robbers(reply);
        case reply::take_bible::get_player_take_bible_monster: return async_handle_king_info(reply);
        case reply::take_bible::notify_kill_monster: return async_handle_king_killed(reply);

        case reply::take_bible::rob: return async_handle_rob(reply, false);
        case rob: return async_handle_rob(reply, true);
        case get_rob_take_bible_cd_time: return async_handle_rob_cd(reply);
        case clear_rob_take_bible_cd_time: return async_handle_clear_rob_cd(reply);
        case buy_rob_times: return async_handle_buy_rob_times(reply);
        case recapture_award_info:
            return showTipAt(panel::takebibleRecapture, record({{"data", reply}}), recaptureButton_);
        case recapture_award: return async_handle_recapture(reply);

        case quickly: return async_handle_quickly(reply);
        case reply::st_rulai::get_player_incense_type: return async_handle_incense_type(reply);
    }
}

}  // namespace Zelvan
