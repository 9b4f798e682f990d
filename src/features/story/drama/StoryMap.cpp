/*
 * Lays the story's layer on a map, fits that map to the view and pans it like a camera. changeMap
 * leaves the old map, chooses or builds the next, measures it, scales it, attaches the layer and
 * pans, and each step needs the one before. The constructor saves the scene's values; leaveMap
 * puts back the scale and the rects, restore also the position. The scene's own map is scaled
 * back, while a built one is just removed.
 */
#include "features/story/drama/StoryMap.h"

#include "core/Values.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/ParallaxNode.h"
#include "scene/ZVScene.h"
#include "scene/places/SceneFile.h"
#include "scene/places/SceneOrder.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int layerOrder = 101;  // above the foreground
constexpr float panSeconds = 1;

void rescale(ParallaxNode& map, float factor, const Point& shift) {
    for (ParallaxNode::Entry& entry : map.entries()) {
        entry.offset = entry.offset + shift;
        entry.child->setScale(entry.child->getScale() * factor);
    }
    map.placeAnew();
}
}  // namespace

// savedParallaxPosition_ reads own_, so own_ must stay declared before it.
StoryMap::StoryMap(ZVScene& scene, Node& layer, bool isFixed)
    : scene_(scene),
      layer_(layer),
      own_(scene.getParallax()),
      isFixed_(isFixed),
      savedBackgroundRect_(scene.getBackgroundRect()),
      savedMainLayerRect_(scene.getMainLayerRect()),
      savedScaleDefault_(scene.getScaleDefault()),
      savedParallaxPosition_(own_->getPosition()) {}

void StoryMap::changeMap(Dictionary* map) {
    leaveMap();
    shown_ = listOf(memberOf(map, "background")).empty() ? own_ : build(map);
    own_->setVisible(shown_ == own_);
    // Read after build, which may have changed the main layer's rect.
    view_ = StoryView::calc_qnt_size(Director::getWindowSize(), scene_.getMainLayerRect().size);
    set_scene_drama_scale();
    // Attached after the scaling, since rescale would change the layer along with the map's
    // pictures; so it is given the margin here. leaveMap takes it off before scaling back for the
    // same reason.
    shown_->addChild(&layer_, layerOrder, {1, 0}, margin());
    moveMap(map, false);
}

ParallaxNode* StoryMap::build(Dictionary* map) {
    const std::vector<Object*> groups = listOf(memberOf(map, "background"));
    ParallaxNode* built = ParallaxNode::create();
    scene_.addChild(built, layer::map);
    for (const auto& [group, tag] : {std::pair(1, mainLayer), std::pair(2, nearLayer), std::pair(0, farLayer)})
        scene_.spliceImgs(built, dictOf(itemAt(groups, group)), tag);
    return built;
}

// Without clean-up: the layer's clock and its actors go on on the next map.
void StoryMap::leaveMap() {
    if (!shown_) return;
    layer_.removeFromParent(false);
    if (shown_ == own_)
        set_scene_normal_scale();
    else
        shown_->removeFromParent();
    shown_ = nullptr;
    scene_.setScaleDefault(savedScaleDefault_);
    scene_.setBackgroundRect(savedBackgroundRect_);
    scene_.setMainLayerRect(savedMainLayerRect_);
}

void StoryMap::moveMap(Dictionary* map, bool animated) {
    if (isFixed_ || !map) return;
    const Point camera(view_.cameraAt(numOf<float>(map, "x")), 0);
    // A pan still under way would pull the map towards its old goal.
    shown_->stopAllActions();
    if (animated)
        shown_->run(MoveTo::create(panSeconds, camera));
    else
        shown_->setPosition(camera);
}

void StoryMap::restore() {
    leaveMap();
    if (!isFixed_) own_->stopAllActions();  // a pan that is still under way
    own_->setPosition(savedParallaxPosition_);
    own_->setVisible(true);
}

void StoryMap::set_scene_drama_scale() {
    rescale(*shown_, shrinking(), margin());
}

// view_ must still be the one the map was scaled with: a factor of 0.8 is undone by 1.25, and the
// margin is taken off again.
void StoryMap::set_scene_normal_scale() {
    rescale(*shown_, 1 / shrinking(), margin() * -1);
}

float StoryMap::shrinking() const {
    return isFixed_ ? 1 : view_.map.height / view_.window.height;
}

// Half of what the map leaves free: a map 800 high in a window of 1000 gives 100 below and 100
// above.
Point StoryMap::margin() const {
    return {0, view_.window.height * (1 - shrinking()) / 2};
}

}  // namespace Zelvan
