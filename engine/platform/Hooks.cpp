#include "engine/platform/Hooks.h"

#include <cstdlib>

namespace engine::hooks {

AutoreleasePool* (*threadPool)() = []() -> AutoreleasePool* { return nullptr; };
FileFallback* files = nullptr;
std::function<bool(Scene* scene, int kind)> sceneHasKind = [](Scene*, int) { return false; };
Application* application = nullptr;
std::function<void(int status)> exitProcess = [](int status) { std::exit(status); };

}  // namespace engine::hooks
