// Where the levels of each realm lie on its map. The places belong to the pictures: change them together.
#pragma once

#include "engine/geometry/Point.h"
#include "features/challenges/regions/Regions.h"

#include <array>

namespace Zelvan {

struct RegionLayout {
    enum Growth { rightwards, leftwards, downwards, upwards };
    using Levels = std::array<Point, regions::levels>;
    using Growths = std::array<Growth, regions::levels - 1>;

    const char* resourceName = "";
    Levels levels;                                 // their middles
    Levels passLabels;                             // the middle of the left side, within the level's button
    std::array<Point, regions::levels - 1> edges;  // the middles of the lines from each level to the next
    Growths growths{};
};

RegionLayout layoutOfRegion(NineRegionsType type);  // an empty one outside 1 to 9

}  // namespace Zelvan
