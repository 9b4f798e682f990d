// A block of a contest's rules or awards: a title over its lines.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"

#include <vector>

namespace Zelvan {

class ZV_UITextSprite;

struct RuleBlock {
    const char* title;
    std::vector<const char*> lines;  // all with their own line breaks

    ZV_UITextSprite* drawn(float width, const Color3& titleColour, const Color3& colour) const;
};

}  // namespace Zelvan
