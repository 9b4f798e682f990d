/*
 * Sets what holds until the game fills in its own: questions get null or false, notices do
 * nothing, and exitProcess already leads to endProcess.
 */
#include "engine/platform/Hooks.h"

#include "engine/platform/ProcessEnd.h"

namespace engine::hooks {

AutoreleasePool* (*threadPool)() = []() -> AutoreleasePool* { return nullptr; };
FileFallback* files = nullptr;
std::function<bool(Scene* scene, int kind)> sceneHasKind = [](Scene*, int) { return false; };
Application* application = nullptr;
std::function<void(int status)> exitProcess = endProcess;
std::function<void()> tellNoRoom = [] {};

}  // namespace engine::hooks
