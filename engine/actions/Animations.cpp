/*
 * Keeps one map of animations by name, with a reference to each, so an entry lives until its name
 * is given to another.
 */
#include "engine/actions/Animations.h"

#include "engine/actions/Animation.h"

#include <unordered_map>

namespace engine {

namespace {
// Built at the first call, so it is ready even during static initialisation.
std::unordered_map<std::string, Ref<Animation>>& all() {
    static std::unordered_map<std::string, Ref<Animation>> animations;
    return animations;
}
}  // namespace

void Animations::add(Animation* animation, const std::string& name) {
    if (animation) all()[name] = animation;
}

Animation* Animations::get(const std::string& name) {
    const auto found = all().find(name);
    return found == all().end() ? nullptr : found->second.get();
}

}  // namespace engine
