#include "engine/FadeIn.h"

#include "engine/ColorNode.h"
#include "engine/Node.h"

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
