#include "game/IncenseWindow.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Clock.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "game/ActivityBoard.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

namespace {
constexpr int openTouched = 1, shutTouched = 2;
constexpr Color3 figureColour(255, 207, 73), memberColour(223, 190, 139), ingotColour(200, 94, 46);

// The server charges and grants; these are only the words.
struct Incense {
    const char* name;
    Color3 colour;
    const char *fame, *costs;
    int vipLevel;
    const char* tooEarly;
    float textX, buttonX;
};
constexpr Incense incenses[] = {
    {"白檀香", white, "声望+10", "需消耗100阅历", 0, nullptr, 172, 116},
    {"苏合香", {73, 179, 239}, "声望+100", "需消耗30元宝", 1, "vip1级以上才开放", 451, 396},
    {"天木香", {255, 252, 53}, "声望+1000", "需消耗90元宝", 2, "vip2级以上才开放", 731, 676},
};

const Incense& incenseOf(int id) {
    return incenses[id >= 1 && id <= std::ssize(incenses) ? id - 1 : 0];
}
}  // namespace

IncenseWindow::IncenseWindow(const Statue& statue) : statue_(statue) {
    IncenseWindow::config();
}

bool IncenseWindow::costsIngots(int incense) {
    return incenseOf(incense).vipLevel > 0;
}

const char* IncenseWindow::vipRefusal(int incense) {
    return ZVCommonFunctions::getVipLevel() < incenseOf(incense).vipLevel ? incenseOf(incense).tooEarly : nullptr;
}

void IncenseWindow::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 35}, {"incense_y", 136}, {"button_y", 98}});
    setConstants({{"name_x", 53}, {"label_level_x", 134}, {"exp_x", 216}, {"label_exp_x", 257}, {"figures_y", 244}});
    setConstants({{"display_x", 470}, {"display_y", 227}, {"display_w", 414}, {"display_h", 304}});
}

void IncenseWindow::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(statue_.sheet, statue_.title);
    place(picture(statue_.sheet, statue_.picture), bottomCenter, getContentSize().width / 2, getFloatConfig("bg_y"),
          this, layer::background);
    log_ = placeAt(rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")}, statue_.logPage), bottomLeft,
                   "display", this);

    const float y = getFloatConfig("figures_y");
    place(label(statue_.name), centerLeft, getFloatConfig("name_x"), y, this);
    place(label("灵气"), center, getFloatConfig("exp_x"), y, this);
    level_ = place(label("", 21, figureColour), centerLeft, getFloatConfig("label_level_x"), y, this);
    experience_ = place(label("", 21, figureColour), centerLeft, getFloatConfig("label_exp_x"), y, this);
    for (int incense = 1; incense <= incenseKinds; ++incense) addIncense(incense);
    scalePanel(this);
}

void IncenseWindow::addIncense(int id) {
    const Incense& incense = incenseOf(id);
    auto* text = place(ZV_UITextSprite::object(), centerLeft, incense.textX, getFloatConfig("incense_y"), this);
    text->addText(formatText("%s\n", incense.name), incense.colour);
    text->addText(formatText("%s\n%s\n", statue_.blessings[id - 1], incense.fame));
    text->addText(incense.costs, costsIngots(id) ? ingotColour : white);
    text->generate();

    Buttons& buttons = buttons_[id - 1];
    buttons.open = (costsIngots(id) ? spendButton : smallButton)("上香", this, openTouched, box(id));
    buttons.shut = pictureButton("ui_common", "灰色按钮_108_53.png", this, shutTouched, box(id));
    buttons.shut->setString("上香", 21);
    for (ZVButton* button : {buttons.open, buttons.shut})
        place(button, center, incense.buttonX, getFloatConfig("button_y"), this)->setVisible(false);
}

// A window that is closed too early never hears how many are left, but the board lists them. Its tab of the faction
// learns them from the answer.
void IncenseWindow::endBurning(bool isBurnt) {
    if (isBurnt) showChances(std::max(chances_ - 1, 0));
    appearDidFinish();
}

void IncenseWindow::showGrowth(int level, int experience, int needed) {
    level_->setString(formatText("%d级", level));
    experience_->setString(formatText("%d/%d", experience, needed));
}

void IncenseWindow::showChances(int left) {
    chances_ = left;
    for (int incense = 1; incense <= incenseKinds; ++incense) {
        const auto [open, shut] = buttons_[incense - 1];
        const bool isOpen = left != 0 && !vipRefusal(incense);
        open->setVisible(isOpen);
        shut->setVisible(!isOpen);
    }
    tellActivityBoard(record({{"type", box(statue_.boardRow)}, {statue_.boardField, box(left)}}));
}

void IncenseWindow::showLog(Dictionary* log, LogOrder order) {
    const auto comesFirst = [order](Object* a, Object* b) {
        return order == oldestFirst ? numOf(a, "time") < numOf(b, "time") : numOf(a, "time") > numOf(b, "time");
    };
    RowList rows(log_);
    for (const Entry& entry : sortedEntries(log, comesFirst)) rows.add(lineOf(entry.value), statue_.lineSpacing);
    rows.done();
}

Node* IncenseWindow::lineOf(Object* entry) const {
    const Incense& incense = incenseOf(numOf(entry, "offerings_id"));
    ZV_UITextSprite* line = ZV_UITextSprite::object();
    line->setFixedWidth(getFloatConfig("display_w"));
    line->setLineSpacing(statue_.lineSpacing);
    line->addText(ZVCommonFunctions::time_text(std::max(serverNow() - numOf(entry, "time"), 1LL)));
    line->addText(formatText("[%s]", textOf(entry, "nickname").c_str()), memberColour);
    line->addText("上了");
    line->addText(formatText("[%s]", incense.name), incense.colour);
    line->addText(statue_.name);
    line->addText(formatText("+%d", numOf(entry, "value")), incense.colour);
    line->addText("灵气");
    line->generate();
    return line;
}

void IncenseWindow::ZVOnTouch(Object* data, int tag) {
    if (tag == openTouched) return event_burn(numOf(data));
    if (tag == shutTouched) return event_refused(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

}  // namespace Zelvan
