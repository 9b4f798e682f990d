#include "battle/tournament/MatchResultWindow.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/lists/ZVScroll.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_factionwar_result";
constexpr int okTouched = 40;
constexpr Color3 winnerColour(242, 232, 160), rankColour(71, 61, 49), killsColour(249, 153, 7);
}  // namespace

MatchResultWindow::MatchResultWindow(int stageType, int bracketType)
    : stageType_(stageType), bracketType_(bracketType) {
    MatchResultWindow::config();
}

void MatchResultWindow::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 99},
                  {"faction_win_x", 190},
                  {"faction_fail_x", 617},
                  {"faction_y", 514},
                  {"win_x", 116},
                  {"fail_x", 546},
                  {"mark_y", 476},
                  {"scroll_win_x", 44},
                  {"scroll_fail_x", 469},
                  {"scroll_y", 374},
                  {"scroll_w", 423},
                  {"scroll_h", 246},
                  {"player_w", 423},
                  {"player_h", 82},
                  {"player_rank_x", 74},
                  {"player_icon_x", 163},
                  {"player_icon_sz", 53},
                  {"player_desc_x", 215},
                  {"ok_y", 58}});
}

void MatchResultWindow::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "帮派战战报_标题.png");
    const float middle = getContentSize().width / 2;
    place(picture(sheet, "帮派战战报_背景.png"), bottomCenter, middle, getFloatConfig("bg_y"), this, layer::background);
    place(picture(sheet, "帮派战战报_胜利.png"), center, getFloatConfig("win_x"), getFloatConfig("mark_y"), this);
    place(picture(sheet, "帮派战战报_战败.png"), center, getFloatConfig("fail_x"), getFloatConfig("mark_y"), this);

    const float textY = getFloatConfig("faction_y"), listY = getFloatConfig("scroll_y");
    winnerText_ = place(ZV_UITextSprite::object(), topLeft, getFloatConfig("faction_win_x"), textY, this);
    loserText_ = place(ZV_UITextSprite::object(), topLeft, getFloatConfig("faction_fail_x"), textY, this);
    const Size list(getFloatConfig("scroll_w"), getFloatConfig("scroll_h"));
    winnerList_ = place(rowScroll(list), topLeft, getFloatConfig("scroll_win_x"), listY, this);
    loserList_ = place(rowScroll(list), topLeft, getFloatConfig("scroll_fail_x"), listY, this);

    place(bigButton("确定", this, okTouched), center, middle, getFloatConfig("ok_y"), this);
    scalePanel(this);
}

void MatchResultWindow::showFaction(bool winner, const std::string& name, const std::string& figures) {
    ZV_UITextSprite* text = winner ? winnerText_ : loserText_;
    text->removeAllText();
    text->addText(name + "\n", winner ? winnerColour : red, 26.46f);
    text->addText(figures);
    text->generate();
}

void MatchResultWindow::showFighters(bool winner, std::vector<Killer> fighters) {
    std::ranges::stable_sort(fighters, std::greater(), &Killer::kills);
    RowList rows(winner ? winnerList_ : loserList_);
    int rank = 0;
    for (const Killer& fighter : fighters) rows.add(add_player(++rank, fighter));
    rows.done();
}

ZVUIBase* MatchResultWindow::add_player(int rank, const Killer& fighter) const {
    const Size size(getFloatConfig("player_w"), getFloatConfig("player_h"));
    const float y = size.height / 2, headSize = getFloatConfig("player_icon_sz");
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize(size);
    place(picture(sheet, "帮派战战报_人物背景.png"), center, size.width / 2, y, row);
    place(label(std::to_string(rank), 58.38f, rankColour), center, getFloatConfig("player_rank_x"), y, row);
    fitNode(place(fighter.head.get(), center, getFloatConfig("player_icon_x"), y, row), headSize, headSize);

    ZV_UITextSprite* text = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("player_desc_x"), y, row);
    text->addText(fighter.name);
    text->addText(formatText("\n%d次击杀", fighter.kills), killsColour);
    text->generate();
    return row;
}

void MatchResultWindow::showNoResult() {
    askOk("未获取到战报结果", ifAlive(this, [this] { open_view_dialog(); }));
}

void MatchResultWindow::ZVOnTouch(Object* data, int tag) {
    if (tag == okTouched) return open_view_dialog();
    ZVWindows::ZVOnTouch(data, tag);
}

void MatchResultWindow::onCloseWindows(Object*) {
    open_view_dialog();
}

void MatchResultWindow::open_view_dialog() {
    if (findPanel(getUIType()) != this) return;
    closePanel(getUIType());
    closePanel(stageType_);
    ZVUIController::_instance()->open(bracketType_, 0, nullptr, nullptr);
}

}  // namespace Zelvan
