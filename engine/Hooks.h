// What the game fills in at its start. The defaults are harmless.
#pragma once

namespace engine {

class Application;
class AutoreleasePool;
class FileFallback;
class Scene;

namespace hooks {
extern AutoreleasePool* (*threadPool)();  // the calling thread's own pool, or null
extern FileFallback* files;               // null: none
extern bool (*sceneHasKind)(Scene* scene, int kind);
extern Application* application;
extern void (*exitProcess)(int status);  // tests replace it
}  // namespace hooks

}  // namespace engine
