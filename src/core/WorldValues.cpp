// The readers of the world's store. Apart from the others, which need no world.
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/objects/Array.h"

#include <algorithm>

namespace Zelvan {

Object* worldValue(const char* key) {
    return world()->get(key);
}
std::string worldText(const char* key) {
    return textOf(worldValue(key));
}
bool worldBool(const char* key, bool missing) {
    Object* value = worldValue(key);
    return value ? boolOf(value) : missing;
}
Dictionary* worldDict(const char* key) {
    return dictOf(worldValue(key));
}

bool isFunctionOpen(int id) {
    const Array* ids = arrayOf(worldValue(key::mod_player_function_list));
    return ids && std::any_of(ids->begin(), ids->end(), [id](Object* one) { return numOf(one) == id; });
}

}  // namespace Zelvan
