/*
 * Reads the bytes as physics shapes and lets bodies made of them collide.
 */
#include "FileFuzz.h"
#include "engine/physics/PhysicsShapes.h"

#include <box2d/box2d.h>

// What was read must also survive falling on itself.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    return readAsFile(data, size, [](const char* name) {
        engine::PhysicsShapes shapes;
        if (!shapes.addShapesWithFile(name)) return;
        b2World world({0, -6});
        // One fixed and two falling bodies all start at the origin, so their shapes overlap from
        // the first step.
        for (const b2BodyType type : {b2_staticBody, b2_dynamicBody, b2_dynamicBody}) {
            b2BodyDef body;
            body.type = type;
            shapes.addFixturesToBody(world.CreateBody(&body), "a");
        }
        for (int i = 0; i < 3; ++i) world.Step(1 / 15.0f, 8, 1);
    });
}
