/*
 * Takes a dying delegate out of the dispatcher's registrations and claims.
 */
#include "engine/TouchDelegate.h"

#include "engine/TouchDispatcher.h"

namespace engine {

TouchDelegate::~TouchDelegate() {
    TouchDispatcher::forget(this);
}

}  // namespace engine
