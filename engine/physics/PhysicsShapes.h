// The shapes of Box2D bodies, from property lists: a shape's name -> "fixtures", each with "density", "friction",
// "restitution" and "polygons". A polygon is convex, counter-clockwise, with 3 to 8 corners "x,y" in pixels from the
// body's origin; any other is logged and left out. Whoever uses this links engine_physics.
#pragma once

#include <map>
#include <string>
#include <vector>

class b2Body;

namespace engine {

class Object;

class PhysicsShapes {
public:
    static constexpr float pixelsPerMetre = 32;

    PhysicsShapes();
    ~PhysicsShapes();

    bool addShapesWithFile(const std::string& plist);  // false when it can't be read; a known name is replaced
    void addFixturesToBody(b2Body* body, const std::string& name) const;  // none for an unknown name

private:
    struct Piece;
    static std::vector<Piece> piecesOf(Object* shape, const std::string& name);

    std::map<std::string, std::vector<Piece>> shapes_;
};

}  // namespace engine
