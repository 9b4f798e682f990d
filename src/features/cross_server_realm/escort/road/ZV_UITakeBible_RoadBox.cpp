#include "features/cross_server_realm/escort/road/ZV_UITakeBible_RoadBox.h"

#include "UI/Build.h"
#include "core/Screen.h"
#include "engine/input/Touch.h"
#include "engine/nodes/Director.h"
#include "features/cross_server_realm/escort/road/EscortFigure.h"
#include "features/cross_server_realm/escort/road/KingFigure.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int behindFigures = -2;
constexpr float seamOverlap = 0.5f;
}  // namespace

ZV_UITakeBible_RoadBox::ZV_UITakeBible_RoadBox(std::function<void(int)> dragged) : dragged_(std::move(dragged)) {
    config();
    setEnableTouch(true);
    setSwallowsTouches(false);  // on a crowded road most drags begin on a figure
    initControls();
}

void ZV_UITakeBible_RoadBox::initControls() {
    const float scale = uiScale();
    const Size left = addScenery("ui_takebible_bg.et", "护送取经背景0.png", 0);
    const Size right = addScenery("ui_takebible_bg1.et", "护送取经背景1.png", (left.width - seamOverlap) * scale);
    setContentSize({left.width + (right.width - seamOverlap) * scale, std::max(left.height, right.height)});
    setTouchArea({{}, {getContentSize().width, Director::getWindowSize().height}});  // as high as it is drawn
    setScale(1 / scale);
}

Size ZV_UITakeBible_RoadBox::addScenery(const char* sheet, const char* frame, float x) {
    ZVUIBase* scenery = place(picture(sheet, frame), bottomLeft, x, 0, this, behindFigures);
    const Size size = scenery->getContentSize(), window = Director::getWindowSize();
    if (size.width == 0 || size.height == 0) return size;
    scenery->setScaleY(window.height / size.height);
    scenery->setScaleX(std::max(window.width / size.width, scenery->getScaleY()));
    return size;
}

std::vector<EscortFigure*> ZV_UITakeBible_RoadBox::escorts() const {
    std::vector<EscortFigure*> found;
    for (Node* child : getChildren())
        if (auto* figure = dynamic_cast<EscortFigure*>(child)) found.push_back(figure);
    return found;
}

EscortFigure* ZV_UITakeBible_RoadBox::escortOf(int tag) const {
    return dynamic_cast<EscortFigure*>(childByTag(tag));
}

KingFigure* ZV_UITakeBible_RoadBox::kingOf(int id) const {
    if (id <= 0) return nullptr;
    if (auto* king = dynamic_cast<KingFigure*>(childByTag(-id))) return king;
    for (Node* child : getChildren())
        if (auto* king = dynamic_cast<KingFigure*>(child); king && king->getPreyPlayerId() == id) return king;
    return nullptr;
}

void ZV_UITakeBible_RoadBox::removeFigures() {
    for (Node* child : getChildren())
        if (dynamic_cast<ZVButton*>(child)) child->removeFromParent();
}

void ZV_UITakeBible_RoadBox::touchMoved(Touch* touch) {
    // The finger and the road's width are measured on the screen, its position in the panel.
    const float scale = uiScale(), width = getContentSize().width;
    const float rightmost = getAnchorPoint().x * width / scale;
    const float leftmost = (Director::getWindowSize().width - (1 - getAnchorPoint().x) * width) / scale;
    const float step = (touch->location().x - touch->previousLocation().x) / scale;
    const float x = std::max(std::min(getX() + step, rightmost), leftmost);
    setX(x);
    dragged_((x != leftmost ? hiddenRight : 0) | (x != rightmost ? hiddenLeft : 0));
}

}  // namespace Zelvan
