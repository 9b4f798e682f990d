/*
 * Keeps the newest Application in the hook and launches it once; later calls of run() return true.
 */
#include "engine/platform/Application.h"

#include "engine/platform/Hooks.h"

namespace engine {

namespace {
bool hasLaunched = false;
constexpr int android = 3;
}  // namespace

Application::Application() {
    hooks::application = this;
    hasLaunched = false;
}

Application::~Application() {
    // An older application that dies late must not remove its successor.
    if (hooks::application == this) hooks::application = nullptr;
}

bool Application::run() {
    if (!hooks::application) return false;
    if (hasLaunched) return true;
    // Set first, so that a run() from within launched() doesn't launch again.
    hasLaunched = true;
    return hooks::application->launched();
}

int targetPlatform() {
    return android;
}

float contentScaleFactor() {
    return 1;
}

}  // namespace engine
