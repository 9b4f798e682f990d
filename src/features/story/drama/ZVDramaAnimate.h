// An animation of a story: segments that play one after the other, once. One that loops stays until it is moved on.
//
// Its file has an entry for each: "plist" (the sheets), "duration" (seconds for one pass), "loop".
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

namespace engine {
class Action;
class Dictionary;
class Node;
}  // namespace engine

namespace Zelvan {

class ZVDramaAnimate : public Object {
public:
    ZVDramaAnimate();
    ~ZVDramaAnimate() override;
    static ZVDramaAnimate* object();
    ZVDramaAnimate* initWithPlist(const std::string& sign);

    bool playAction(Node* node);  // the next segment; false, and the node is hidden, when there is none

    virtual bool getPause() const { return animPaused_; }  // the story has waited at it
    virtual void setPause(bool paused) { animPaused_ = paused; }
    virtual Dictionary* getSwfData() const { return swfData_; }  // the event that started it; the script holds it
    virtual void setSwfData(Dictionary* event) { swfData_ = event; }

private:
    void addSegment(Dictionary* segment);
    Action* getAction();
    void playAction_block(Node* node) { playAction(node); }

    std::vector<Ref<Action>> actions_;
    std::size_t actionIndex_ = 0;
    Dictionary* swfData_ = nullptr;
    bool animPaused_ = false;
};

}  // namespace Zelvan
