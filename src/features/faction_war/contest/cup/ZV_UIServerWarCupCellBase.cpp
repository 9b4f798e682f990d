#include "features/faction_war/contest/cup/ZV_UIServerWarCupCellBase.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "engine/text/Label.h"
#include "features/faction_war/FactionWarPanels.h"
#include "features/faction_war/contest/ZV_UIServerWarBetGuess.h"
#include "features/faction_war/contest/ZV_UIServerWarReport.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"
#include "game/RolePictures.h"

namespace Zelvan {

namespace {
constexpr float scoreSize = 37.8f;
}

// The face

void ZV_UIServerWarCupCellBase::addStrip(const char* frame) {
    setContentSize(place(picture(sheet, frame), bottomLeft, 0, 0, this)->getContentSize());
}

void ZV_UIServerWarCupCellBase::create_control() {
    addName(left_, centerRight, getFloatConfig("name_left_x"));
    addName(right_, centerLeft, getFloatConfig("name_right_x"));
    left_.name->setAlignment(ZV_UITextSprite::right);
    score_ = placeAt(label("VS", scoreSize), bottomCenter, "score", this);
    const float x = getFloatConfig("button_x"), y = getFloatConfig("button_y");
    view_ = place(smallButton("查看", this, viewTouched), center, x, y, this);
    bet_ = place(smallButton("下注", this, betTouched), center, x, y, this);
    blank_ = placeAt(label("轮空"), center, "blank", this);
    for (Node* node : std::initializer_list<Node*>{view_, bet_, blank_}) node->setVisible(false);
}

void ZV_UIServerWarCupCellBase::addName(Player& player, const Point& anchor, float x) {
    player.name = place(ZV_UILink::object(), anchor, x, getHeight() / 2, this);
    player.name->setBlock(callClosure([&player] { ZV_UIServerWarCup::show_role_tip(player.id, player.name); }));
}

void ZV_UIServerWarCupCellBase::addHeads(const char* frameSheet, const char* frame) {
    const auto headAt = [&](const char* xName, int tag) {
        return headIn(
            place(pictureButton(frameSheet, frame, this, tag), center, getFloatConfig(xName), getHeight() / 2, this));
    };
    left_.head = headAt("icon_bg_left_x", leftHeadTouched);
    right_.head = headAt("icon_bg_right_x", rightHeadTouched);
}

ZVUIBase* ZV_UIServerWarCupCellBase::headIn(ZVButton* frame) {
    return place(ZVUIBase::object(), center, frame->getWidth() / 2, frame->getHeight() / 2, frame);
}

void ZV_UIServerWarCupCellBase::centreVertically() {
    score_->setAnchorPoint(center);
    for (Node* node : std::initializer_list<Node*>{score_, view_, bet_, blank_}) node->setY(getHeight() / 2);
}

// What it shows

void ZV_UIServerWarCupCellBase::set_player_id(int leftId, int rightId) {
    left_.id = leftId;
    right_.id = rightId;
}

void ZV_UIServerWarCupCellBase::set_name(const std::string& leftName, const std::string& rightName, int leftPower,
                                         int rightPower) {
    writeName(left_.name, leftName, leftPower);
    writeName(right_.name, rightName, rightPower);
}

void ZV_UIServerWarCupCellBase::writeName(ZV_UITextSprite* text, const std::string& name, int power) {
    text->removeAllText();
    text->addText(name + "\n");
    text->addText(formatText("战力 %d", power));
    text->generate();
}

void ZV_UIServerWarCupCellBase::set_role_id(int leftRole, int rightRole) {
    showRoleHead(left_.head, leftRole, getFloatConfig("icon_sz"));
    showRoleHead(right_.head, rightRole, getFloatConfig("icon_sz"));
}

void ZV_UIServerWarCupCellBase::set_button(bool mayBet) {
    bet_->setVisible(mayBet);
    view_->setVisible(!mayBet);
    blank_->setVisible(false);
}

void ZV_UIServerWarCupCellBase::set_blank_visible() {
    if (left_.id != 0 && right_.id != 0) return;
    bet_->setVisible(false);
    view_->setVisible(false);
    blank_->setVisible(true);
}

// Touches

void ZV_UIServerWarCupCellBase::ZVOnTouch(Object*, int tag) {
    switch (tag) {
        case leftHeadTouched: return ZV_UIServerWarCup::show_role_tip(left_.id, left_.head);
        case rightHeadTouched: return ZV_UIServerWarCup::show_role_tip(right_.id, right_.head);
        case betTouched: return event_bet();
        case viewTouched: return event_view();
    }
}

void ZV_UIServerWarCupCellBase::event_bet() {
    const ZV_UIServerWarCup* cup = openCup();
    auto* window = cup ? pushPanel<ZV_UIServerWarBetGuess>(panel::serverWarBetGuess) : nullptr;
    if (!window) return;
    window->set_role_id(left_.id, right_.id, step_);
    int index = 0;
    for (const int coin : cup->getCanBetList()) window->set_bet_coin(coin, index++);
}

void ZV_UIServerWarCupCellBase::event_view() {
    if (auto* games = pushPanel<ZV_UIServerWarReport>(panel::serverWarReport))
        games->set_player_id1(left_.id, right_.id, step_);
}

}  // namespace Zelvan
