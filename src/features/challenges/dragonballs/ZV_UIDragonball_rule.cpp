#include "features/challenges/dragonballs/ZV_UIDragonball_rule.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

namespace {
constexpr int okTouched = 10;
constexpr Color3 sand(207, 169, 114);
constexpr float heading = 29.4f, body = 21;

constexpr struct {
    const char* text;
    Color3 colour;
    float size;
} rules[] = {{"普通上供\n", sand, heading},
             {"每次消耗100万铜钱，每天可使用10次\n", sand, body},
             {"\n高级上供\n", orange, heading},
             {"每次消耗一定元宝和100万铜钱\n\nVIP等级越高，每天可使用次数越多\n", orange, body},
             {"\n上供有一定概率出现buff效果，5分钟内如果未使用则buff消失\n", sand, body}};
}  // namespace

void ZV_UIDragonball_rule::config() {
    ZVWindows::config();
    setConstants({{"width", 350}, {"des_y", 100}, {"btn_y", 30}, {"title_y", 32}});
}

void ZV_UIDragonball_rule::loadUIFace() {
    setBackground("ui_pearl_windows", "pearl_rule_bg.png");
    setTitle("ui_pearl_windows", "pearl_rule_des.png");
    const Size face = getContentSize();
    place(bigButton("确定", this, okTouched), bottomCenter, face.width / 2, getFloatConfig("btn_y"), this);
    auto* text =
        place(ZV_UITextSprite::object(), topCenter, face.width / 2, face.height - getFloatConfig("des_y"), this);
    text->setFixedWidth(getFloatConfig("width"));
    for (const auto& rule : rules) text->addText(rule.text, rule.colour, rule.size);
    text->generate();
    scalePanel(this);
}

void ZV_UIDragonball_rule::ZVOnTouch(Object* data, int tag) {
    ZVWindows::ZVOnTouch(data, tag);
    if (tag == okTouched) onCloseWindows(nullptr);
}

}  // namespace Zelvan
