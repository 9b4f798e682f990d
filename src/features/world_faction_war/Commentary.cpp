#include "features/world_faction_war/Commentary.h"

#include "core/Text.h"
#include "features/world_faction_war/TournamentState.h"

#include <map>

namespace Zelvan {

namespace {
using enum Presenter;
using Script = std::vector<CommentaryLine>;
using Names = std::map<std::string, std::string>;  // by placeholder

// Before the first semi-final's own lines.
const Script opening = {
    {dada, "你们一定很好奇我是谁吧！"},
    {scholar, "我敢打赌肯定没人想知道。"},
    {dada, "大家好，我是达达！"},
    {scholar, "行了，别介绍自己了，大家都等不及了，赶紧开始比赛吧。"},
    {dada, "各位大侠，史上最最最震撼人心的星澜录之雄霸天下即将开始，让我们再次欢呼吧。"},
    {scholar, "哎你吵死了，我来介绍一下本次参加雄霸天下天榜的区服代表队是：{XXX_1}、{XXX_2}、{XXX_3}、{XXX_4}。"},
    {dada, "你更吵。"},
};

// By step and team.
const std::map<std::pair<int, int>, Script> scripts = {
    {{18, 1},
     {
         {scholar, "懒得理你，我们先有请接下来要进行比赛的两个代表队：{XXX_A}、{XXX_B}"},
         {dada, "雄霸天下，凭借你们的力量，改变命运，改变天下！"},
     }},
    {{19, 1},
     {
         {dada, "哎哎，可惜，没想到被我达达看重的{XXX_F}居然失败了。"},
         {scholar, "我觉得吧，肯定是你太重了，所以压死他们了。"},
         {dada, "阿弥陀佛，多吃饭，少说话，今天的比赛到此结束，明天再来！"},
         {scholar, "我很期待明天的精彩比赛呀。"},
     }},
    {{18, 2},
     {
         {dada, "今天我们要不要来打个赌？"},
         {scholar, "说实话，赌博什么的，我不大喜欢。"},
         {dada, "不是赌博，是赌一赌，听好了，今天比赛的两个队伍是：{XXX_A}、{XXX_B}，你赌谁赢？"},
         {scholar, "这不太好猜呀。"},
         {dada, "好，今日无论谁赢了，谁都要去揍刀疤兔一顿。"},
     }},
    {{19, 2},
     {
         {dada, "人长得帅的一定比较厉害吗？"},
         {scholar, "{XXX_W}实至名归，与蟋蟀无关。"},
         {dada, "{XXX_W}果然厉害，恭喜他们晋级。"},
     }},
    {{20, 1},
     {
         {dada, "欢迎大家，又到了比赛的时刻，这次雄霸天下的季军赛！激动啊。"},
         {scholar, "是的没错，我要赶紧去买只鸡来冻起来！"},
         {dada, "可惜不好笑，哈哈哈！"},
         {scholar, "不扯了，让我们来欢迎今天上场的两大队伍：{XXX_A}、{XXX_B}"},
     }},
    {{21, 1},
     {
         {dada, "可惜了，{XXX_F}居然输了。"},
         {scholar, "有句话说的好，失败是成功他母亲，改天他们成为儿子的时候，就成功了。"},
         {dada, "有道理，不过听起来怪怪的。"},
         {scholar, "今天的比赛到此结束，我宣布，明天将迎来最激动人心的决赛！！！"},
         {scholar, "有必要这样激动嘛！好吧，我再次宣布，明天将举行雄霸天下决赛，大家拭目以待吧！"},
     }},
    {{22, 1},
     {
         {dada, "没错，雄霸天下最激动人心的一刻到了。"},
         {scholar, "雄霸天下，谁与争锋；笑傲群雄，樯橹间灰飞烟灭！"},
         {dada, "好诗，好诗！热血的时刻即将到来，喊破你们的喉咙吧！"},
         {scholar, "话不多说，我宣布，雄霸天下决赛，正式开始！"},
     }},
    {{23, 1},
     {
         {dada, "雄霸天下决赛终于落下帷幕，我们恭喜{XXX_W}获得天下第一服的殊荣。"},
         {scholar, "雄霸天下，天下第一服，人生至此，夫复何求啊！"},
         {dada, "欢迎大家关注雄霸天下，我们期待下一届能够有更精彩的比赛，再见！"},
     }},
};

// All the entrants, the two who fight now (A, B), the winner (W) and the loser (F).
Names namesIn(const TournamentState& state, int step, int team) {
    Names names;
    for (const TournamentFaction& faction : state.getCupFactionInfo())
        names.emplace(formatText("{XXX_%zu}", names.size() + 1), faction.name);
    if (const std::vector<int>& fighting = state.getNowFightFaction(); fighting.size() == 2) {
        names.emplace("{XXX_A}", state.nameOf(fighting[0]));
        names.emplace("{XXX_B}", state.nameOf(fighting[1]));
    }
    if (const std::vector<CupScore> scores = state.current_war_score(step, team); scores.size() == 2) {
        names.emplace("{XXX_W}", state.nameOf(scores[0].applyId));
        names.emplace("{XXX_F}", state.nameOf(scores[1].applyId));
    }
    return names;
}

// What is put in is not searched again: a faction may have braces in its name.
std::string pre_handle_text(std::string text, const Names& names) {
    for (std::size_t at = text.find('{'); at != text.npos; at = text.find('{', at)) {
        const std::string placeholder = text.substr(at, text.find('}', at) + 1 - at);
        const auto known = names.find(placeholder);
        const std::string name = known == names.end() ? "" : known->second;
        text.replace(at, placeholder.size(), name);
        at += name.size();
    }
    return text;
}
}  // namespace

Script commentaryOn(const TournamentState* state, int step, int team) {
    const auto script = scripts.find({step, team});
    if (script == scripts.end()) return {};
    Script lines = step == tournamentStep::semiFinal && team == 1 ? opening : Script();
    lines.insert(lines.end(), script->second.begin(), script->second.end());

    const Names names = state ? namesIn(*state, step, team) : Names();
    for (CommentaryLine& line : lines) line.text = pre_handle_text(line.text, names);
    return lines;
}

}  // namespace Zelvan
