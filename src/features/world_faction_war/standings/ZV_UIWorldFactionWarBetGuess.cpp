#include "features/world_faction_war/standings/ZV_UIWorldFactionWarBetGuess.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "engine/objects/Dictionary.h"
#include "features/world_faction_war/TournamentLooks.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "features/world_faction_war/ZV_UIWorldFactionWar.h"
#include "game/contest/RaceRecords.h"
#include "protocol/Module_World_faction_war.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float nameSize = 27.3f;
constexpr const char* emblems[] = {"雄霸天下_龙队图标.png", "雄霸天下_虎队图标.png"};  // by side
}  // namespace

void ZV_UIWorldFactionWarBetGuess::config() {
    BetWindow::config();
    setConstants({{"cell_left_x", 200},
                  {"cell_right_x", 403},
                  {"cell_y", 382},
                  {"icon_sz", 90},
                  {"tick_x", 18},
                  {"tick_y", 18},
                  {"name_left_x", 200},
                  {"name_right_x", 403},
                  {"name_y", 317},
                  {"name_s", 0},
                  {"vs_y", 380},
                  {"option_x", 81},
                  {"option_x_off", 175},
                  {"option_y", 199},
                  {"label_s", 2},
                  {"button_y", 141}});
}

void ZV_UIWorldFactionWarBetGuess::loadUIFace() {
    buildTallDialog(this, "雄霸天下_下注竞猜.png");
    buildChoices(inkColour);
    addCard(left, getFloatConfig("name_left_x"));
    addCard(right, getFloatConfig("name_right_x"));
    place(picture(tournamentSheet, "雄霸天下_小vs.png"), center, middle(), getFloatConfig("vs_y"), this);
    scalePanel(this);
}

void ZV_UIWorldFactionWarBetGuess::addCard(Side side, float x) {
    cards_[side] = place(ZV_UITextSprite::object(), topCenter, x, getFloatConfig("name_y"), this);
    cards_[side]->setAlignment(ZV_UITextSprite::centre);
    cards_[side]->setLineSpacing(getFloatConfig("name_s"));
}

void ZV_UIWorldFactionWarBetGuess::set_cup_faction_info(const TournamentFaction* leftFaction,
                                                        const TournamentFaction* rightFaction, int step, int team) {
    if (!leftFaction || !rightFaction) return;
    set_faction(left, *leftFaction);
    set_faction(right, *rightFaction);
    setMatch({step + 1, team});  // a bet names the step that closes the stage
}

void ZV_UIWorldFactionWarBetGuess::set_faction(Side side, const TournamentFaction& faction) {
    setCandidate(side, faction.applyId, faction.name);
    ZV_UITextSprite* card = cards_[side];
    card->removeAllText();
    card->addText(faction.name + "\n", inkColour, nameSize);
    card->addText(formatText("总战力 %s\n", shortNumber(faction.strength).c_str()), inkColour);
    card->addText(formatText("总身价 %s", shortNumber(faction.betCoin).c_str()), inkColour);
    card->generate();
    fitColumn(card, getFloatConfig("name_right_x") - getFloatConfig("name_left_x"));

    pictureOf(side)->set_frame(tournamentSheet, emblems[side]);
    fitNode(pictureOf(side), getFloatConfig("icon_sz"), getFloatConfig("icon_sz"));
}

void ZV_UIWorldFactionWarBetGuess::set_can_bet_list(const std::vector<int>& coins) {
    std::vector<int> rising = coins;
    std::ranges::sort(rising);
    for (int index = 0; const int coin : rising) set_bet_coin(coin, index++);
}

void ZV_UIWorldFactionWarBetGuess::block_send_bet(const Match& match, int applyId, int coin) {
    Module_World_faction_war::_instance()->sendBet(raceStepField(match.step), box<unsigned char>(match.team),
                                                   box(applyId), box(coin));
}

void ZV_UIWorldFactionWarBetGuess::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::world_faction_war::bet) async_handle_bet(reply);
}

void ZV_UIWorldFactionWarBetGuess::async_handle_bet(Dictionary* reply) {
    constexpr int betStands = ZV_UIWorldFactionWar::betStands;
    const int result = showResult(
        reply, {{betStands, "下注成功", successIcon}, {31, "不能重复下注"}, {32, "无效赛程"}, {33, "铜钱不足"}});
    if (result == betStands) closePanelAround(this);
}

}  // namespace Zelvan
