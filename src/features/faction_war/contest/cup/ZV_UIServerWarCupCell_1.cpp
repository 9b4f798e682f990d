#include "features/faction_war/contest/cup/ZV_UIServerWarCupCell_1.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UILink.h"
#include "engine/text/Label.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"
#include "game/RolePictures.h"
#include "game/tables/GameRows.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
constexpr int championHeadTouched = 30, championGamesTouched = 31;
constexpr float finalistScale = 0.52f, championScale = 0.6f;

void showFigure(ZVUIBase* figure, int roleId, float scale) {
    Dictionary* role = roleRow(roleId);
    if (!role) return;
    figure->set_frame("super_sport", ZVRoleSprite::roleSignOriginByRoleSign(textOf(role, "sign")) + ".png");
    figure->setScale(scale);
}

void enlarge(ZVButton* button, const char* caption) {
    button->setFrame("ui_common", "人物界面大按钮.png", "人物界面大按钮sel.png");
    button->setString(caption, 21);
}
}  // namespace

ZV_UIServerWarCupCell_1::ZV_UIServerWarCupCell_1() {
    config();
    initControls();
}

ZV_UIServerWarCupCell_1* ZV_UIServerWarCupCell_1::object() {
    return autoreleased(new ZV_UIServerWarCupCell_1);
}

void ZV_UIServerWarCupCell_1::config() {
    setConstants({{"name_left_x", 140},
                  {"name_right_x", 576},
                  {"name_left_y", 65},
                  {"name_right_y", 65},
                  {"icon_sz", 90},
                  {"score_x", 0},
                  {"score_y", 125},
                  {"button_x", 0},
                  {"button_y", 70},
                  {"blank_x", 0},
                  {"blank_y", 70},
                  {"role_left_x", 160},
                  {"role_left_y", 89},
                  {"role_right_x", 596},
                  {"role_right_y", 89},
                  {"vs_y", 172},
                  {"champion_role_x", 198},
                  {"champion_role_y", 55},
                  {"champion_text_x", 453},
                  {"champion_text_y", 374},
                  {"champion_icon_bg_x", 457},
                  {"champion_icon_bg_y", 288},
                  {"champion_button_x", 457},
                  {"champion_button_y", 110},
                  {"champion_name_x", 457},
                  {"champion_name_y", 187}});
}

void ZV_UIServerWarCupCell_1::initControls() {
    addStrip("澜星赛_杯赛表_背景条_1.png");
    leftFigure_ = addFigure("role_left_x", "role_left_y", this);
    rightFigure_ = addFigure("role_right_x", "role_right_y", this);
    create_control();
    arrangePairing();
    addChampion();
}

ZVUIBase* ZV_UIServerWarCupCell_1::addFigure(const char* xName, const char* yName, Node* parent) {
    return place(ZVUIBase::object(), bottomCenter, getFloatConfig(xName), getFloatConfig(yName), parent);
}

void ZV_UIServerWarCupCell_1::arrangePairing() {
    const float middle = getWidth() / 2;
    versus_ = place(picture(sheet, "澜星赛_杯赛表_冠军vs.png"), bottomCenter, middle, getFloatConfig("vs_y"), this);
    enlarge(bet_, "冠军竞猜");
    enlarge(view_, "查看战报");
    score_->setAnchorPoint(center);
    for (Node* node : std::initializer_list<Node*>{score_, view_, bet_, blank_}) node->setX(middle);
    for (ZV_UILink* name : {left_.name, right_.name}) {
        name->setAnchorPoint(bottomCenter);
        name->setAlignment(ZV_UITextSprite::centre);
    }
    left_.name->setY(getFloatConfig("name_left_y"));
    right_.name->setY(getFloatConfig("name_right_y"));
}

void ZV_UIServerWarCupCell_1::addChampion() {
    champion_ = place(ZVUIBase::object(), bottomLeft, 0, 0, this);
    const auto put = [this](auto* node, const char* xName, const char* yName) {
        return place(node, center, getFloatConfig(xName), getFloatConfig(yName), champion_);
    };
    const ZV_UIServerWarCup* cup = openCup();
    const bool isOfHeaven = cup && cup->getCurGroup() == RaceSteps::heaven;
    championFigure_ = addFigure("champion_role_x", "champion_role_y", champion_);
    put(picture(sheet, isOfHeaven ? "澜星赛_杯赛表_天榜冠军.png" : "澜星赛_杯赛表_地榜冠军.png"), "champion_text_x",
        "champion_text_y");
    championHead_ = headIn(put(pictureButton("ui_farmland", "药园_人物选择_人物框.png", this, championHeadTouched),
                               "champion_icon_bg_x", "champion_icon_bg_y"));
    put(bigButton("查看战报", this, championGamesTouched), "champion_button_x", "champion_button_y");
    championName_ = put(ZV_UITextSprite::object(), "champion_name_x", "champion_name_y");
    championName_->setAlignment(ZV_UITextSprite::centre);
}

void ZV_UIServerWarCupCell_1::set_mode(bool showsChampion) {
    for (Node* node :
         std::initializer_list<Node*>{leftFigure_, rightFigure_, left_.name, right_.name, score_, versus_, bet_, view_})
        node->setVisible(!showsChampion);
    if (showsChampion) blank_->setVisible(false);
    champion_->setVisible(showsChampion);
}

void ZV_UIServerWarCupCell_1::set_role_id(int leftRole, int rightRole) {
    showFigure(leftFigure_, leftRole, finalistScale);
    showFigure(rightFigure_, rightRole, finalistScale);
}

void ZV_UIServerWarCupCell_1::setChampion(Dictionary* player) {
    championId_ = numOf(player, "player_id");
    showFigure(championFigure_, numOf(player, "role_id"), championScale);
    showRoleHead(championHead_, numOf(player, "role_id"), getFloatConfig("icon_sz"));
    writeName(championName_, textOf(player, "player_nickname"), numOf(player, "attack_power"));
}

void ZV_UIServerWarCupCell_1::ZVOnTouch(Object* data, int tag) {
    if (tag == championHeadTouched) return ZV_UIServerWarCup::show_role_tip(championId_, championHead_);
    if (tag == championGamesTouched) return event_view();
    ZV_UIServerWarCupCellBase::ZVOnTouch(data, tag);
}

}  // namespace Zelvan
