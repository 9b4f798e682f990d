/*
 * Reads the bytes as a particle system and, if there is one, runs it in a scene without a window.
 */
#include "FileFuzz.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/ParticleSystem.h"
#include "engine/nodes/Scene.h"
#include "engine/platform/View.h"

using namespace engine;

// Sound settings must also survive some frames.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    return readAsFile(data, size, [](const char* name) {
        ParticleSystem* system = ParticleSystem::fromFile(name);
        if (!system) return;
        View::open(View::none);
        Scene* scene = Scene::create();
        scene->addChild(system);
        Director::run(scene);
        // Three long frames, 0.6 seconds together, let particles be born and move.
        for (int i = 0; i < 3; ++i) Director::frame(0.2f);
        View::open(View::none);
    });
}
