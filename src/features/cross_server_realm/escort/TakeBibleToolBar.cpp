// The escort panel's tool bar and counters, the quick finish, and the bonuses of the blessing and of Rulai.
#include "UI/Hints.h"
#include "UI/controls/ZVOption.h"
#include "UI/text/ZV_UICDTime.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/ZVWorld.h"
#include "engine/platform/Clock.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "features/cross_server_realm/escort/road/EscortFigure.h"
#include "features/cross_server_realm/escort/road/ZV_UITakeBible_RoadBox.h"
#include "game/OwnPlayer.h"
#include "protocol/Module_St_take_bible.h"

namespace Zelvan {

using namespace escort;

namespace {
// Brings whatever the bar shows near the middle of the screen.
float barX(bool escorting, bool coolsDown, float screenWidth, float buttonWidth) {
    if (escorting) return coolsDown ? 0 : -screenWidth / 4;
    return screenWidth / 3 + (coolsDown ? 0 : buttonWidth / 2);
}
}  // namespace

void ZV_UITakeBible::refreshToolBar() {
    escortButton_->setVisible(canTakeBibleTimes_ != 0 && !escorting_);
    escortCountdown_->setVisible(escorting_ && !monsterShown_);
    enable_god_icon();
    bottomBar_->setX(barX(escorting_, robCdCountdown_->isVisible(), getContentSize().width, escortButton_->getWidth()));
    robTimesLabel_->setString(formatText("今日还可打劫 %d 次", canRobTimes_));
    robTimesLabel_->setVisible(true);
    escortTimesLabel_->setString(formatText("今日还可护送 %d 次", canTakeBibleTimes_));
    for (ZVButton* button : {quickButton_, superQuickButton_}) button->setVisible(vipLevel_ >= vipLevelForExtras);
}

void ZV_UITakeBible::enable_god_icon() {
    godIcon_->setVisible(haveBless_ != 0);
}

void ZV_UITakeBible::enable_ru_icon() {
    ruIcon_->setVisible(rulaiAddition_ != 0);
}

void ZV_UITakeBible::refreshRulai(int status, int secondsLeft) {
    if (inRealm()) --status;
    if (status == rulaiManifested) {
        showRulai(true);
        rulaiCountdown_->setTime(secondsLeft);
        rulaiCountdown_->start();
    }
    if (status == rulaiAway || status == rulaiAwaitsIncense) {
        rulaiCountdown_->stop();
        showRulai(false);
    }
    world()->set(box<unsigned char>(status), key::rulai_status);
    world()->set(box(secondsLeft), key::rulai_remain_time);
    world()->set(box(int(Clock::seconds())), key::rulai_show_time);
}

void ZV_UITakeBible::showRulai(bool shown) {
    rulaiEffect_->setVisible(shown);
    rulaiCountdown_->setVisible(shown);
}

void ZV_UITakeBible::event_rulai_end() {
    showRulai(false);
    // It moves up to the formation button; in the realm the rob list's stands there.
    if (!inRealm()) incenseButton_->setX(hideOption_->getX() - 2 * hideOption_->getWidth() - 20);
}

// Touches

void ZV_UITakeBible::onTouchQuick(QuickType type) {
    const auto question = [type, this]() -> std::string {
        const EscortFigure* own = roadBox_->escortOf(ownId_);
        if (!own || own->secondsLeft() <= 0) return "";
        if (type == shorten) return formatText("是否花费%lld元宝缩短90分钟?", quickPrice(quicklyTimes_));
        return formatText("是否花费%lld元宝直接完成取经?", finishPrice(quicklyTimes_, own->secondsLeft()));
    };
    askSpend({this, question}, type == shorten ? "takebible_quick" : "takebible_quickdone", [type] {
        if (inRealm()) Module_St_take_bible::_instance()->sendQuickly(box<unsigned char>(type));
    });
}

void ZV_UITakeBible::event_cell(Icon icon) {
    const std::string text = icon == blessingIcon ? formatText("神仙保佑\n<c:G>+%d%%生命和战力</c>", haveBless_)
                                                  : formatText("如来上香\n<c:G>如来上香+%d%%</c>", rulaiAddition_);
    showTextTip(icon == blessingIcon ? godIcon_ : ruIcon_, {TipDir_Right, TipDir_Down}, text);
}

// Replies

// Each refusal has a code of the realm and one of the main server. A success shows as a notice.
void ZV_UITakeBible::async_handle_quickly(Dictionary* reply) {
    showResult(reply, {{10, "元宝不足"},
                       {15, "元宝不足"},
                       {11, vipRefusal()},
                       {16, vipRefusal()},
                       {26, "加速无效"},
                       {35, "加速无效"}});
}

void ZV_UITakeBible::async_handle_incense_type(Dictionary* reply) {
    setRulaiAddition(incenseBonus(numOf(reply, "incense_type"), numOf(reply, "rulai_level")));
    enable_ru_icon();
}

}  // namespace Zelvan
