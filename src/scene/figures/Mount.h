// What a figure rides. Its action file has "stand" and "walk", and each names what the rider does meanwhile.
#pragma once

#include "scene/figures/STAction.h"

#include <string>

namespace engine {
class Node;
}

namespace Zelvan {

class ZVUIBase;

class Mount {
public:
    int id() const { return id_; }
    const std::string& file() const { return file_; }
    bool isRidden() const { return id_ != 0 && node_; }
    float timeRatio() const;  // of a ride to the same way on foot
    Animation* trail() const { return trail_.get(); }

    // Another mount, in two steps, since a transformation ends between them. False: there is no second step.
    bool choose(int id);
    void bringTo(Node* rider, float scale);

    // `isRiderComplete`: no frames of his are on their way.
    void play(STAction* action, bool isRiderComplete);
    // The rider's own action while he stands or walks: `riding` for the usual seat, else what the mount names.
    std::string riderAction(const std::string& onFoot, const std::string& riding) const;
    void turn(bool right);
    void align(bool facesRight, Node* shadow);

private:
    void leave();

    int id_ = 0;
    std::string file_;
    ZVUIBase* node_ = nullptr;  // child of the rider
    Ref<STAction> action_;
    Ref<Animation> trail_;
};

}  // namespace Zelvan
