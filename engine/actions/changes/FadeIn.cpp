#include "engine/actions/changes/FadeIn.h"

#include "engine/nodes/ColorNode.h"
#include "engine/nodes/Node.h"

namespace engine {

// Else the node would flash up until its first step.
void FadeIn::prepare(Node* node) {
    if (auto* faded = dynamic_cast<ColorNode*>(node)) faded->setOpacity(0);
}

void FadeIn::startWithTarget(Node* node) {
    FadeTo::startWithTarget(node);
    from_ = 0;
}

}  // namespace engine
