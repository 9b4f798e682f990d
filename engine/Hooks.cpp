/*
 * Gives each function hook a default that can be called before the game has set anything; the two
 * object hooks start as null.
 */
#include "engine/Hooks.h"

#include <cstdlib>

namespace engine::hooks {

AutoreleasePool* (*threadPool)() = []() -> AutoreleasePool* { return nullptr; };
FileFallback* files = nullptr;
bool (*sceneHasKind)(Scene* scene, int kind) = [](Scene*, int) { return false; };
Application* application = nullptr;
void (*exitProcess)(int status) = [](int status) { std::exit(status); };

}  // namespace engine::hooks
