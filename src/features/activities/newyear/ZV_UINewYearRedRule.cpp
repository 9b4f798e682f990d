#include "features/activities/newyear/ZV_UINewYearRedRule.h"

#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "features/activities/newyear/FestivalWindows.h"

namespace Zelvan {

namespace {
constexpr Color3 ruleColour(207, 169, 114);
constexpr char rules[] =
    "活动规则：通关副本须臾幻境（8）开启\n\n"
    "活动时间：2013.12.24-2013.12.25\n\n"
    "圣诞礼物：每消费满100元宝，即可获得1个圣诞礼物，可随机开出声望，铜钱，阅历，丹药卷轴等奖励\n\n"
    "缤纷礼物：50元宝一次，奖励更加丰富：稀有宠物（熊猫宝宝），七品丹药，天地玉牌，境界点，命格碎片，太初，"
    "圣诞礼物，丹药卷轴，装备卷轴，声望，铜钱，阅历，体力等\n\n";
}  // namespace

void ZV_UINewYearRedRule::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 25}, {"display_w", 380}, {"display_h", 455}, {"display_y", 485}, {"text_s", 12}});
}

void ZV_UINewYearRedRule::loadUIFace() {
    setBackground("ui_windows_464_588", "windows_464_588.png");
    setTitle("ui_new_year", "春节活动_活动规则.png");
    const float middle = getContentSize().width / 2;
    place(picture("ui_bg_405_482", "背景_405_482.png"), bottomCenter, middle, getFloatConfig("bg_y"), this);

    const Size view(getFloatConfig("display_w"), getFloatConfig("display_h"));
    RowList page(place(rowScroll(view), topCenter, middle, getFloatConfig("display_y"), this));
    page.add(festivalText(rules, ruleColour, view.width, getFloatConfig("text_s")));
    page.done();
    scaleFestivalWindow(this);
}

}  // namespace Zelvan
