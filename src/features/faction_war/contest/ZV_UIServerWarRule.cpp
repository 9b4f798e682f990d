#include "features/faction_war/contest/ZV_UIServerWarRule.h"

#include "UI/Panels.h"
#include "UI/lists/RowList.h"
#include "UI/text/ZV_UITextSprite.h"
#include "game/contest/RuleBlock.h"

namespace Zelvan {

namespace {
constexpr Color3 textColour(176, 129, 83);
constexpr float betweenContests = 12;

const RuleBlock inServerRules = {
    "天下第一澜星赛争霸赛规则\n",
    {
        "1、混合等级，有报名的玩家都能参赛。\n",
        "2、争霸赛天榜淘汰赛规则\n",
        "    a)随机分派对手，每场1局。每局间隔10分钟。\n",
        "    b)如果玩家累积失败5场，就将被淘汰出局，直至决出最后32强。\n",
        "    c)玩家可以在我的战绩处查看自己的成绩。\n",
        "3、争霸赛地榜淘汰赛规则\n",
        "    a)天榜淘汰赛后，去掉天榜出线的选手。\n",
        "    b)随机分派对手，每场1局。每局间隔10分钟。\n",
        "    c)如果玩家累积失败5场，就将被淘汰出局，直至决出最后32强。\n",
        "    d)玩家可以在我的战绩处查看自己的成绩。\n",
        "4、晋级赛规则\n",
        "    a)淘汰赛决出的天榜32强和地榜32强将分16组，以每组2人进行5局3胜制比赛，获得3胜的玩家晋级。每局间隔1小时。\n",
        "5、争霸赛参与人数达到64人时，将开启跨服战。",
    }};

const RuleBlock inServerAwards = {"天下第一澜星赛争霸赛奖励\n",
                                  {
                                      "1、天榜冠军奖励：20000声望、1000万铜钱、500仙令、300武魂、毛笔坐骑。\n",
                                      "2、天榜亚军奖励：20000声望、800万铜钱、400仙令、250武魂。\n",
                                      "3、天榜第3、4名奖励：15000声望、600万铜钱、300仙令、200武魂。\n",
                                      "4、天榜第5-8名奖励：10000声望、400万铜钱、200仙令、100武魂。\n",
                                      "5、天榜第9-16名奖励：8000声望、200万铜钱、150仙令、50武魂。\n",
                                      "6、天榜第17-32名奖励：5000声望、100万铜钱、100仙令。\n",
                                      "7、地榜冠军奖励：4000声望、500万铜钱。\n",
                                      "8、地榜亚军奖励：3000声望、400万铜钱。\n",
                                      "9、地榜第3、4名奖励：2000声望、300万铜钱。\n",
                                      "10、地榜第5-8名奖励：1000声望、200万铜钱。\n",
                                      "11、地榜第9-16名奖励：800声望、100万铜钱。\n",
                                      "12、地榜第17-32名奖励：500声望、50万铜钱。",
                                  }};

const RuleBlock crossServerRules = {
    "天下第一澜星赛跨服赛规则\n",
    {
        "1、每服争霸赛的天榜32强和地榜32强的选手才能入围参赛。\n",
        "2、跨服赛天榜淘汰赛规则\n",
        "    a)随机分派对手，每场1局。每局间隔10分钟。\n",
        "    b)如果玩家累积失败3场，就将被淘汰出局，直至决出最后32强。\n",
        "    c)玩家可以在我的战绩处查看自己的成绩。\n",
        "3、跨服赛地榜淘汰赛规则\n",
        "    a)天榜淘汰赛后，去掉天榜出线的选手。\n",
        "    b)随机分派对手，每场1局。每局间隔10分钟。\n",
        "    c)如果玩家累积失败3场，就将被淘汰出局，直至决出最后32强。\n",
        "    d)玩家可以在我的战绩处查看自己的成绩。\n",
        "4、晋级赛规则\n",
        "    a)淘汰赛决出的天榜32强和地榜32强将分16组，以每组2人进行5局3胜制比赛，获得3胜的玩家晋级。每局间隔1小时。",
    }};

const RuleBlock crossServerAwards = {
    "天下第一澜星赛跨服赛奖励\n",
    {
        "1、天榜冠军奖励：70000声望、8000万铜钱、天地玉牌18个、1000仙令、500武魂、300境界点、雪狼坐骑、天下第一称号。"
        "\n",
        "2、天榜亚军奖励：60000声望、6000万铜钱、天地玉牌12个、800仙令、400武魂、200境界点、高级毛笔坐骑。\n",
        "3、天榜第3、4名奖励：50000声望、5000万铜钱、天地玉牌10个、600仙令、300武魂、160境界点。\n",
        "4、天榜第5-8名奖励：40000声望、4000万铜钱、天地玉牌8个、500仙令、200武魂、120境界点。\n",
        "5、天榜第9-16名奖励：30000声望、3000万铜钱、天地玉牌6个、400仙令、200武魂、100境界点。\n",
        "6、天榜第17-32名奖励：20000声望、2000万铜钱、天地玉牌4个、350仙令、150武魂、100境界点。\n",
        "7、天榜第33-64名奖励：15000声望、1500万铜钱、天地玉牌4个、300仙令、100武魂、100境界点。\n",
        "8、地榜冠军奖励：10000声望、1000万铜钱、天地玉牌4个、300仙令、100武魂。\n",
        "9、地榜亚军奖励：8000声望、800万铜钱、天地玉牌3个、200仙令、100武魂。\n",
        "10、地榜第3、4名奖励：7000声望、700万铜钱、天地玉牌3个、100仙令。\n",
        "11、地榜第5-8名奖励：6000声望、600万铜钱、天地玉牌3个、100仙令。\n",
        "12、地榜第9-16名奖励：5000声望、500万铜钱、天地玉牌3个、100仙令。\n",
        "13、地榜第17-32名奖励：4000声望、400万铜钱、天地玉牌3个、100仙令。\n",
        "14、地榜第33-64名奖励：3000声望、300万铜钱、天地玉牌3个、100仙令。",
    }};
}  // namespace

void ZV_UIServerWarRule::config() {
    ContestWindow::config();
    setConstants({{"bg_y", 35}, {"display_y", 70}, {"display_w", 814}, {"display_h", 445}});
}

void ZV_UIServerWarRule::loadUIFace() {
    buildWideFrame({"ui_serverwar", "澜星赛_争霸赛规则.png"}, {"ui_serverwar_rule_bg", "澜星赛_争霸赛规则底.png"});
    list_ = addList(bottomCenter);
    build_data();
    scalePanel(this);
}

void ZV_UIServerWarRule::build_data() {
    const float width = getFloatConfig("display_w");
    RowList blocks(list_);
    blocks.add(inServerRules.drawn(width, white, textColour));
    blocks.add(inServerAwards.drawn(width, white, textColour));
    blocks.add(crossServerRules.drawn(width, white, textColour), betweenContests);
    blocks.add(crossServerAwards.drawn(width, white, textColour));
    blocks.done();
}

}  // namespace Zelvan
