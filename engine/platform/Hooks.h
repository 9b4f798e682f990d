// What the game fills in at its start. The defaults are harmless.
#pragma once

#include <functional>

namespace engine {

class Application;
class AutoreleasePool;
class FileFallback;
class Scene;

namespace hooks {
// The calling thread's own pool, or null. A plain function: threads still ask it while the process ends.
extern AutoreleasePool* (*threadPool)();
extern FileFallback* files;  // null: none
extern Application* application;
extern std::function<bool(Scene* scene, int kind)> sceneHasKind;
extern std::function<void(int status)> exitProcess;  // tests replace it
extern std::function<void()> tellNoRoom;             // something could not be saved; any thread
}  // namespace hooks

}  // namespace engine
