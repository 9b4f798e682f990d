#include "scene/hud/ZVButtonIcon.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "core/Callbacks.h"
#include "core/Random.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/ZVRegex.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/Director.h"
#include "scene/SceneAccess.h"
#include "scene/hud/HudButton.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVDelayNotification.h"

namespace Zelvan {

namespace {
enum NewsType { fight = 14, otherFight = 29, flowers = 49, ninetyNineFlowers = 50 };
constexpr int flowerCount = 10, petalCount = 70, rainOrder = 10000;

ZVUIBase* pictureOf(int type) {
    if (type == fight || type == otherFight) return picture("ui_letter_notification", "单剑.png");
    if (type == flowers || type == ninetyNineFlowers) return picture("ui_letter_notification", "花.png");
    return picture("ui_letter_notification", "信封.png");
}

float upTo(float most) {
    return float(random01()) * most;
}

// From up to two screens above the top edge to below the bottom one.
void letFall(ZVUIBase* flower, Node* parent) {
    const Size window = Director::getWindowSize();
    const float x = upTo(window.width), y = window.height + upTo(2 * window.height), seconds = 4 + upTo(3);
    place(flower, center, x, y, parent, rainOrder)->setScale(0.5f);
    flower->run(MoveTo::create(seconds, {x, -flower->getHeight()}));
    after(flower, seconds, [flower] { flower->removeFromParent(); });
}
}  // namespace

ZVButtonIcon::ZVButtonIcon(Dictionary* news) : type_(numOf(news, "type")), message_(textOf(news, "message")) {
    auto* frame = hudButton(ZVButton::object(), this);
    frame->setFrame("ui_letter_notification", "按钮底.png", "按钮底按下.png");
    place(pictureOf(type_), center, frame->getWidth() / 2, frame->getHeight() / 2, frame);
    addChild(frame);
}

ZVButtonIcon* ZVButtonIcon::object(Dictionary* news) {
    return autoreleased(new ZVButtonIcon(news));
}

std::string ZVButtonIcon::pre_parse_message(const std::string& text) {
    return colourMarkup(ZVRegex::regexStringReplace("\\n|\\r", text, ""),
                        {{"<([^&]+)&(.)>", "$2"}, {"&lt;([^&]+)&amp;(.)&gt;", "$2"}, {"\\{([^,]+),(.)\\}", "$2"}});
}

void ZVButtonIcon::onTouchShowInfo() {
    if (type_ == ninetyNineFlowers) show_99_flower_effect();
    showNotice(pre_parse_message(message_));
    if (auto* area = dynamic_cast<ZVDelayNotification*>(getParent())) area->dismiss(message_);
}

void ZVButtonIcon::show_99_flower_effect() {
    UILayer_Main* hud = currentHud();
    if (!hud) return;
    for (int i = 0; i < petalCount; ++i) {
        if (i < flowerCount) letFall(picture("ui_flower", "鲜花_99_花.png"), hud);
        ZVUIBase* petal = picture("ui_flower", "鲜花_99_花瓣1.png");
        petal->setRotation(upTo(360));
        letFall(petal, hud);
    }
}

}  // namespace Zelvan
