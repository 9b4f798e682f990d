#include "features/chat/notices/ZV_UIServerInfo.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UILink.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

namespace {
enum { okTouched = 2, rechargeTouched = 3 };

struct Event {
    const char* text;
    bool invitesToRecharge = false;
};
constexpr Event events[] = {
    {"1. 创建角色就送元宝\n\n"
     "玩家在创建角色后的三天内，每天登陆游戏即可获得30元宝，三天总共90元宝。\n"
     "注：赠送的90元宝将计入VIP的经验中。\n\n"},
    {"2. 新服限时充值返利\n\n"
     "开服后三天内，满足下列充值额度就能额外获得元宝礼包。充值越多，返利越大！即冲即送，仅限三天！亲，你还在等什么？！"
     "\n\n"
     "一次充值60元宝，系统自动送6元宝\n"
     "一次充值600元宝，系统自动送62元宝\n"
     "一次充值5880元宝，系统自动送610元宝\n\n",
     true},
    {"3. 新手体力奖不停\n\n"
     "创建角色后，满足在线时间条件即可获得丰厚体力奖励。\n\n"
     "累计在线5分钟：即可获取20体力\n"
     "累计在线10分钟：再送20体力\n"
     "累计在线15分钟：再送30体力\n"
     "累计在线20分钟：再送30体力\n\n"},
    {"4. 等级前三就送海量元宝\n\n"
     "开服后三天内，每天等级前三名的玩家即可获得丰厚奖励，奖励可重复获得。\n\n"
     "第一名：500元宝\n"
     "第二名：300元宝\n"
     "第三名：100元宝\n\n"},
    {"5. 副本进度前三就送海量元宝\n\n"
     "开服后三天内，每天副本进度前三名的玩家将可以获得丰厚奖励，奖励可重复获得。\n\n"
     "第一名：500元宝\n"
     "第二名：300元宝\n"
     "第三名：100元宝\n\n"},
    {"6. 成长礼包一路送\n\n"
     "玩家到达相应等级即可领取系统发放的成长礼包。\n\n"
     "10级成长礼包内容：降魔装备一套\n"
     "40级成长礼包内容：霸者装备一套\n\n"},
    {"7. 精英万妖皇，谁来挑战？\n\n"
     "第一位成功挑战英雄副本——击败“精英万妖皇”的玩家，将获得神器级别命格——“万寿无疆”一个。"},
};

ZV_UITextSprite* paragraph(const char* words, float width) {
    auto* text = ZV_UITextSprite::object();
    text->setLayoutWidth(width);
    text->addText(words);
    text->generate();
    return text;
}
}  // namespace

void ZV_UIServerInfo::config() {
    NoticeWindow::config();
    setConstants({{"show_w", 808}, {"show_h", 344}, {"show_y", 479}});
    setConstants({{"ok_x", 100}, {"recharge_x", 100}, {"recharge_y", 59}});
}

void ZV_UIServerInfo::loadUIFace() {
    addFrame("ui_activity_notify", "最新活动_标题.png");
    const float middle = getContentSize().width / 2;
    place(bigButton("我知道了", this, okTouched), center, middle - getFloatConfig("ok_x"), getFloatConfig("ok_y"),
          this);
    ZVButton* recharge =
        pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, rechargeTouched);
    recharge->setString("立即充值", 21);
    place(recharge, center, middle + getFloatConfig("recharge_x"), getFloatConfig("recharge_y"), this);
    addEvents();
    scalePanel(this);
}

void ZV_UIServerInfo::addEvents() {
    const Size view(getFloatConfig("show_w"), getFloatConfig("show_h"));
    RowList rows(place(rowScroll(view), topCenter, getContentSize().width / 2, getFloatConfig("show_y"), this));
    for (const Event& event : events) {
        rows.add(paragraph(event.text, view.width));
        if (event.invitesToRecharge)
            rows.add(textLink("* 立刻充值＊\n\n", orange, ZVCommonFunctions::open_recharge_dialog));
    }
    rows.done();
}

void ZV_UIServerInfo::ZVOnTouch(Object* data, int tag) {
    if (tag == rechargeTouched) return ZVCommonFunctions::open_recharge_dialog();
    if (tag == okTouched) return closeAllPanels();
    ZVWindows::ZVOnTouch(data, tag);
}

}  // namespace Zelvan
