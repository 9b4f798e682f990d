/*
 * Sets the target visible on update, whatever the time.
 */
#include "engine/actions/changes/Show.h"

#include "engine/nodes/Node.h"

namespace engine {

void Show::update(float) {
    if (target_) target_->setVisible(true);
}

}  // namespace engine
