#include "features/world_faction_war/ZV_UIWorldFactionWarRule.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UITextSprite.h"
#include "features/world_faction_war/TournamentLooks.h"
#include "game/contest/RuleBlock.h"

namespace Zelvan {

namespace {
constexpr float betweenBlocks = 10;

const RuleBlock rules = {"雄霸天下规则\n",
                         {
                             "1、需本服有70级以上玩家才开放雄霸天下。\n",
                             "2、玩家等级达到70级，可报名参加本服选拔赛。\n",
                             "3、本服选拔赛淘汰赛规则\n",
                             "    a)随机分派对手，每场1局。每局间隔10分钟。\n",
                             "    b)如果玩家累积失败3场，就将被淘汰出局，直至决出最后32强。\n",
                             "    c)玩家可以在我的战绩处查看自己的成绩。\n",
                             "4、跨服晋级赛规则\n",
                             "    a)两支队伍进行对战，每次两人上场进行双方对战。\n",
                             "    b)按战力排序，战力低的先上场，自动参战。\n",
                             "    c)晋级赛三局两胜制，每1小时进行1局。\n",
                             "5、获得雄霸天下冠军的服，全服玩家可获得额外奖励。",
                         }};

const RuleBlock awards = {
    "雄霸天下奖励\n",
    {
        "1、冠军队伍成员每人可获得40000声望、4000万铜钱、灵石1000、境界点100、有一定概率获得七品丹药制作卷。\n",
        "2、亚军队伍成员每人可获得30000声望、3000万铜钱、灵石600、境界点60。\n",
        "3、季军队伍成员每人可获得20000声望、2000万铜钱、灵石400、境界点40。\n",
        "4、第4名队伍成员可获得10000声望、1000万铜钱、灵石200、境界点20。\n",
        "5、获得冠军的服，全服玩家可获得500万铜钱、500声望、50体力奖励。\n",
        "6、发放奖励时，奖励所对应的功能未开放的玩家不能获得该奖励。\n",
    }};
}  // namespace

void ZV_UIWorldFactionWarRule::config() {
    ZVWindows::config();
    setConstants({{"display_w", 576}, {"display_h", 205}, {"display_y", 120}});
}

void ZV_UIWorldFactionWarRule::loadUIFace() {
    buildWideDialog(this, "雄霸天下_赛会规则.png");
    list_ = place(rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")}), bottomCenter,
                  getContentSize().width / 2, getFloatConfig("display_y"), this);
    build_data();
    scalePanel(this);
}

void ZV_UIWorldFactionWarRule::build_data() {
    const float width = getFloatConfig("display_w");
    RowList blocks(list_);
    blocks.add(rules.drawn(width, inkColour, inkColour));
    blocks.add(awards.drawn(width, inkColour, inkColour), betweenBlocks);
    blocks.done();
}

}  // namespace Zelvan
