#include "features/faction_war/war/ZV_UIFactionWarSignup.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/text/Label.h"
#include "protocol/Module_Faction_war.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_factionwar_signup";
constexpr int signUpTouched = 40;
constexpr int signUpIsOpen = 1;  // the war's status
constexpr float tipWidth = 300;
constexpr Color3 captionColour(150, 100, 50);

constexpr const char* rules[] = {
    "1.帮派战每周日21:00开战，需要帮派等级达到2级\n",
    "2.报名时间周一00:00至周日20:30，由帮主进行报名\n",
    "3.本周累计贡献前16强可以晋级帮派战\n",
    "4.战斗规则：自动参战，按战力分派对手，战力低者先上场\n",
};
constexpr char championGift[] =
    "<c:Y>冠军礼包</c>\n打开礼包随机获得\n"
    "<c:P>紫色装备制作卷轴</c>，<c:B>六品丹药制作卷</c>，<c:B>六品丹药</c>，<c:B>五品丹药</c>，<c:Y>白虎坐骑</c>。";
constexpr char secondGift[] =
    "<c:Y>亚军礼包</c>\n打开礼包随机获得\n"
    "<c:P>紫色装备制作卷轴</c>，<c:B>六品丹药制作卷</c>，<c:B>六品丹药</c>，<c:B>五品丹药</c>。";

bool sort_faction_list(Object* a, Object* b) {
    return numOf(a, "contribution") > numOf(b, "contribution");
}

Label* caption(const char* text) {
    return label(text, 21, captionColour);
}
}  // namespace

void ZV_UIFactionWarSignup::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 99}, {"signup_placeholder_y", 56}, {"rule_x", 256}, {"rule_y", 511}});
    setConstants({{"desc_x", 68}, {"desc_y", 488}, {"desc_w", 379}});
    setConstants({{"desc_s", 6}});  // with more the prizes stand below their frame
    setConstants({{"champion_x", 186}, {"champion_y", 1.8f}, {"signed_x", 681}, {"signed_y", 511}});
    setConstants({{"name_x", 544}, {"level_x", 663}, {"contribution_x", 791}, {"heading_y", 488}});
    setConstants({{"scroll_x", 473}, {"scroll_y", 458}, {"scroll_w", 417}, {"scroll_h", 340}});
    setConstants({{"faction_cell_w", 417}, {"faction_cell_h", 34}});
    setConstants({{"faction_name_x", 30}, {"faction_level_x", 190}, {"faction_contribution_x", 316}});
}

void ZV_UIFactionWarSignup::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "帮派战报名_标题.png");
    const float middle = getContentSize().width / 2, foot = getFloatConfig("signup_placeholder_y");
    place(picture(sheet, "帮派战报名_背景.png"), bottomCenter, middle, getFloatConfig("bg_y"), this, layer::background);
    addRules();
    addList();
    signUp_ = place(bigButton("开始报名", this, signUpTouched), center, middle, foot, this);
    signUp_->setVisible(false);
    status_ = place(label("", 21, green), center, middle, foot, this);
    scalePanel(this);
}

void ZV_UIFactionWarSignup::appearDidFinish() {
    Module_Faction_war::_instance()->sendGet_faction_war_list();
}

void ZV_UIFactionWarSignup::addRules() {
    placeAt(caption("帮派战规则"), center, "rule", this);
    auto* text = placeAt(ZV_UITextSprite::object(), topLeft, "desc", this);
    text->setLayoutWidth(getFloatConfig("desc_w"));
    text->setLineSpacing(getFloatConfig("desc_s"));
    for (const std::string rule : rules) text->addText(rule + "\n");
    text->addText("帮派战奖励：");
    text->generate();

    const float lastLine = text->getY() - text->getHeight() - getFloatConfig("champion_y");
    const ZV_UILink* first = addGiftLink("〈冠军礼包〉", championGift, getFloatConfig("champion_x"), lastLine);
    addGiftLink("〈亚军礼包〉", secondGift, first->getX() + first->getWidth(), lastLine);
}

