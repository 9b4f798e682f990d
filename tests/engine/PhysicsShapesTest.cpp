/*
 * Each case is written as a property list in memory, loaded, and given to a Box2D body, whose mass
 * shows whether the polygon was accepted. Unsound polygons are left out one by one, without
 * failing the whole file.
 */
#include "engine/physics/PhysicsShapes.h"

#include "tests/support/MemoryFiles.h"

#include <box2d/box2d.h>
#include <gtest/gtest.h>

namespace engine {

TEST(PhysicsShapes, GiveABodyTheirSoundPolygonsInMetres) {
    const struct {
        const char* name;
        std::vector<std::string> corners;
        float mass;  // 0: left out
    } cases[] = {
        {"one metre by two", {"0,0", "32,0", "32,64", "0,64"}, 6},
        {"clockwise", {"0,0", "0,64", "32,0"}, 0},
        {"dented", {"0,0", "64,0", "16,16", "0,64"}, 0},
        {"a line", {"0,0", "32,0", "64,0"}, 0},
        {"a point", {"5,5", "5,5", "5,5"}, 0},
        {"nine corners", {"40,0", "31,26", "7,39", "-20,35", "-38,14", "-38,-14", "-20,-35", "7,-39", "31,-26"}, 0},
        {"a speck far away", {"2000,2000", "2001,2000", "2000,2001"}, 0},
        {"no number", {"0,0", "32,0", "x"}, 0},
    };
    for (const auto& [name, corners, mass] : cases) {
        std::string polygon;
        for (const std::string& corner : corners) polygon += "<string>" + corner + "</string>";
        const MemoryFiles files{{"shapes.plist",
                                 "<plist><dict><key>a</key><dict><key>fixtures</key><array><dict>"
                                 "<key>density</key><real>3</real><key>polygons</key><array><array>" +
                                     polygon + "</array></array></dict></array></dict></dict></plist>"}};
        PhysicsShapes shapes;
        EXPECT_FALSE(shapes.addShapesWithFile("missing.plist"));
        EXPECT_TRUE(shapes.addShapesWithFile("shapes.plist"));

        b2World world({0, 0});
        b2BodyDef moving;
        // Box2D gives mass to dynamic bodies only.
        moving.type = b2_dynamicBody;
        b2Body* body = world.CreateBody(&moving);
        // An unknown name adds nothing, otherwise the mass below would be wrong.
        shapes.addFixturesToBody(body, "unknown");
        shapes.addFixturesToBody(body, "a");
        // A body without fixtures counts as 0 here, whatever mass Box2D reports for it.
        EXPECT_FLOAT_EQ(body->GetFixtureList() ? body->GetMass() : 0, mass) << name;
    }
}

}  // namespace engine
