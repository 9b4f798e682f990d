// One action of one figure as its action file describes it: standing, walking, a blow.
#pragma once

#include "core/Names.h"
#include "engine/actions/Animation.h"
#include "engine/objects/Dictionary.h"

#include <string>

namespace engine {
class Animate;
}

namespace Zelvan {

enum SPRITE_ROLE_STATE_ { roleStanding = 0, roleInBattle = 1, roleWalking = 2, roleResting = 3 };

class STAction : public Object {
public:
    static STAction* object();

    // Shared with all figures of the same file; null while the frames are missing.
    Animation* getAnimation() const { return animation_.get(); }
    void setAnimation(Animation* animation) { animation_ = animation; }
    float getDuration() const { return duration_; }  // of one cycle
    void setDuration(float seconds) { duration_ = seconds; }
    Dictionary* getParame() const { return metrics_.get(); }  // the "attrs", see FrameMetrics
    void setParame(Dictionary* metrics) { metrics_ = metrics; }
    int getFace() const { return face_; }  // the frames look to the left (0) or to the right (1)
    void setFace(int face) { face_ = face; }
    const std::string& getRoleAction() const { return riderAction_; }  // of a mount: what its rider does
    void setRoleAction(const std::string& action) { riderAction_ = action; }
    bool getCompleteAsyncAction() const { return isComplete_; }  // false: the frames are still to come
    void setCompleteAsyncAction(bool complete) { isComplete_ = complete; }
    SPRITE_ROLE_STATE_ getRoleState() const { return state_; }
    void setRoleState(SPRITE_ROLE_STATE_ state) { state_ = state; }
    float getRoleScale() const { return scale_; }
    void setRoleScale(float scale) { scale_ = scale; }

    // One cycle, ready to run; null without frames. `restore` puts the frame from before back at its end.
    Animate* cycle(bool restore) const;

    // Unused.
    bool getRepeat() const { return repeat_; }
    void setRepeat(bool repeat) { repeat_ = repeat; }

private:
    Ref<Animation> animation_;
    Ref<Dictionary> metrics_;
    std::string riderAction_;
    float duration_ = 0, scale_ = 1;
    int face_ = 0;
    SPRITE_ROLE_STATE_ state_ = roleStanding;
    bool repeat_ = false, isComplete_ = false;
};

}  // namespace Zelvan
