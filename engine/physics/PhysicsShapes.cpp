/*
 * Reads polygons from a property list, checks them and keeps them ready as Box2D shapes under
 * their names. Loading does all the checking, so adding fixtures to a body only copies what was
 * kept. A faulty polygon costs only itself: the rest of its shape stays.
 */
#include "engine/physics/PhysicsShapes.h"

#include "engine/files/Files.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "engine/platform/Log.h"
#include "engine/text/Numbers.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
// Box2D aborts the process over a polygon or a mass that its floats can't tell from nothing.
constexpr float farthestCorner = 4096 / PhysicsShapes::pixelsPerMetre;
// Half a pixel, 1/64 of a metre.
constexpr float thinnest = 0.5f / PhysicsShapes::pixelsPerMetre;
constexpr float mostReach = 50;  // a moving piece's distance from the origin, in widths of its own
constexpr float lowestDensity = 0.001f, highestDensity = 1000, highestFriction = 100;

using Corners = std::vector<b2Vec2>;

// Null in, null out, also for an object that is no dictionary. So lookups can be chained without
// checks between them.
Object* memberOf(Object* object, const char* key) {
    const Dictionary* members = object ? object->dictionaryValue() : nullptr;
    return members ? members->get(key) : nullptr;
}

std::vector<Object*> itemsOf(Object* object) {
    std::vector<Object*> items;
    if (const Array* array = object ? object->arrayValue() : nullptr)
        for (Object* item : *array) items.push_back(item);
    return items;
}

// A missing, negative or NaN value fails the comparison and becomes 0; infinity becomes the
// highest.
float amountOf(Object* fixture, const char* key, float highest) {
    Object* value = memberOf(fixture, key);
    const double amount = value ? value->realValue() : 0;
    return amount > 0 ? float(std::min<double>(amount, highest)) : 0;
}

// In metres; none when one of them is no place.
Corners cornersOf(Object* polygon) {
    Corners corners;
    for (Object* text : itemsOf(polygon)) {
        float xy[2];
        // An empty answer has too few corners for isSound(), so one unreadable corner drops the
        // whole polygon. "64,32" becomes (2, 1).
        if (readNumbers(text->textValue(), xy, 2) != 2) return {};
        corners.emplace_back(xy[0] / PhysicsShapes::pixelsPerMetre, xy[1] / PhysicsShapes::pixelsPerMetre);
        // Written as a negation so that NaN is refused too.
        if (!(corners.back().Length() <= farthestCorner)) return {};
    }
    return corners;
}

// Every corner lies well to the left of every side that it is no end of.
bool isSound(const Corners& corners, bool hasMass) {
    const std::size_t count = corners.size();
    if (count < 3 || count > b2_maxPolygonVertices) return false;
    for (std::size_t from = 0; from < count; ++from) {
        b2Vec2 along = corners[(from + 1) % count] - corners[from];
        // Normalize() returns the old length, so two equal corners end here. Afterwards the cross
        // product with this unit vector is a distance in metres.
        if (along.Normalize() < thinnest) return false;
        float width = 0;
        // 0 and 1 are the ends of the side itself.
        for (std::size_t i = 2; i < count; ++i) {
            const float distance = b2Cross(along, corners[(from + i) % count] - corners[from]);
            // Clockwise or concave corners give a negative distance.
            if (distance < thinnest) return false;
            width = std::max(width, distance);
        }
        // Box2D gets the inertia about the centre by subtracting mass times squared distance from
        // that about the origin. Far out, a small piece's share is lost in rounding. A piece 1 m
        // wide may reach 50 m.
        if (hasMass && corners[from].Length() > mostReach * width) return false;
    }
    return true;
}
}  // namespace

// The fixture's shape pointer stays null here: pieces are copied and moved within vectors, so a
// pointer to their own polygon would go stale.
struct PhysicsShapes::Piece {
    b2FixtureDef fixture;
    b2PolygonShape polygon;
};

// Defined here, where Piece is complete, as the map's vectors need its size and destructor.
PhysicsShapes::PhysicsShapes() = default;
PhysicsShapes::~PhysicsShapes() = default;

bool PhysicsShapes::addShapesWithFile(const std::string& plist) {
    const Dictionary* shapes = Files::plist(plist);
    if (!shapes) return false;
    for (const std::string& name : shapes->keys()) shapes_[name] = piecesOf(shapes->get(name), name);
    return true;
}

std::vector<PhysicsShapes::Piece> PhysicsShapes::piecesOf(Object* shape, const std::string& name) {
    std::vector<Piece> pieces;
    for (Object* fixture : itemsOf(memberOf(shape, "fixtures"))) {
        Piece piece;
        const float density = amountOf(fixture, "density", highestDensity);
        // Too light counts as massless, which also spares its polygons the reach check.
        piece.fixture.density = density < lowestDensity ? 0 : density;
        piece.fixture.friction = amountOf(fixture, "friction", highestFriction);
        piece.fixture.restitution = amountOf(fixture, "restitution", 1);
        for (Object* polygon : itemsOf(memberOf(fixture, "polygons"))) {
            const Corners corners = cornersOf(polygon);
            if (!isSound(corners, piece.fixture.density > 0)) {
                log("Shape %s: a polygon is left out", name.c_str());
                continue;
            }
            piece.polygon.Set(corners.data(), int(corners.size()));
            pieces.push_back(piece);
        }
    }
    return pieces;
}

void PhysicsShapes::addFixturesToBody(b2Body* body, const std::string& name) const {
    const auto shape = shapes_.find(name);
    if (!body || shape == shapes_.end()) return;
    for (const Piece& piece : shape->second) {
        // A copy, as the kept piece is const. CreateFixture() clones the shape, so the pointer has
        // to last only for the call.
        b2FixtureDef fixture = piece.fixture;
        fixture.shape = &piece.polygon;
        body->CreateFixture(&fixture);
    }
}

}  // namespace engine
