#include "features/faction/god/ZV_UIFactionGod.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVScroll.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Clock.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "game/FunctionIds.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_factiongod";
constexpr int openTouched = 1, shutTouched = 2;
constexpr int burnt = 30;
constexpr int assistantChanged = 404, assistantGodLine = 4;  // for the activity board
constexpr float lineWidth = 400, lineSpacing = 10;
constexpr Color3 figureColour(255, 207, 73), memberColour(223, 190, 139), ingotColour(200, 94, 46);

// The server's "offerings_id" counts them from 1. It also charges and grants; these are only the words.
struct Incense {
    const char* name;
    Color3 colour;
    const char *gives, *costs;
    int vipLevel;
    const char* tooEarly;
    float textX, buttonX;
};
constexpr Incense incenses[] = {
    {"白檀香", white, "获得祝福10次\n声望+10\n", "需消耗100阅历", 0, "", 172, 116},
    {"苏合香", {73, 179, 239}, "获得祝福30次\n声望+100\n", "需消耗30元宝", 1, "vip1级以上才开放", 451, 396},
    {"天木香", {255, 252, 53}, "获得祝福100次\n声望+1000\n", "需消耗90元宝", 2, "vip2级以上才开放", 731, 676},
};

bool isVipEnough(const Incense& incense) {
    return incense.vipLevel == 0 || ZVCommonFunctions::getVipLevel() >= incense.vipLevel;
}

bool sort_incense_log(Object* a, Object* b) {
    return numOf(a, "time") > numOf(b, "time");
}

ZV_UITextSprite* lineOf(Object* entry) {
    const int id = numOf(entry, "offerings_id");
    const Incense& incense = incenses[id >= 1 && id <= std::ssize(incenses) ? id - 1 : 0];
    ZV_UITextSprite* line = ZV_UITextSprite::object();
    line->setFixedWidth(lineWidth);
    line->setLineSpacing(lineSpacing);
    line->addText(ZVCommonFunctions::time_text(std::max(serverNow() - numOf(entry, "time"), 1LL)));
    line->addText(formatText("[%s]", textOf(entry, "nickname").c_str()), memberColour);
    line->addText("上了");
    line->addText(formatText("[%s]", incense.name), incense.colour);
    line->addText("神像");
    line->addText(formatText("+%d", numOf(entry, "value")), incense.colour);
    line->addText("灵气");
    line->generate();
    return line;
}
}  // namespace

ZV_UIFactionGod::ZV_UIFactionGod() {
    ZV_UIFactionGod::config();
}

void ZV_UIFactionGod::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 35}, {"incense_y", 136}, {"button_y", 98}});
    setConstants({{"name_x", 53}, {"label_level_x", 134}, {"exp_x", 216}, {"label_exp_x", 257}, {"figures_y", 244}});
    setConstants({{"display_x", 470}, {"display_y", 227}, {"display_w", 414}, {"display_h", 304}});
}

void ZV_UIFactionGod::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "帮派祭神_标题.png");
    place(picture(sheet, "帮派祭神_背景.png"), bottomCenter, getContentSize().width / 2, getFloatConfig("bg_y"), this,
          layer::background);
    log_ = place(rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")}), bottomLeft,
                 getFloatConfig("display_x"), getFloatConfig("display_y"), this);

    const float y = getFloatConfig("figures_y");
    place(label("神像"), centerLeft, getFloatConfig("name_x"), y, this);
    place(label("灵气"), center, getFloatConfig("exp_x"), y, this);
    level_ = place(label("", 21, figureColour), centerLeft, getFloatConfig("label_level_x"), y, this);
    experience_ = place(label("", 21, figureColour), centerLeft, getFloatConfig("label_exp_x"), y, this);
    for (int i = 0; i < std::ssize(incenses); ++i) addIncense(i);
    scalePanel(this);
}

void ZV_UIFactionGod::addIncense(int index) {
    const Incense& incense = incenses[index];
    const bool costsIngots = incense.vipLevel > 0;
    auto* text = place(ZV_UITextSprite::object(), centerLeft, incense.textX, getFloatConfig("incense_y"), this);
    text->addText(formatText("%s\n", incense.name), incense.colour);
    text->addText(incense.gives);
    text->addText(incense.costs, costsIngots ? ingotColour : white);
    text->generate();

    Buttons& buttons = buttons_[index];
    buttons.open = (costsIngots ? spendButton : smallButton)("上香", this, openTouched, box(index));
    buttons.shut = pictureButton("ui_common", "灰色按钮_108_53.png", this, shutTouched, box(index));
    buttons.shut->setString("上香", 21);
    for (ZVButton* button : {buttons.open, buttons.shut})
        place(button, center, incense.buttonX, getFloatConfig("button_y"), this)->setVisible(false);
}

void ZV_UIFactionGod::appearDidFinish() {
    Module_Faction::_instance()->sendFaction_god_info();
}

void ZV_UIFactionGod::showButtons(bool hasChance) {
    for (std::size_t i = 0; i < buttons_.size(); ++i) {
        const bool isOpen = hasChance && isVipEnough(incenses[i]);
        buttons_[i].open->setVisible(isOpen);
        buttons_[i].shut->setVisible(!isOpen);
    }
}

void ZV_UIFactionGod::ZVOnTouch(Object* data, int tag) {
    if (tag == openTouched) return event_burn(numOf(data));
    if (tag == shutTouched) return event_refused(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

// Once the request is out all buttons rest, until the god's info comes again.
void ZV_UIFactionGod::event_burn(int index) {
    if (Module_Faction::_instance()->sendIncense(box(index + 1))) showButtons(false);
}

void ZV_UIFactionGod::event_refused(int index) {
    showHint(isVipEnough(incenses[index]) ? "今日已上香，请明日再来" : incenses[index].tooEarly);
}

void ZV_UIFactionGod::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction::faction_god_info) async_handle_faction_god_info(reply);
    if (tag == reply::faction::incense) async_handle_incense(reply);
}

void ZV_UIFactionGod::async_handle_faction_god_info(Dictionary* reply) {
    level_->setString(formatText("%d级", numOf(reply, "faction_god_level")));
    experience_->setString(formatText("%d/%d", numOf(reply, "faction_god_exp"), numOf(reply, "require_exp")));
    const int chances = int(numOf<long long>(reply, "total_count") - numOf(reply, "incense_count"));
    showButtons(chances != 0);
    showLog(dictOf(reply, "incense_log"));

    if (!findPanel(panel::activityBoard)) return;
    Dictionary* change = record({{"type", box(assistantGodLine)}, {"incense_chance", box(chances)}});
    openController()->asyncProcessDispatch(panel::activityBoard, change, assistantChanged);
}

void ZV_UIFactionGod::showLog(Dictionary* log) {
    RowList rows(log_);
    for (const Entry& entry : sortedEntries(log, sort_incense_log)) rows.add(lineOf(entry.value));
    rows.done();
}

void ZV_UIFactionGod::async_handle_incense(Dictionary* reply) {
    const int result = showResult(reply, {{17, "帮派不存在"},
                                          {21, "无此会员"},
                                          {burnt, "上香成功"},
                                          {31, "香不存在"},
                                          {32, "次数用完"},
                                          {33, "元宝不足"},
                                          {34, "VIP等级不足"},
                                          {35, "阅历不足"}});
    if (result == burnt && isFunctionOpen(function::faction)) Module_Faction::_instance()->sendGet_blessing_count();
    Module_Faction::_instance()->sendFaction_god_info();
}

}  // namespace Zelvan
