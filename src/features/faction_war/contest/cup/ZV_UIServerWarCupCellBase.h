// One pairing in the cup: two players and a button, to bet on them or to see their games. Each size of stage has a
// class with its own strip and constants.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;
class ZV_UILink;
class ZV_UITextSprite;

class ZV_UIServerWarCupCellBase : public ZVContentPlaneBase {
public:
    void set_player_id(int leftId, int rightId);  // 0: an empty place
    void set_race_step(int step) { step_ = step; }
    virtual void set_name(const std::string& leftName, const std::string& rightName, int leftPower, int rightPower);
    virtual void set_role_id(int leftRole, int rightRole);
    void set_button(bool mayBet);
    void set_blank_visible();  // after that: a player without an opponent has no button

    void ZVOnTouch(Object* data, int tag) override;

protected:
    enum Touched { leftHeadTouched = 20, rightHeadTouched, betTouched, viewTouched };
    static constexpr const char* sheet = "ui_serverwar_cup";

    void addStrip(const char* frame);  // the cell takes its size
    void create_control();
    void addHeads(const char* frameSheet, const char* frame);
    void centreVertically();  // score and buttons
    ZVUIBase* headIn(ZVButton* frame);
    static void writeName(ZV_UITextSprite* text, const std::string& name, int power);
    void event_view();

    // The widgets are children.
    struct Player {
        int id = 0;
        ZV_UILink* name = nullptr;
        ZVUIBase* head = nullptr;  // not in every cell
    };
    Player left_, right_;
    Label *score_ = nullptr, *blank_ = nullptr;
    ZVButton *view_ = nullptr, *bet_ = nullptr;

private:
    void addName(Player& player, const Point& anchor, float x);
    void event_bet();

    int step_ = 0;
};

}  // namespace Zelvan
