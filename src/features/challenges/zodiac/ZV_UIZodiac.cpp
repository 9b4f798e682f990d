#include "features/challenges/zodiac/ZV_UIZodiac.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "battle/Launch.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/challenges/zodiac/ZodiacCorridor.h"
#include "game/Openers.h"
#include "protocol/Module_Zodiac.h"
#include "protocol/Requests.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_zodiac", awaitsReport[] = "正在获取战报";
enum Touched { exchangeTouched = 10, deployTouched, exitTouched, challengeTouched, barrierTouched };
constexpr int lastResultWithBattle = 1, aboveCorridor = 2;
constexpr float captionSize = 21, refreshSeconds = 0.2f;

}  // namespace

void ZV_UIZodiac::config() {
    ZVContentPlaneBase::config();
    setConstants({{"title_x", 18}, {"title_y", 19}, {"heaven_x", 18}, {"heaven_y", 79}, {"challenge_y", 21}});
    setConstants({{"exchange_x", 115}, {"exchange_y", 0}, {"deploy_x", 223}, {"deploy_y", 45}});
    setConstants({{"exit_x", 0}, {"exit_y", 12}});
}

void ZV_UIZodiac::loadUIFace() {
    const Size face = getVirtualContentSize();
    setAnchorPoint(bottomLeft);
    setContentSize(face);
    fitNode(place(picture("ui_zodiac_bg", "十二生肖_背景.png"), center, face.width / 2, face.height / 2, this),
            face.width, face.height);
    corridor_ = place(autoreleased(new ZodiacCorridor(this, barrierTouched)), bottomLeft, face.width / 2, 0, this);
    place(picture(sheet, "十二生肖_生肖十二宫.png"), topLeft, getFloatConfig("title_x"),
          face.height - getFloatConfig("title_y"), this);
    heavenTitle_ =
        place(ZVUIBase::object(), topLeft, getFloatConfig("heaven_x"), face.height - getFloatConfig("heaven_y"), this);
    addButtons();
    scalePanel(this);
    askProgress();
}

void ZV_UIZodiac::askProgress() {
    Module_Zodiac::_instance()->sendZodiac_info();
}

void ZV_UIZodiac::addButtons() {
    const Size face = getContentSize();
    const auto inCorner = [&](ZVButton* button, const Point& anchor, const char* x, const char* y) {
        return place(button, anchor, face.width - getFloatConfig(x), face.height - getFloatConfig(y), this);
    };
    exchangeButton_ =
        inCorner(pictureButton(sheet, "十二生肖_兑换金油.png", "十二生肖_兑换金油发光.png", this, exchangeTouched),
                 topRight, "exchange_x", "exchange_y");
    inCorner(pictureButton("ui_common2", "队伍布阵_蓝_正常.png", "队伍布阵_蓝_高亮.png", this, deployTouched),
             centerRight, "deploy_x", "deploy_y");
    inCorner(leaveButton(this, exitTouched), topRight, "exit_x", "exit_y");

    const auto atFoot = [&] {
        return place(pictureButton(sheet, "十二生肖_开始按钮.png", this, challengeTouched), bottomCenter,
                     face.width / 2, getFloatConfig("challenge_y"), this, aboveCorridor);
    };
    challengeButton_ = atFoot();
    challengeButton_->setString("开始挑战", captionSize);
    challengeButton_->setSwallowsTouches(true);  // the nearest barrier lies behind it
    levelButton_ = atFoot();
    levelButton_->setEnableTouch(false);
    for (ZVButton* button : {exchangeButton_, challengeButton_, levelButton_}) button->setVisible(false);
}

void ZV_UIZodiac::ZVOnTouch(Object*, int tag) {
    switch (tag) {
        case exchangeTouched: return event_exchange();
        case deployTouched: return event_deploy();
        case exitTouched: return ZVUIController::_instance()->closeInSceneEmpty();
        case challengeTouched:
        case barrierTouched: return event_challenge();
    }
}

void ZV_UIZodiac::event_exchange() {
    if (isDeedOut(this)) return showHint(awaitsReport);
    pushPanel(panel::oilExchange);
}

void ZV_UIZodiac::event_deploy() {
    if (isDeedOut(this)) return showHint(awaitsReport);
    openFormation(panel::zodiac);
}

void ZV_UIZodiac::event_challenge() {
    if (!openStage()) Module_Zodiac::_instance()->sendChallenge();
}

void ZV_UIZodiac::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::zodiac::zodiac_info) async_handle_zodiac_info(reply);
    if (tag == reply::zodiac::challenge) async_handle_challenge(reply);
}

void ZV_UIZodiac::async_handle_zodiac_info(Dictionary* reply) {
    const int heaven = numOf(reply, "heaven"), level = numOf(reply, "require_level");
    heavenTitle_->set_frame(sheet, formatText("十二生肖_几重天_%d.png", heaven));
    exchangeButton_->setVisible(heaven > 1);
    const bool isTooWeak = worldNum(key::player_level) < level;
    levelButton_->setString(formatText("等级达到%d级可挑战", level), captionSize);
    levelButton_->setVisible(isTooWeak);
    challengeButton_->setVisible(!isTooWeak);
    corridor_->advance(std::exchange(wonLastFight_, false), numOf(reply, "next_barrier"));
}

void ZV_UIZodiac::async_handle_challenge(Dictionary* reply) {
    const int result = showResult(reply, {{2, "已到最高重"}, {3, "玩家等级不足"}, {4, "背包满"}});
    if (result <= lastResultWithBattle) enterFight(reply);
}

void ZV_UIZodiac::enterFight(Dictionary* reply) {
    const auto award = [oil = numOf(reply, "gold_oil_id")](ZV_FightStage* stage) { stage->set_result_zodiac(oil); };
    if (startBattle(battleReportOf(reply),
                    {.sheet = "ui_fight_stage_bg_2", .frame = "fight_stage_bg_2.png", .result = award}))
        wonLastFight_ = openStage()->getWinnerIsMine();
}

void ZV_UIZodiac::exitFight() {
    if (wonLastFight_) after(this, refreshSeconds, [this] { askProgress(); });
}

}  // namespace Zelvan
