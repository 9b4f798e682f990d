/*
 * Paints skies with mountains, grounds with rows of props, maps, guides, single buildings and
 * garden beds, and hands the painters out by name in scenery(). Most painters look up a Place, the
 * palette and props of one terrain, and pass it to helpers that work from back to front, so a
 * later call covers an earlier one. Randomness comes from Chance objects made from seed strings,
 * and an added or dropped draw shifts what the same object gives afterwards. Shapes that cross a
 * side are drawn again at the other side through goingRound, or built so that both ends meet,
 * which lets pictures join.
 */
#include "playground/art/paint/Scenery.h"

#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Props.h"

namespace {
// The palette and props of one terrain. The entries below fill it by position, so a field put in
// the middle would shift the values after it.
struct Place {
    // The sky runs from zenith down to haze, which also tints distant hills and ground. Props get
    // roofs if they are built and plants otherwise.
    Colour zenith, haze, hills, verge, soil, plants, roofs;
    // Neither list may be empty: standInRow takes a remainder by its size. Rows step through a
    // list in order and start again, so a prop listed more often stands more often.
    std::vector<Prop> behind, inFront;
    // isPaved chooses pave over strew, isDark adds stars and thins the clouds, and hasCeiling
    // replaces sun and stars with hanging peaks. An entry that stops early leaves the remaining
    // flags false.
    bool isPaved = false, isDark = false, hasCeiling = false;
};

// "town", "mountain" and "forest" are also the fallbacks that painters pass to placeOf, so these
// keys must stay.
const std::map<std::string, Place> places = {
    {"town",
     {0x2c64a4,
      0xc0c8b0,
      0x2c6474,
      0x507c3c,
      0x847a68,
      0x5a9c48,
      0x48687c,
      {tree, blossomTree, bamboo},
      {house, house, gate, house, pagoda, house},
      true}},
    {"forest",
     {0x2c7490,
      0xa8c8a4,
      0x245c50,
      0x3c7034,
      0x7c6c44,
      0x468c40,
      0x6c5c48,
      {tree, bamboo, pine},
      {tree, bamboo, rock, tree}}},
    {"mountain",
     {0x38609c, 0xdcbc98, 0x305470, 0x587444, 0x80745c, 0x3c7c54, 0x48687c, {pine, rock}, {pine, rock, pine, pagoda}}},
    {"cave",
     {0x0e101e,
      0x38486c,
      0x1c2238,
      0x30384c,
      0x585670,
      0x58b4dc,
      0x3c3c54,
      {rock},
      {crystal, rock},
      false,
      true,
      true}},
    {"desert",
     {0x4870a4, 0xe8b878, 0x8c5438, 0xa47c44, 0xa88450, 0xb89040, 0xa05c38, {rock}, {rock, tree, rock, gate}}},
    {"snow",
     {0x385c9c, 0xb8c8e0, 0x4c6c9c, 0xb4c4dc, 0x7c90b0, 0xb4d2d8, 0xc4d4e4, {pine}, {pine, rock, crystal, house}}},
    {"water",
     {0x286cac,
      0xb0d0cc,
      0x286884,
      0x348ca4,
      0x8c8464,
      0x58a860,
      0x387c84,
      {bamboo, rock},
      {blossomTree, rock, gate, tree}}},
    {"heaven",
     {0x4048a8,
      0xdcb4cc,
      0x5c5ca8,
      0xc0bce0,
      0x7880b0,
      0x7cc4b4,
      0xe0a838,
      {cloudBank, blossomTree},
      {gate, cloudBank, pagoda, house},
      true}},
    {"night",
     {0x0c1434,
      0x48548c,
      0x1c284c,
      0x284448,
      0x545870,
      0x2c5c58,
      0x2c3c5c,
      {pine, bamboo},
      {house, tree, gate, pagoda},
      true,
      true}},
    {"hell",
     {0x200a14,
      0xb8441c,
      0x38141c,
      0x3c2020,
      0x60403c,
      0xf06428,
      0x402430,
      {rock},
      {crystal, rock, gate},
      false,
      true}},
};

// Falls back when the picture names no known place. The fallback itself must be a key, or at()
// throws. The reference points into the map, so callers may keep it without a copy.
const Place& placeOf(const Picture& picture, const char* otherwise) {
    const Place* named = namedIn(places, picture);
    return named ? *named : places.at(otherwise);
}

// Columns of one size and place have the same mountains and verges.
std::string sharedSeed(const Picture& picture) {
    // Leaves out the picture's own seed, so pictures that differ in nothing but that still get the
    // same skyline.
    return std::to_string(picture.width) + (picture.words.empty() ? "" : picture.words[0]);
}

// "horizon=40": where the ground begins, in hundredths from the top.
double horizonOf(const Picture& picture, int otherwise) {
    // atoi gives 0 where there is no number, so "horizon=0" counts as not told. With a height of
    // 300, "horizon=40" puts the ground at 120.
    const int told = std::atoi(picture.setting("horizon").c_str());
    return picture.height * (told ? told : otherwise) / 100.0;
}

// Calls draw with the origin at the spot, once for each copy that shows. As that number varies,
// draw must not take from a shared Chance: the copies would differ and later draws would shift.
template <class Draw>
void goingRound(Brush& brush, Spot at, double reach, Draw draw) {
    for (const double x : {at.x - brush.width, at.x, at.x + brush.width}) {
        // With a width of 400, x = 380 and a reach of 50, the copies lie at -20, 380 and 780. The
        // first two are drawn and the third is skipped, as 780 - 50 is beyond 400.
        if (x + reach < 0 || x - reach > brush.width) continue;
        const Brush::Scope scope(brush);
        brush.move(x, at.y);
        draw();
    }
}

// The foot lies on y = 0 around the origin and the summit points to negative y. Chance comes by
// value, so drawing here leaves the caller's untouched.
void peak(Brush& brush, Chance chance, double half, double height, const Colour& top, const Colour& mist) {
    constexpr int steps = 40;
    const double phase = chance.between(0, 6), lean = chance.between(-0.25, 0.25);
    std::vector<Spot> edge;
    for (int i = 0; i <= steps; ++i) {
        // at runs from -1 to 1. rise is 0 at both feet, 1 in the middle and about 0.41 halfway,
        // which makes the flanks hollower than a plain cosine.
        const double at = 2.0 * i / steps - 1, rise = std::pow((1 + std::cos(at * pi)) / 2, 1.3);
        const double crags = 0.92 + 0.07 * std::sin(at * 11 + phase) + 0.025 * std::sin(at * 29 + phase * 2);
        // The lean is weighted by rise, so the summit moves by up to a quarter of half while the
        // feet stay put. The outline thus keeps within half, the reach paintPeaks gives to
        // goingRound.
        edge.push_back({(at + lean * rise) * half, -height * rise * crags});
    }
    brush.polygon(edge).fill(Paint::down(-height, 0, {top, top.mixed(mist, 0.35), mist}));
    // Takes the outline from the summit down the right flank, the side turned from the light.
    std::vector<Spot> shade(edge.begin() + steps / 2, edge.end());
    // Leads back from the foot to 5/7 of the height, from where the polygon closes to the summit.
    // The sideways play shrinks from 0.3 to 0.1 of half on the way up, so the ridge runs into the
    // summit.
    for (int i = 0; i < 6; ++i)
        shade.push_back({half * (lean * i / 6 + chance.between(0, 0.3 - i * 0.04)), -height * i / 7});
    brush.polygon(shade).fill(Paint::down(-height, 0, {top.darker(0.4).faded(0.35), top.faded(0)}));
}

// "sun=30": how far from the left it stands, in hundredths; beyond an end there is none.
double sunOf(const Picture& picture, double otherwise) {
    // Tests for emptiness and not for zero, so "sun=0" stands at the left side. otherwise is a
    // share of the width, not hundredths.
    const std::string told = picture.setting("sun");
    return picture.width * (told.empty() ? otherwise : std::atoi(told.c_str()) / 100.0);
}

// Layers the gradient, sun and stars, clouds and then three rows of mountains. The rows take their
// own seeds from the text, so draws made here don't change them.
void skyAbove(Brush& brush, const Place& place, const Picture& picture, const std::string& seed, double horizon) {
    const double w = brush.width, h = brush.height;
    Chance chance(seed);
    brush.inside(0).fill(Paint::down(0, horizon, {place.zenith, place.zenith.mixed(place.haze, 0.55), place.haze}));
    if (!place.hasCeiling) {
        // The random place is drawn even if the picture tells one, so the setting moves the sun
        // without moving stars or clouds.
        const Spot sun{sunOf(picture, chance.between(0.55, 0.75)), horizon * 0.27};
        softLight(brush, sun, std::min(h * 0.3, w * 0.24), h * 0.3, paleGold.faded(0.5));
        brush.circle(sun.x, sun.y, h * 0.05).fill(paleGold.lighter(0.6));
        // The darkness test sits in the loop's condition, so a bright place makes no draws here. A
        // dark one gets a star per 12 of width: 25 at 300.
        for (int i = 0; i < w / 12 && place.isDark; ++i)
            brush.circle(chance.between(0, w), chance.between(0, horizon * 0.7), chance.between(0.4, 1.3))
                .fill(white.faded(0.7));
    }
    for (int i = 0; i < w / h * 7; ++i) {
        // Size and spot are drawn before goingRound draws the copies, so a cloud cut by one side
        // continues alike at the other.
        const double half = h * chance.between(0.12, 0.28);
        goingRound(brush, {chance.between(0, w), horizon * chance.between(0.08, 0.55)}, half, [&] {
            softLight(brush, {0, 0}, half, half / 6, place.haze.lighter(0.5).faded(place.isDark ? 0.12 : 0.6));
        });
    }
    // From far to near: the share of haze falls from 0.55 to 0.03, the height from 0.8 to 0.46 of
    // the horizon, and the foot sinks from 0.94 to 1.04, so nearer rows leave the farther summits
    // in sight.
    for (int row = 0; row < 3; ++row) {
        const Colour top = place.hills.mixed(place.haze, 0.55 - row * 0.26);
        paintPeaks(brush, seed + char('a' + row), horizon * (0.94 + row * 0.05), horizon * (0.8 - row * 0.17), top,
                   place.haze);
    }
}

void stand(Brush& brush, Prop prop, Chance& chance, const Place& place, Spot at, double height) {
    // Compares function addresses, so a new prop with a roof must be added here or it gets the
    // plants' colour.
    const bool isBuilt = prop == house || prop == pagoda || prop == gate;
    const Brush::Scope scope(brush);
    // Moving before scaling keeps the spot in the picture's own units. Props are about 100 high,
    // so height / 100 brings them to size.
    brush.move(at.x, at.y).scale(height / 100);
    prop(brush, chance, isBuilt ? place.roofs : place.plants);
}

void standInRow(Brush& brush, const std::vector<Prop>& props, Chance& chance, const Place& place, double foot,
                double height, double spacing) {
    // The margin holds props clear of the sides, so a row needs no copies at the other side. A
    // picture too narrow for two margins gets no row.
    const double margin = height * 0.72, room = brush.width - 2 * margin;
    if (room < 0) return;
    // At a width of 800, a height of 100 and a spacing of 1.3, the room is 656, and 656 / 130
    // gives 5 + 1 = 6 props.
    const int count = int(room / (height * spacing)) + 1, first = chance.below(props.size());
    for (int i = 0; i < count; ++i) {
        // A prop keeps to the middle of its own cell, from 0.3 to 0.7, so neighbours stand at
        // least 0.6 of a cell apart.
        const Spot at{margin + room * (i + chance.between(0.3, 0.7)) / count, foot + chance.between(0, height * 0.04)};
        stand(brush, props[(first + i) % props.size()], chance, place, at, height * chance.between(0.82, 1));
    }
}

Brush& belowWave(Brush& brush, double y, double swing, double phase) {
    // A whole number of waves gives the edge the same height at both sides, so pictures join. The
    // minimum of 1 serves narrow ones.
    const double waves = std::max(1.0, std::round(brush.width / 420));
    std::vector<Spot> edge = {{brush.width, brush.height}, {0, brush.height}};
    for (int i = 0; i <= 160; ++i) {
        const double angle = 2 * pi * waves * i / 160;
        edge.push_back({brush.width * i / 160, y + swing * (std::sin(angle + phase) + 0.4 * std::sin(3 * angle))});
    }
    return brush.polygon(edge);
}

void pave(Brush& brush, Chance& chance, const Place& place, double top) {
    int row = 0;
    for (double y = top, depth = brush.height * 0.02; y < brush.height; y += depth, depth *= 1.11, ++row) {
        // Rounds the slab's width so that a whole number fills the row, which lets the pattern go
        // on across the sides. At a width of 800 and a depth of 10, 800 / 42 becomes 19 slabs of
        // about 42.1.
        const double width = brush.width / std::max(1.0, std::round(brush.width / (depth * 4.2)));
        const Brush::Scope scope(brush);
        brush.move(0, y);
        // The shift alternates between 0.25 and 0.75 of a slab, so joints lie half a slab apart
        // from row to row.
        const double slant = depth * 0.45, shift = (row % 2 + 0.5) * width / 2;
        for (double x = -shift - width; x < brush.width + width; x += width) {
            const bool isCut = x < slant || x + width + slant > brush.width;  // it must match its other half
            const Colour slab = place.soil.lighter(isCut ? 0.1 : chance.between(0.03, 0.17));
            // The inset of 2.2, less the 1.3 that half the outline takes back, leaves a joint of
            // 1.8 between rows, through which the path shows.
            brush.polygon({{x + slant + 3, 2.2},
                           {x + width + slant - 3, 2.2},
                           {x + width - slant - 3, depth - 2.2},
                           {x - slant + 3, depth - 2.2}});
            brush.fill(slab).stroke(slab, 2.6);
            // A cut slab gets no patch, since its other half would lack it. Of the rest, about one
            // in five does.
            if (isCut || chance.below(5)) continue;
            softLight(brush, {x + width / 2, depth / 2}, width / 2, depth / 2, place.verge.faded(0.3));
        }
    }
}

// The path is drawn for a size of 10 with its root at the origin: a tuft stands 1.1 times its size
// high and spreads 0.8 to either side.
void tuft(Brush& brush, Spot at, double size, const Colour& colour) {
    const Brush::Scope scope(brush);
    brush.move(at.x, at.y).scale(size / 10);
    brush.path("M-3 0 Q-4 -4 -8 -7 Q-2 -6 -1 -2 Q-2 -7 1 -11 Q1 -6 2 -2 Q4 -6 8 -7 Q4 -4 4 0 Z").fill(colour);
}

void strew(Brush& brush, Chance& chance, const Place& place, double top) {
    const double w = brush.width, h = brush.height;
    for (int i = 0; i < w / h * 70; ++i) {
        // The margin equals the widest patch of light below: with h = 700, size is at most 10, its
        // reach 7 * 10 = 70, and the margin 70. So none of these is cut by a side.
        const Spot at{chance.between(0.1 * h, w - 0.1 * h), chance.between(top, h)};
        // True for the middle 60 percent of the ground's depth, where tufts grow on every ninth
        // turn instead of every second.
        const bool isOnPath = std::abs((at.y - top) / (h - top) - 0.5) < 0.3;
        // Grows with y, so things nearer the viewer are larger.
        const double size = at.y / 70 * chance.between(0.4, 1);
        softLight(brush, at, size * 7, size * 1.6, (i % 2 ? white : black).faded(0.08));
        if (i % 5 == 0) {  // overgrown, flooded or snowed under, but not where two grounds join
            softLight(brush, at, std::min({size * 19, at.x, w - at.x}), size * 4.5, place.verge.faded(0.6));
            tuft(brush, at, size * 2.4, place.verge.lighter(0.1));
        }
        if (i % 3 == 0)
            brush.oval(at.x, at.y, size, size / 2)
                .fill(shading(place.soil.darker(0.12), at.y - size / 2, at.y + size / 2));
        if (i % (isOnPath ? 9 : 2) == 0) tuft(brush, at, size * 2.4, place.verge.lighter(chance.between(0, 0.14)));
    }
}

// Where many have fought: bare earth amid the green, with stones and tufts around.
void wearRing(Brush& brush, Chance& chance, const Place& place, double top) {
    const double w = brush.width, h = brush.height, deep = (h - top) / 2;
    const Spot middle{w / 2, top + deep * 0.95};
    brush.inside(0).fill(place.verge.darker(0.12).faded(0.75));
    // Laid twice, as one soft light would let too much green through in the middle.
    for (int i = 0; i < 2; ++i) softLight(brush, middle, w * 0.56, deep * 1.05, place.soil.lighter(0.06));
    for (int i = 0; i < 90; ++i) {
        // Spreads things around an oval, from a little inside to a little outside it, so the ring
        // has no hard edge.
        const double angle = chance.between(0, 2 * pi), away = chance.between(0.8, 1.3);
        const Spot at{middle.x + std::cos(angle) * w * 0.44 * away, middle.y + std::sin(angle) * deep * 0.8 * away};
        const double size = at.y / 55 * chance.between(0.5, 1);
        if (i % 3) {
            tuft(brush, at, size * 2.6, place.verge.lighter(chance.between(0, 0.14)));
        } else {
            softLight(brush, {at.x, at.y + size * 0.5}, size * 2.2, size, black.faded(0.4));
            brush.oval(at.x, at.y, size * 1.4, size * 0.8);
            brush.fill(shading(place.soil.mixed(ash, 0.4), at.y - size, at.y + size));
        }
    }
}

void inlayRing(Brush& brush, const Place& place, double top) {
    const double deep = (brush.height - top) / 2;
    // Shares the middle with wearRing, so a trodden ground has its centre in one place whether
    // paved or not.
    for (const double share : {1.0, 0.93, 0.5})
        brush.oval(brush.width / 2, top + deep * 0.95, brush.width * 0.42 * share, deep * 0.78 * share)
            .stroke(place.soil.mixed(place.roofs, 0.5).darker(0.3).faded(0.7), share == 1 ? 7 : 2.5);
}

// Paints from the far meadow to the strip at the lower edge. The order makes the depth: each layer
// hides the foot of the one behind.
void groundBelow(Brush& brush, const Place& place, const Picture& picture, double horizon) {
    // The 0.78 keeps front props below the upper edge even for a pagoda, taken as 128 high in
    // paintBuilding: 0.78 * 1.28 is just under 1.
    const double h = brush.height, road = horizon + h * 0.02, tall = std::min(horizon * 0.78, h * 0.4);
    Chance chance(picture.seed);
    belowWave(brush, horizon - h * 0.05, h * 0.008, 0)
        .fill(Paint::down(horizon - h * 0.06, road, {place.verge.mixed(place.haze, 0.45), place.verge}));
    standInRow(brush, place.behind, chance, place, horizon - h * 0.035, tall * 0.72, 0.7);
    // Dulls what has been painted so far, so it must come after the far row and before the road.
    brush.wash(place.haze.faded(0.14));
    {
        // Ends the clip after the road. Without it the front props, which rise above the road's
        // edge, would be cut off there.
        const Brush::Scope scope(brush);
        const Colour edge = place.soil.mixed(place.verge, place.isPaved ? 0 : 0.8), path = place.soil.darker(0.05);
        belowWave(brush, road, h * 0.004, 2).fill(Paint::down(road, h, {edge, path, path, edge.darker(0.2)})).clip();
        // The worn ring lies under strew's stones and tufts, while the inlaid one has to follow
        // pave, whose slabs would cover it.
        if (picture.has("trodden") && !place.isPaved) wearRing(brush, chance, place, road);
        (place.isPaved ? pave : strew)(brush, chance, place, road - h * 0.01);
        if (picture.has("trodden") && place.isPaved) inlayRing(brush, place, road);
        brush.inside(0).fill(Paint::down(road, h, {place.haze.faded(0.15), place.soil.faded(0), ink.faded(0.25)}));
    }
    standInRow(brush, place.inFront, chance, place, horizon, tall, 1.3);
    belowWave(brush, h * 0.97, h * 0.01, 4).fill(place.verge.darker(0.25));
    // The widest tuft spreads 0.8 * 0.045 = 0.036 of the height, so a margin of 0.04 keeps it off
    // the sides.
    for (double x = h * 0.04; x < brush.width - h * 0.04; x += h * chance.between(0.01, 0.06))
        tuft(brush, {x, h * chance.between(0.975, 1)}, h * chance.between(0.025, 0.045),
             place.verge.darker(chance.between(0, 0.4)));
}

void hangCeiling(Brush& brush, const Place& place, const std::string& seed) {
    const Brush::Scope scope(brush);
    // Turns y over, so peaks with their foot at 0 hang down from the upper edge. Their mist is the
    // zenith's colour, which lets them grow out of the sky there.
    brush.scale(1, -1);
    paintPeaks(brush, seed, 0, brush.height * 0.16, place.hills.lighter(0.08), place.zenith);
}

void washWithTint(Brush& brush, const Picture& picture) {
    brush.wash(tintOf(picture, white.faded(0)).faded(0.18));
}

void paintSky(Brush& brush, const Picture& picture) {
    // The fallback place and horizon must match paintGround's, or the two layers of one scene
    // would not meet.
    skyAbove(brush, placeOf(picture, "town"), picture, sharedSeed(picture), horizonOf(picture, 50));
    washWithTint(brush, picture);
}

void paintGround(Brush& brush, const Picture& picture) {
    groundBelow(brush, placeOf(picture, "town"), picture, horizonOf(picture, 50));
    washWithTint(brush, picture);
}

void paintLeaves(Brush& brush, const Picture& picture) {
    const Place& place = placeOf(picture, "town");
    // A place with a ceiling gets hanging peaks along the top instead of clumps at the bottom,
    // seeded like its sky.
    if (place.hasCeiling) return hangCeiling(brush, place, sharedSeed(picture));
    Chance chance(picture.seed);
    const double h = brush.height;
    // Clumps of nine tufts, rooted just under the lower edge. Later tufts are lighter, from 0.6
    // down to 0.28 darker, and stand out against the earlier ones.
    for (double x = h * 0.3; x < brush.width - h * 0.2; x += h * chance.between(0.7, 1.2))
        for (int i = 0; i < 9; ++i)
            tuft(brush, {x + h * chance.between(-0.1, 0.1), h * 1.01}, h * chance.between(0.05, 0.1),
                 place.verge.darker(0.6 - i * 0.04));
}

void paintLandscape(Brush& brush, const Picture& picture) {
    const Place& place = placeOf(picture, "mountain");
    const double horizon = horizonOf(picture, namedIn(places, picture) ? 40 : 76);  // a stage, or a view
    // Takes the picture's own seed and not the shared one, so the skyline varies from landscape to
    // landscape.
    skyAbove(brush, place, picture, picture.seed, horizon);
    groundBelow(brush, place, picture, horizon);
    // Follows the ground, so that the peaks hang in front of tall props.
    if (place.hasCeiling) hangCeiling(brush, place, picture.seed);
    washWithTint(brush, picture);
    write(brush, picture.caption, {brush.width / 2, brush.height * 0.3}, brush.width * 0.8, brush.height * 0.18, gold);
}

// What introduces a function: its name, its emblem, and as "note=" what it is good for.
void paintGuide(Brush& brush, const Picture& picture) {
    const double w = brush.width, h = brush.height;
    // The copy loses its caption so that paintLandscape doesn't write the name beneath the dark
    // veil. It is written afterwards in the same spot, at full strength.
    Picture view = picture;
    view.caption.clear();
    paintLandscape(brush, view);
    brush.box(0, 0, w, h).fill(black.faded(0.42));  // or the houses behind the name are as loud as it is
    write(brush, picture.caption, {w / 2, h * 0.3}, w * 0.8, h * 0.18, gold);
    softLight(brush, {w / 2, h * 0.6}, h * 0.3, h * 0.24, paleGold.faded(0.7));
    paintEmblem(brush, picture, {w / 2, h * 0.6}, h * 0.32);
    brush.box(0, h * 0.82, w, h * 0.14).fill(black.faded(0.6));
    write(brush, picture.setting("note"), {w / 2, h * 0.89}, w * 0.9, h * 0.075);
}

using Course = std::vector<Spot>;

Course river(Brush& brush, Chance& chance, const Colour& water) {
    const double level = chance.between(0.35, 0.7), phase = chance.between(0, 6);
    Course course;
    for (int i = 0; i <= 120; ++i) {
        // sin(angle / 2) is 0 at both ends and 1 in the middle. So the river enters and leaves at
        // 0.55 of the height whatever the seed, and takes its own level and swing between.
        const double angle = 2 * pi * i / 120, swing = 0.16 * std::sin(angle + phase) + 0.05 * std::sin(3 * angle);
        course.push_back({brush.width * i / 120, brush.height * (0.55 + (level - 0.55 + swing) * std::sin(angle / 2))});
    }
    const double width = shortSide(brush) * 0.05;
    // Three strokes from wide to narrow leave the banks, the water and a lighter middle; another
    // order would hide them.
    brush.line(course)
        .stroke(paper.faded(0.5), width * 1.4)
        .stroke(water, width)
        .stroke(water.lighter(0.25), width * 0.45);
    return course;
}

// Winds from town to town.
Course road(Brush& brush, const Picture& picture, const Colour& soil) {
    constexpr int steps = 16;
    constexpr double bend = 0.09;
    const Course towns = spotsVia(picture);
    Course course;
    // With fewer than two towns the loop doesn't run, and the empty course means no road.
    for (std::size_t i = 1; i < towns.size(); ++i) {
        const Spot from = towns[i - 1], way{towns[i].x - from.x, towns[i].y - from.y};
        for (int step = 0; step <= steps; ++step) {
            // The sine is 0 at start, middle and end, so the road meets both towns and bends once
            // to either side. For a way of (100, 0), a quarter along, the point is (25, 9) from
            // the start.
            const double at = double(step) / steps, aside = bend * std::sin(2 * pi * at);
            course.push_back({from.x + way.x * at - way.y * aside, from.y + way.y * at + way.x * aside});
        }
    }
    if (!course.empty()) brush.line(course).stroke(soil.darker(0.45), 13).stroke(soil.lighter(0.3), 9);
    return course;
}

void wood(Brush& brush, Chance& chance, const Place& place, Spot at, double size) {
    // Each prop stands a little lower than the last and covers it, as nearer trees would.
    for (int i = 0; i < 5; ++i)
        stand(brush, chance.among(place.behind), chance, place,
              {at.x + size * chance.between(-0.6, 0.6), at.y + i * size * 0.06}, size * chance.between(0.42, 0.54));
}

// The unused Chance gives massif the same type as wood, which paintMap needs to choose between
// them in one expression.
void massif(Brush& brush, Chance&, const Place& place, Spot at, double size) {
    for (const double side : {0.0, -0.55, 0.5})
        goingRound(brush, {at.x + side * size, at.y + std::abs(side) * 10}, size, [&] {
            // The Chance is made anew from the spot inside the draw, so a copy at the other side
            // is the same mountain.
            peak(brush, Chance(std::to_string(at.y + side)), size * 0.8, size * (1.1 - std::abs(side)),
                 place.hills.lighter(0.08), place.verge.faded(0));
        });
}

// With "via=" as a trail's, a road goes that way.
void paintMap(Brush& brush, const Picture& picture) {
    const Place& place = placeOf(picture, "forest");
    const double w = brush.width, h = brush.height, size = std::min(shortSide(brush) * 0.12, 80.0);
    Chance chance(picture.seed);
    brush.inside(0).fill(place.verge.mixed(place.soil, 0.45));
    for (int i = 0; i < 50; ++i)
        goingRound(brush, {chance.between(0, w), chance.between(0, h)}, size * 3, [&] {
            softLight(brush, {0, 0}, size * 3, size * 1.4, (i % 2 ? place.verge : place.soil.lighter(0.2)).faded(0.6));
        });
    Course ways = river(brush, chance, place.isDark ? place.haze : Colour(0x58a8c8));
    // River and road are gathered in one list, so that woods and mountains keep off both.
    std::ranges::copy(road(brush, picture, place.soil), std::back_inserter(ways));
    // Works downwards, so nearer things cover farther ones. One spot per step gives one for each
    // 1.4 * size * size of area: at a width of 800 and a size of 60, a step is 6.3.
    for (double y = size; y < h + size / 2; y += size * size * 1.4 / w) {
        const Spot at{chance.between(size, w - size), y};
        const auto isHidden = [&](const Spot& way) {
            // Measures from a third of the size above the foot, about the middle of what would
            // stand there, rather than from the foot.
            return std::hypot(way.x - at.x, way.y - y + size / 3) < size * 0.8;
        };
        // Two in three are woods and the rest mountains. A spot too near a way stays bare.
        if (std::ranges::none_of(ways, isHidden)) (chance.below(3) ? wood : massif)(brush, chance, place, at, size);
    }
    washWithTint(brush, picture);
}

// A "pagoda", a "gate", a "tree", a "rock", or else a house.
void paintBuilding(Brush& brush, const Picture& picture) {
    // Names of places lead to a prop too, so a picture of a cave shows a crystal.
    static const std::map<std::string, Prop> props = {{"pagoda", pagoda}, {"gate", gate},    {"tree", tree},
                                                      {"rock", rock},     {"cave", crystal}, {"mountain", rock},
                                                      {"forest", tree}};
    const Prop* named = namedIn(props, picture);
    const Prop prop = named ? *named : house;
    if (picture.has("lit")) softLight(brush, middleOf(brush), brush.width / 2, brush.height / 2, 0xffe890);
    {
        const Brush::Scope scope(brush);
        // The space a prop takes at its natural scale, used below to fit it into the picture.
        const double width = prop == pagoda ? 84 : prop == house ? 158 : 124, height = prop == pagoda ? 128 : 107;
        const double ground = picture.caption.empty() ? brush.height * 0.93 : brush.height - 1.15 * heightBelow(brush);
        // In a picture of 200 by 200 without a caption the ground is at 186. A house then gets the
        // smaller of 200 / 158 and 186 / 107, about 1.27, so its width decides.
        brush.move(brush.width / 2, ground).scale(std::min(brush.width / width, ground / height));
        Chance chance(picture.seed);
        prop(brush, chance, tintOf(picture, prop == tree ? 0x5a9c48 : 0x48788c));
    }
    writeBelow(brush, picture);
}
// A bed of tilled earth, with one corner towards the viewer as all its neighbours.
void paintBed(Brush& brush, const Picture& picture) {
    constexpr int ridges = 5;
    constexpr double edge = 9, depth = 7;
    // middle is the centre of the upper face; the depth is taken off first, to leave room for the
    // side below it.
    const double w = brush.width, h = brush.height, middle = (h - depth) / 2;
    const double halfWidth = w / 2 - edge * 0.8, halfHeight = middle - edge * 0.6;
    const Colour soil = tintOf(picture, 0x94623a).darker(0.35);
    // From -1 to 1 along both sides.
    const auto spot = [&](double along, double across) {
        // Turns the square by an eighth: (-1, -1) becomes the top corner, (1, -1) the right, (1,
        // 1) the bottom and (-1, 1) the left.
        return Spot{w / 2 + (along - across) / 2 * halfWidth, middle + (along + across) / 2 * halfHeight};
    };
    const auto heap = [&](double down) -> Brush& {
        std::vector<Spot> corners = {spot(-1, -1), spot(1, -1), spot(1, 1), spot(-1, 1)};
        for (Spot& corner : corners) corner.y += down;
        return brush.polygon(corners);
    };
    // The dark lower heap goes first, and the upper one covers it but for the strip that shows as
    // the bed's side.
    heap(depth).stroke(ink, edge + 2.5).stroke(soil.darker(0.5), edge);
    heap(0).stroke(ink.faded(0.5), edge + 1.5).stroke(soil, edge).fill(soil);
    for (int i = 0; i < ridges; ++i) {
        // The middles of five equal strips: -0.8, -0.4, 0, 0.4 and 0.8.
        const double across = (2 * i + 1.0) / ridges - 1;
        const Spot from = spot(-0.92, across), to = spot(0.92, across);
        // A shadow 2 below, the ridge itself, then a thin light 1 above make it look raised.
        brush.line({{from.x, from.y + 2}, {to.x, to.y + 2}}).stroke(soil.darker(0.3), 6);
        brush.line({from, to}).stroke(soil.lighter(0.05), 5);
        brush.line({{from.x, from.y - 1}, {to.x, to.y - 1}}).stroke(soil.lighter(0.13), 1.6);
    }
}
}  // namespace

void paintPeaks(Brush& brush, const std::string& seed, double foot, double height, const Colour& top,
                const Colour& mist) {
    Chance chance(seed);
    // height must be above 0, as it divides. A width of 800 and a height of 100 give 12 + 1 = 13
    // peaks, close enough to overlap.
    const int count = int(brush.width / height * 1.5) + 1;
    for (int i = 0; i < count; ++i) {
        const double x = brush.width * (i + chance.between(0, 0.9)) / count, half = height * chance.between(0.45, 0.8);
        const double high = height * chance.between(0.5, 1);
        goingRound(brush, {x, foot}, half,
                   [&] { peak(brush, Chance(seed + std::to_string(i)), half, high, top, mist); });
    }
}

// A new painter needs a name here, as the unnamed namespace hides it from other files.
Painters scenery() {
    return {{"sky", paintSky},     {"ground", paintGround}, {"leaves", paintLeaves},     {"landscape", paintLandscape},
            {"guide", paintGuide}, {"map", paintMap},       {"building", paintBuilding}, {"bed", paintBed}};
}
