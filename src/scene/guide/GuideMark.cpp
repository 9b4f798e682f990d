#include "scene/guide/GuideMark.h"

#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr Size textBox(158, 63);  // of the arrows that have room for words
constexpr float swing = 10, swingSeconds = 0.7f;
constexpr Color3 ink(86, 32, 32);
}  // namespace

ZVUIBase* guideMark(const std::string& icon, const std::string& words, const Point& offset) {
    auto* mark = ZVUIBase::createWithSpriteFrame(sheetFrame("roledecorate", icon + ".png"));
    if (!mark) return nullptr;
    const Size size = mark->getContentSize();
    Label* text = label(words, 21, ink);
    auto* box = ZVUIBase::object();
    box->setContentSize(text->getContentSize());
    place(text, center, textBox.width / 2 + offset.x, textBox.height / 2 + offset.y, box);

    const bool pointsDown = icon == "下箭头", pointsLeft = icon == "左箭头";
    if (pointsDown) {
        place(box, topLeft, 0, size.height * 0.7f, mark);
    } else if (pointsLeft) {
        place(box, centerRight, size.width - 15, size.height / 2, mark);
    } else {
        text->setAnchorPoint(bottomLeft);
        text->setPosition(0, 0);
        place(box, center, size.width * 0.42f, size.height / 2, mark);
    }

    auto* there = MoveBy::create(swingSeconds, pointsDown ? Point(0, swing) : Point(swing, 0));
    mark->run(RepeatForever::create(Sequence::create({there, there->reverse()})));
    return mark;
}

}  // namespace Zelvan
