// The figures of a scene, the lower in front: players with their id as tag, NPCs, portals and monsters with -10 x
// theirs. It turns touches into walks of the player's figure, tells the server of them, and does on arrival what the
// walk was for.
#pragma once

#include "engine/nodes/Layer.h"
#include "scene/walking/AfterMove.h"
#include "scene/walking/WalkPath.h"

#include <set>

namespace engine {
class Sprite;
}

namespace Zelvan {

class ZVRoleSprite;
class ZVSpriteTouch;

class ZVRoleLayer : public Layer {
public:
    static constexpr int tagInParallax = 50, zInParallax = 50;

    ZVRoleLayer();
    ~ZVRoleLayer() override;
    static ZVRoleLayer* create();

    // Answers the figure that has this tag now: one that was there before stays.
    ZVRoleSprite* setRole(int tag, ZVRoleSprite* role, const Point& at);
    void removeRole(int tag);
    void removeAllRoleWithMainRole(bool mainRoleToo);  // the players
    const std::set<int>& getAllPlayers() const { return players_; }
    static int calcZOrderByPoint(const Point& at);

    // To a point of the window, y down, as far as the ground is free. `hold`: the finger is still down, and no arrow
    // marks the goal. False without a figure of the player.
    bool moveMainRole(const Point& inView, bool hold);
    void moveMainRole(const WalkPath& path, const AFTER_MOVE_DATA& errand, bool hold);
    virtual void moveRole(ZVRoleSprite* role, const WalkPath& path, const AFTER_MOVE_DATA& errand = {});
    void afterMoveFunc(Object* figure);
    void cleanTargetArrow();

    bool getIgnoreTouchEvent() const { return ignoresGround_; }
    void setIgnoreTouchEvent(bool ignore) { ignoresGround_ = ignore; }
    float getBarrierX() const { return barrierX_; }  // no touch leads beyond this x of the window; 0: none
    void setBarrierX(float x) { barrierX_ = x; }

    // From the figures.
    bool touchFuncBegan(Touch* touch, ZVSpriteTouch* figure);
    bool touchFuncEnded(Touch* touch, ZVSpriteTouch* figure);

    void onEnterTransitionDidFinish() override;
    bool touchBegan(Touch* touch) override;
    void touchMoved(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override;

private:
    bool takesGroundTouches() const { return isVisible() && !ignoresGround_; }
    void touchPress(float);
    void arrangeNames(float seconds);
    bool hidesErrand(const ZVSpriteTouch& figure, const Point& at) const;

    Sprite* const arrow_;
    Ref<Action> arrowAction_;
    std::set<int> players_;
    Point touchPoint_;
    float barrierX_ = 0;
    bool ignoresGround_ = false;
};

}  // namespace Zelvan
