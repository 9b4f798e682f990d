#include "UI/GuideMark.h"

#include "UI/SheetFrame.h"
#include "UI/ZVUIBase.h"
#include "engine/Label.h"
#include "engine/MoveBy.h"
#include "engine/RepeatForever.h"
#include "engine/Sequence.h"

namespace Zelvan {

namespace {
constexpr Size textBox(158, 63);  // of the arrows that have room for words
constexpr float fontSize = 21, swing = 10, swingSeconds = 0.7f;
const Color3 ink(86, 32, 32);
}  // namespace

ZVUIBase* guideMark(const std::string& icon, const std::string& words, const Point& offset) {
    SpriteFrame* frame = sheetFrame("roledecorate", icon + ".png");
    if (!frame) return nullptr;
    auto* arrow = Sprite::create(frame);
    arrow->setAnchorPoint({0, 0});
    const Size size = arrow->getContentSize();

    auto* label = Label::create(words, "Courier New", fontSize);
    label->setColor(ink);
    label->setPosition(textBox.width / 2 + offset.x, textBox.height / 2 + offset.y);
    auto* box = ZVUIBase::object();
    box->setContentSize(label->getContentSize());
    box->addChild(label);

    const bool pointsDown = icon == "下箭头", pointsLeft = icon == "左箭头";
    if (pointsDown) {
        box->setAnchorPoint({0, 1});
        box->setPosition(0, size.height * 0.7f);
    } else if (pointsLeft) {
        box->setAnchorPoint({1, 0.5f});
        box->setPosition(size.width - 15, size.height / 2);
    } else {
        label->setAnchorPoint({0, 0});
        label->setPosition(0, 0);
        box->setPosition(size.width * 0.42f, size.height / 2);
    }

    auto* mark = ZVUIBase::object();
    mark->setContentSize(size);
    mark->addChild(arrow);
    mark->addChild(box);
    auto* there = MoveBy::create(swingSeconds, pointsDown ? Point(0, swing) : Point(swing, 0));
    mark->run(RepeatForever::create(Sequence::create({there, there->reverse()})));
    return mark;
}

}  // namespace Zelvan
