#include "scene/hud/ZVDelayNotification.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "core/Screen.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/Director.h"
#include "engine/objects/Array.h"
#include "scene/hud/ZVButtonIcon.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int mostIcons = 3;
constexpr float slideSeconds = 0.35f, fadeSeconds = 0.5f;

// A copy, free to be changed.
Array* waitingNews() {
    const Array* news = arrayOf(worldValue(key::delayNotification));
    return news ? autoreleased(news->copy()) : Array::create();
}

std::optional<int> indexOfMessage(const Array* news, const std::string& message) {
    for (int i = 0; i < news->count(); ++i)
        if (textOf(news->at(i), "message") == message) return i;
    return {};
}
}  // namespace

ZVDelayNotification::ZVDelayNotification() {
    ZVDelayNotification::config();
    setPosition(Director::getWindowSize().width / 2, getFloatConfig("icon_y") * uiScale());  // above the chat
    scalePanel(this);
    showInfo();
}

ZVDelayNotification* ZVDelayNotification::object() {
    return autoreleased(new ZVDelayNotification);
}

void ZVDelayNotification::config() {
    ZVUIBase::config();
    setConstants({{"icon_y", 86}, {"icon_delta", 100}});
}

void ZVDelayNotification::showInfo(std::optional<int> firstSliding) {
    removeAllChildren();
    const Array* news = waitingNews();
    const int shown = std::min<int>(news->count(), mostIcons);
    const float step = getFloatConfig("icon_delta"), left = -float(shown - 1) * step / 2;
    for (int i = 0; i < shown; ++i) {
        auto* icon = ZVButtonIcon::object(dictOf(news->at(i)));
        place(icon, center, left + float(i) * step, getFloatConfig("icon_y"), this)->setVisible(iconsVisible_);
        if (firstSliding && i >= *firstSliding) slideIn(icon, i == shown - 1);
    }
}

// From the place to its right.
void ZVDelayNotification::slideIn(ZVUIBase* icon, bool isNew) {
    icon->run(MoveTo::create(slideSeconds, icon->getPosition()));
    icon->setX(icon->getX() + getFloatConfig("icon_delta"));
    if (isNew) icon->run(FadeIn::create(fadeSeconds));
}

void ZVDelayNotification::show_icon(bool visible) {
    iconsVisible_ = visible;
    for (Node* icon : getChildren()) icon->setVisible(visible);
}

void ZVDelayNotification::dismiss(const std::string& message) {
    Array* news = waitingNews();
    const std::optional<int> index = indexOfMessage(news, message);
    if (index) news->removeAt(*index);
    world()->set(news, key::delayNotification);
    showInfo(news->count() < mostIcons ? std::nullopt : index);
}

void ZVDelayNotification::asyncProcessData(Array*, int tag) {
    if (tag == newsReply) showInfo();
}

}  // namespace Zelvan