ZV_UILink* ZV_UIFactionWarSignup::addGiftLink(const char* name, const char* contents, float x, float y) {
    ZV_UILink* link = place(textLink(name, yellow, [] {}), bottomLeft, x, y, this);
    link->setBlock(callClosure([=] { showTextTip(link, {TipDir_Right, TipDir_Down}, contents, tipWidth); }));
    const Size size = link->getContentSize();
    link->setTouchArea({0, -size.height, size.width, 3 * size.height});
    return link;
}

void ZV_UIFactionWarSignup::addList() {
    placeAt(caption("已报名帮派"), center, "signed", this);
    constexpr std::pair<const char*, const char*> headings[] = {
        {"帮派名称", "name_x"}, {"等级", "level_x"}, {"本周当前贡献", "contribution_x"}};
    for (const auto& [heading, x] : headings)
        place(caption(heading), topCenter, getFloatConfig(x), getFloatConfig("heading_y"), this);
    list_ = placeAt(rowScroll({getFloatConfig("scroll_w"), getFloatConfig("scroll_h")}), topLeft, "scroll", this);
}

void ZV_UIFactionWarSignup::ZVOnTouch(Object* data, int tag) {
    if (tag == signUpTouched) return event_signup();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFactionWarSignup::event_signup() {
    askOk({this, [this] { return formatText("是否花费%d铜钱报名?", cost_); }},
          [] { Module_Faction_war::_instance()->sendSign_up(); });
}

void ZV_UIFactionWarSignup::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction_war::get_faction_war_list) async_handle_get_faction_war_list(reply);
    if (tag == reply::faction_war::sign_up) async_handle_signup(reply);
}

void ZV_UIFactionWarSignup::async_handle_get_faction_war_list(Dictionary* reply) {
    cost_ = numOf(reply, "cost_coins");
    const bool isSignedUp = numOf(reply, "is_signup") == 1;
    const bool isOpen = worldNum(key::factionwar_notify_status_status) == signUpIsOpen;
    signUp_->setVisible(isOpen && !isSignedUp && numOf(reply, "can_signup") == 1);
    status_->setVisible(!signUp_->isVisible());
    status_->setString(isSignedUp ? "✓已报名" : "您还没有报名资格");
    set_faction_list(reply);
}

void ZV_UIFactionWarSignup::set_faction_list(Dictionary* reply) {
    RowList rows(list_);
    int rank = 0;
    for (const Entry& faction : sortedEntries(dictOf(reply, "faction_list"), sort_faction_list))
        rows.add(add_new_faction(++rank, faction.value));
    rows.done();
}

ZVUIBase* ZV_UIFactionWarSignup::add_new_faction(int rank, Object* faction) const {
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize({getFloatConfig("faction_cell_w"), getFloatConfig("faction_cell_h")});
    const float y = row->getHeight() / 2;
    const float nameX = getFloatConfig("faction_name_x"), levelX = getFloatConfig("faction_level_x");
    Label* name = place(label(formatText("%d.%s", rank, textOf(faction, "name").c_str())), centerLeft, nameX, y, row);
    const Label* level = place(label(textOf(faction, "level")), center, levelX, y, row);
    fitColumn(name, levelX - level->getContentSize().width / 2 - nameX);
    place(label(textOf(faction, "contribution")), center, getFloatConfig("faction_contribution_x"), y, row);
    return row;
}

void ZV_UIFactionWarSignup::async_handle_signup(Dictionary* reply) {
    if (showResult(reply, {{0, "报名成功", successIcon}, {1, "铜钱不足"}, {2, "无资格报名"}, {3, "报名失败"}}) == 0)
        Module_Faction_war::_instance()->sendGet_faction_war_list();
}

}  // namespace Zelvan
