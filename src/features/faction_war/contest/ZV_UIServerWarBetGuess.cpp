#include "features/faction_war/contest/ZV_UIServerWarBetGuess.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Text.h"
#include "engine/text/Label.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"
#include "game/RolePictures.h"
#include "game/contest/RaceRecords.h"
#include "protocol/Module_Server_war.h"

namespace Zelvan {

namespace {
constexpr float lineStep = 40, versusSize = 31.5f;
constexpr Color3 hintColour(255, 149, 1), versusColour(211, 192, 124), cardColour(178, 131, 87);
}  // namespace

void ZV_UIServerWarBetGuess::config() {
    BetWindow::config();
    setConstants({{"bg_y", 99},
                  {"desc_y", 476},
                  {"vs_y", 372},
                  {"button_y", 56},
                  {"icon_sz", 90},
                  {"cell_left_x", 136},
                  {"cell_right_x", 326},
                  {"cell_y", 372},
                  {"tick_x", 18},
                  {"tick_y", 18},
                  {"name_left_x", 136},
                  {"name_right_x", 326},
                  {"name_y", 303},
                  {"option_x", 78},
                  {"option_y", 153},
                  {"option_x_off", 118},
                  {"label_s", 2}});
}

void ZV_UIServerWarBetGuess::loadUIFace() {
    buildNarrowFrame("澜星赛_下注竞猜.png", plainInset);
    place(label("点击头像选择支持者", 21, hintColour), center, middle(), getFloatConfig("desc_y"), this);
    place(label("VS", versusSize, versusColour), center, middle(), getFloatConfig("vs_y"), this);
    buildChoices(white);
    addCard(left, getFloatConfig("name_left_x"));
    addCard(right, getFloatConfig("name_right_x"));
    scalePanel(this);
}

void ZV_UIServerWarBetGuess::addCard(Side side, float x) {
    const auto line = [&](float number) {
        return place(label("", 21, cardColour), topCenter, x, getFloatConfig("name_y") - number * lineStep, this);
    };
    cards_[side] = {line(0), line(1), line(2)};
}

void ZV_UIServerWarBetGuess::set_role_id(int leftPlayerId, int rightPlayerId, int step) {
    const ZV_UIServerWarCup* cup = openCup();
    if (!cup || !cup->getPlayer(leftPlayerId) || !cup->getPlayer(rightPlayerId)) return;
    set_role(left, cup->getPlayer(leftPlayerId));
    set_role(right, cup->getPlayer(rightPlayerId));
    setMatch({step});
}

void ZV_UIServerWarBetGuess::set_role(Side side, Dictionary* player) {
    const std::string name = textOf(player, "player_nickname");
    setCandidate(side, numOf(player, "player_id"), name);
    cards_[side].name->setString(name);
    cards_[side].level->setString(formatText("等级 %d级\n", numOf(player, "level")));
    cards_[side].power->setString(formatText("战力 %d", numOf(player, "attack_power")));
    showRoleHead(pictureOf(side), numOf(player, "role_id"), getFloatConfig("icon_sz"));
}

void ZV_UIServerWarBetGuess::block_send_bet(const Match& match, int playerId, int coin) {
    Module_Server_war::_instance()->sendBet(raceStepField(match.step), box(playerId), box(coin));
}

void ZV_UIServerWarBetGuess::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::server_war::bet) async_handle_bet(reply);
}

void ZV_UIServerWarBetGuess::async_handle_bet(Dictionary* reply) {
    constexpr int betStands = ZV_UIServerWarCup::betStands;
    const int result = showResult(
        reply, {{betStands, "下注成功", successIcon}, {36, "不能重复下注"}, {37, "无效赛程"}, {38, "铜钱不足"}});
    if (result == betStands) closePanelAround(this);
}

}  // namespace Zelvan
