// The readers of the world's store. Apart from the others, which need no world.
#include "core/Values.h"
#include "core/ZVWorld.h"

namespace Zelvan {

Object* worldValue(const char* key) { return ZVWorld::_instance()->get(key); }
std::string worldText(const char* key) { return textOf(worldValue(key)); }
bool worldBool(const char* key, bool missing) {
    Object* value = worldValue(key);
    return value ? boolOf(value) : missing;
}
Dictionary* worldDict(const char* key) { return dictOf(worldValue(key)); }

}  // namespace Zelvan
