#include "UI/tips/ZVTipTemplate.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/SecondTap.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/ZVSceneBase.h"
#include "core/ZVWorld.h"
#include "engine/input/Touch.h"

#include <limits>
#include <utility>

namespace Zelvan {

namespace {
const Color3 countdownColor(150, 100, 0);
constexpr float smallestText = 14;
constexpr int beforeAll = -std::numeric_limits<int>::max();
int count = 0, lastIcon = 0;

// Rewards may be many: written smaller, they keep clear of the countdown.
ZV_UITextSprite* textWithin(const Size& room, const std::string& markup, float size) {
    ZV_UITextSprite* text = richText(markup, size, room.width);
    while (text->getHeight() > room.height && size > smallestText) text = richText(markup, size *= 0.9f, room.width);
    return text;
}
}  // namespace

ZVTipTemplate::ZVTipTemplate() {
    config();
    setTouchPriority(beforeAll);
    setEnableTouch(true);
}

ZVTipTemplate* ZVTipTemplate::object() {
    return autoreleased(new ZVTipTemplate);
}

int ZVTipTemplate::getCount() {
    return count;
}

bool ZVTipTemplate::isSuccess() {
    return lastIcon == success;
}

void ZVTipTemplate::config() {
    ZVUIBase::config();
    setConstants({{"image_w", 590}, {"image_h", 186}, {"image_x", 185}, {"labelfontsize", 30}});
    setConstants({{"mention_x", 436}, {"mention_w", 160}, {"mention_h", 40}, {"fontsize", 18}});
}

void ZVTipTemplate::showText(const std::string& markup, int icon, float seconds) {
    if (shown_) return;
    shown_ = true;
    ++count;
    lastIcon = icon;
    const float width = getFloatConfig("image_w"), height = getFloatConfig("image_h"), middle = height / 2;
    const Node* frame = placeInMiddle(Sprite::createWithFile("提示框大.png"), this);
    auto* box = placeInMiddle(ZVUIBase::object(), this);
    box->setContentSize({width, height});
    setTouchArea((frame ? frame : box)->boundingBox());  // also where it is larger, nobody sees what lies beneath
    place(Sprite::createWithFile(icon == success ? "操作成功.png" : "操作提示.png"), center, getFloatConfig("image_x"),
          middle, box);

    auto* end = ZV_UITextSprite::object();
    end->setFontSize(getFloatConfig("fontsize"));
    end->addText(formatText("%d秒后自动退出...", int(seconds)), countdownColor);
    end->generate();
    const Size room(width * 3 / 4, height - getFloatConfig("mention_h") - end->getHeight());
    place(textWithin(room, markup, getFloatConfig("labelfontsize")), centerLeft, width / 5, middle, box);
    place(end, center, getFloatConfig("mention_x") + getFloatConfig("mention_w") / 2, getFloatConfig("mention_h") / 2,
          box);

    after(this, seconds, [this] { close(); });
    scalePanel(this);
}

void ZVTipTemplate::close() {
    closed_ = true;
    removeFromParent();
}

// Who leaves a scene, or waits for the next one, reads it there: it may tell what he has just paid for.
void ZVTipTemplate::onExit() {
    ZVUIBase::onExit();
    ZVSceneBase* next = world()->getCurrentScene();
    if (!closed_ && next && next != getParent() && dynamic_cast<ZVSceneBase*>(getParent()))
        next->addChild(this, getZOrder());
}

// What lies beside the box is touched all the same, what it hides is not. Of several hints one goes.
bool ZVTipTemplate::touchBegan(Touch* touch) {
    static Ref<Touch> last;
    if (std::exchange(last, Ref(touch)) == touch) return false;
    const bool isHit = ZVUIBase::touchBegan(touch);
    close();
    return isHit && isForHint();
}

}  // namespace Zelvan
