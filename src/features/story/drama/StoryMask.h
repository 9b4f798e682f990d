// A story's black screen with a line on it: "three days later". It fades in by itself.
#pragma once

#include "core/Names.h"
#include "engine/nodes/ColorLayer.h"

#include <string>

namespace engine {
class Label;
}

namespace Zelvan {

class StoryMask : public ColorLayer {
public:
    explicit StoryMask(const std::string& caption);

    void hideMaskLayer();  // fades, and leaves its parent

private:
    Label* caption_;  // child
    bool isLeaving_ = false;
};

}  // namespace Zelvan
