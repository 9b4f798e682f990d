#include "engine/platform/Application.h"

#include "engine/platform/Hooks.h"

namespace engine {

namespace {
bool hasLaunched = false;
int platform = 3;
float scaleFactor = 1;
}  // namespace

Application::Application() {
    hooks::application = this;
    hasLaunched = false;
}

Application::~Application() {
    if (hooks::application == this) hooks::application = nullptr;
}

bool Application::run() {
    if (!hooks::application) return false;
    if (hasLaunched) return true;
    hasLaunched = true;
    return hooks::application->launched();
}

int targetPlatform() {
    return platform;
}
float contentScaleFactor() {
    return scaleFactor;
}
void setTargetPlatformForTests(int value) {
    platform = value;
}
void setContentScaleFactorForTests(float factor) {
    scaleFactor = factor;
}

}  // namespace engine
