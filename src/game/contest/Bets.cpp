#include "game/contest/Bets.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"

namespace Zelvan {

namespace {
enum Result { waiting, won, returned };
}

std::string text_by_bet_result(int result) {
    static const std::string texts[] = {"等待结果...", "获利", "返还"};
    return itemAt(texts, result);
}

long long gainOf(Object* bet) {
    const long long stake = numOf<long long>(bet, "bet_coin"), paid = numOf<long long>(bet, "win_coin");
    const int result = numOf(bet, "result");
    if (result == won) return paid - stake;
    return result == returned && paid == 0 ? stake / 2 : paid;
}

BetTotals totalsOf(const std::vector<Entry>& bets) {
    BetTotals totals;
    for (const Entry& bet : bets) {
        totals.staked += numOf<long long>(bet.value, "bet_coin");
        totals.gained += gainOf(bet.value);
    }
    return totals;
}

ZV_UITextSprite* betText(Object* bet, const std::string& backed, float fontSize, float width) {
    const long long stake = numOf<long long>(bet, "bet_coin"), gain = gainOf(bet);
    const int result = numOf(bet, "result");
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setFontSize(fontSize);
    text->setLayoutWidth(width);
    text->addText(formatText("下注【%s】%s铜钱，", backed.c_str(), shortNumber(stake).c_str()));
    text->addText(text_by_bet_result(result));
    if (result != waiting) {
        text->addText(shortNumber(gain), gain < stake ? red : green);
        text->addText("铜钱");
    }
    text->generate();
    return text;
}

void showBetSummary(ZV_UITextSprite* text, const std::vector<Entry>& bets, const std::string& between,
                    const Color3& colour) {
    text->removeAllText();
    if (bets.empty()) {
        text->addText("您还没有下注", colour);
    } else {
        const BetTotals totals = totalsOf(bets);
        text->addText("您已下注", colour);
        text->addText(formatText(" %d ", int(bets.size())), yellow);
        text->addText(between, colour);
        text->addText(formatText("%s铜钱", shortNumber(totals.staked).c_str()), yellow);
        text->addText("，获得：", colour);
        text->addText(formatText("%s铜钱", shortNumber(totals.gained).c_str()), green);
    }
    text->generate();
}

}  // namespace Zelvan
