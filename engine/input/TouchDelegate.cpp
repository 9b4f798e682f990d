/*
 * Unregisters a dying delegate and clears it from the claimants of listed fingers.
 */
#include "engine/input/TouchDelegate.h"

#include "engine/input/TouchDispatcher.h"

namespace engine {

TouchDelegate::~TouchDelegate() {
    TouchDispatcher::forget(this);
}

}  // namespace engine
