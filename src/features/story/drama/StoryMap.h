// The map under a story: the scene's own, or one that the script names. It carries the story's layer, and leaves the
// scene as it found it.
#pragma once

#include "engine/geometry/Rect.h"
#include "features/story/drama/StoryView.h"

namespace engine {
class Dictionary;
class Node;
class ParallaxNode;
}  // namespace engine

namespace Zelvan {

class ZVScene;

class StoryMap {
public:
    // The scene must have a map. A fixed map is neither scaled nor moved.
    StoryMap(ZVScene& scene, Node& layer, bool isFixed);

    // Both take the script's "map" or an event: "background", none for the scene's own, and "x".
    void changeMap(Dictionary* map);
    void moveMap(Dictionary* map, bool animated);
    void restore();  // the layer is on no map afterwards

    const StoryView& view() const { return view_; }

private:
    void leaveMap();
    ParallaxNode* build(Dictionary* map);
    void set_scene_drama_scale();
    void set_scene_normal_scale();
    float shrinking() const;
    Point margin() const;

    ZVScene& scene_;
    Node& layer_;
    ParallaxNode* const own_;  // children of the scene
    ParallaxNode* shown_ = nullptr;
    const bool isFixed_;
    const Rect savedBackgroundRect_, savedMainLayerRect_;
    const float savedScaleDefault_;
    const Point savedParallaxPosition_;
    StoryView view_;
};

}  // namespace Zelvan
