#include "features/bag/gilding/ZV_UIOilExchange.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "features/bag/BagPanels.h"
#include "features/bag/gilding/ZV_UIOilExchangePage.h"
#include "game/GoldOil.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Zodiac.h"
#include "protocol/PlayerFigures.h"

namespace Zelvan {

namespace {
constexpr float pointsWidth = 200;
constexpr Color3 pointsColour(250, 149, 0);

std::vector<int> oilsOffered(int heaven) {
    std::vector<int> oils;
    for (const Entry& kind : entriesOf(GoldOil::kinds()))
        if (std::ssize(oils) < heaven - 1) oils.push_back(kind.key);
    return oils;
}
}  // namespace

void ZV_UIOilExchange::config() {
    ZVWindows::config();
    setConstants({{"role_flip_w", 722}, {"role_flip_h", 456}, {"role_flip_y", 30}});
    setConstants({{"number_x", 48}, {"number_y", 52}, {"indi_y", 42}});
}

void ZV_UIOilExchange::loadUIFace() {
    setBackground("ui_windows_787_564", "windows_787_564.png");
    setTitle("ui_oil_exchange", "金油兑换_标题.png");
    const float middle = getContentSize().width / 2;
    pages_ = place(ZVFlipPlane::object(), bottomCenter, middle, getFloatConfig("role_flip_y"), this);
    pages_->setContentSize({getFloatConfig("role_flip_w"), getFloatConfig("role_flip_h")});
    pages_->bindFlipEvent(weakCall(this, &ZV_UIOilExchange::event_flip));
    dots_ = place(ZV_UIIndicator::object(), bottomCenter, middle, getFloatConfig("indi_y"), this);
    points_ = placeAt(ZV_UITextSprite::object(), centerLeft, "number", this);
    points_->setFixedWidth(pointsWidth);
    watch(key::player_state_points, this, [this](int points) { showPoints(points); });
    scalePanel(this);
}

void ZV_UIOilExchange::appearDidFinish() {
    Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(figure::statePoints));
    if (oilsOfPage_.empty()) Module_Zodiac::_instance()->sendZodiac_info();
}

void ZV_UIOilExchange::event_flip() {
    auto* page = dynamic_cast<ZV_UIOilExchangePage*>(pages_->getCurContent());
    if (!page) return;
    dots_->setCurIndicator(pages_->getCurFlipNum());
    page->fill(itemAt(oilsOfPage_, pages_->getCurFlipNum()));
}

void ZV_UIOilExchange::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::zodiac::zodiac_info) async_handle_zodiac_info(reply);
    if (tag == reply::item::get_gold_oil) async_handle_get_gold_oil(reply);
}

void ZV_UIOilExchange::showPoints(int points) {
    points_->removeAllText();
    points_->addText("我的境界点 " + std::to_string(points), pointsColour);
    points_->generate();
}

// Its pages come after those that are there. The zodiac, which lies beneath, asks again after a lost connection: the
// same offer adds none.
void ZV_UIOilExchange::async_handle_zodiac_info(Dictionary* reply) {
    const std::vector<int> oils = oilsOffered(numOf(reply, "heaven"));
    if (oils.empty() || std::exchange(offered_, oils) == oils) return;
    for (int i = 0; i < std::ssize(oils); ++i) {
        if (i % ZV_UIOilExchangePage::mostCells == 0) {
            oilsOfPage_.emplace_back();
            pages_->addContentTemplate(panel::oilExchangePage);
        }
        oilsOfPage_.back().push_back(oils[i]);
    }
    dots_->setCount(int(oilsOfPage_.size()));
    event_flip();
}

void ZV_UIOilExchange::async_handle_get_gold_oil(Dictionary* reply) {
    showResult(reply,
               {{49, "兑换成功", successIcon}, {54, "背包格子已满"}, {56, "境界点不足"}, {57, "十二宫关卡未通过"}});
}

}  // namespace Zelvan
