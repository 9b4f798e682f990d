#include "engine/actions/changes/FadeOut.h"

namespace engine {

void FadeOut::startWithTarget(Node* node) {
    // This reads the present opacity into from_, so 255 must be set after it.
    FadeTo::startWithTarget(node);
    from_ = 255;
}

}  // namespace engine
