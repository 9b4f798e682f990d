// 1,000 searches on a map of 200 x 60 tiles, a fifth of them blocked, against Boost.Graph's A* with the same steps,
// costs and guess. Its graphs are built beforehand.
#include "benchmarks/Bench.h"
#include "scene/walking/ZVCollisionDetect.h"
#include "scene/walking/ZVPathFinder.h"

#include <boost/graph/adjacency_list.hpp>
#include <boost/graph/astar_search.hpp>

#include <unistd.h>
#include <filesystem>
#include <fstream>
#include <random>

using namespace Zelvan;

namespace {
// Runs the same thousand searches through ZVPathFinder and through Boost's A* on one random map.
// The map is written as a TMX file and loaded; two graphs are then derived from its blocked tiles,
// one for goals to the left and one for goals to the right. Besides the times, the number of paths
// found is compared, and the process fails if the sides differ or find nothing.
constexpr int columns = 200, rows = 60, tiles = columns * rows, searches = 1000;

using Graph = boost::adjacency_list<boost::vecS, boost::vecS, boost::directedS, boost::no_property,
                                    boost::property<boost::edge_weight_t, int>>;

Ref<ZVCollisionDetect> randomMap(std::mt19937& random) {
    // The process id in the name keeps runs at the same time from writing to one file.
    const auto file = std::filesystem::temp_directory_path() / ("paths" + std::to_string(getpid()) + ".tmx");
    std::ofstream text(file);
    text << "<map width='" << columns << "' height='" << rows << "' tilewidth='10' tileheight='10'>"
         << "<tileset firstgid='1'><tile id='0'><properties><property name='collidable' value='1'/></properties>"
         << "</tile></tileset><layer name='layer' width='" << columns << "' height='" << rows << "'>"
         << "<data encoding='csv'>";
    // Writes 1, the collidable tile of the tileset, when the random number divides by 5, else 0
    // for no tile.
    for (int tile = 0; tile < tiles; ++tile) text << (tile ? "," : "") << (random() % 5 == 0);
    // The stream is still open when the map is loaded, so the text has to be flushed first.
    text << "</data></layer></map>" << std::flush;
    const auto map = make<ZVCollisionDetect>();
    map->initWithTMXFile(file, 1);
    std::filesystem::remove(file);
    return map;
}

// Joins each tile to its neighbours in its own column and in the next one in the direction of
// onwards, -1 or 1. A path in such a graph can't turn back sideways.
Graph graphOf(const ZVCollisionDetect& map, int onwards) {
    Graph graph(tiles);
    for (int tile = 0; tile < tiles; ++tile) {
        const int column = tile % columns, row = tile / columns;
        for (const int toRow : {row - 1, row, row + 1})
            for (const int toColumn : {column, column + onwards}) {
                // A diagonal step needs both tiles beside it free as well: from (5, 5) to (6, 6)
                // also (5, 6) and (6, 5). The map has to report tiles outside as blocked, or
                // column 200 of row 0 would become tile 200, the first of row 1.
                const bool isFree = !map.isTileBlocked(toColumn, toRow) && !map.isTileBlocked(column, toRow) &&
                                    !map.isTileBlocked(toColumn, row);
                const int to = toRow * columns + toColumn, cost = toRow != row && toColumn != column ? 14 : 10;
                if (isFree && to != tile) boost::add_edge(tile, to, cost, graph);
            }
    }
    return graph;
}

// Thrown to leave Boost's search once the goal is reached, as its visitors have no other way to
// stop it.
struct Found {};
struct StopAt : boost::default_astar_visitor {
    std::size_t goal;
    void examine_vertex(std::size_t tile, const Graph&) const {
        if (tile == goal) throw Found();
    }
};

// Keeps the working arrays between searches, so that their allocation isn't charged to Boost; the
// search sets them anew each time.
struct Reference {
    Graph toLeft, toRight;
    std::vector<std::size_t> parents = std::vector<std::size_t>(tiles);
    std::vector<int> costs = std::vector<int>(tiles), ranks = std::vector<int>(tiles);
    std::vector<boost::default_color_type> colours = std::vector<boost::default_color_type>(tiles);

    std::vector<int> search(int start, int goal) {
        // A diagonal step costs 14 but lowers this guess by 20. The guess can thus exceed the true
        // cost, and the path found need not be the cheapest.
        const auto guess = [goal](int tile) {
            return 10 * (std::abs(tile % columns - goal % columns) + std::abs(tile / columns - goal / columns));
        };
        std::vector<int> path;
        try {
            boost::astar_search(start % columns < goal % columns ? toRight : toLeft, start, guess,
                                boost::predecessor_map(parents.data())
                                    .distance_map(costs.data())
                                    .rank_map(ranks.data())
                                    .color_map(colours.data())
                                    .visitor(StopAt{{}, std::size_t(goal)}));
        } catch (Found) {
            // Follows the parents from the goal back, leaving out the start. The path stays empty
            // if the goal wasn't reached or is the start itself.
            for (int tile = goal; tile != start; tile = int(parents[tile])) path.push_back(tile);
        }
        return path;
    }
};
}  // namespace

int main() {
    // A fixed seed gives the same map and the same pairs in every run.
    std::mt19937 random(1);
    const Ref<ZVCollisionDetect> map = randomMap(random);
    if (!map->getTiledmap()) return 1;
    const auto freeTile = [&] {
        for (;;)
            if (const int tile = int(random() % tiles); !map->isTileBlocked(tile % columns, tile / columns))
                return tile;
    };
    std::vector<std::pair<int, int>> pairs;
    while (pairs.size() < searches) pairs.push_back({freeTile(), freeTile()});

    Reference reference{graphOf(*map, -1), graphOf(*map, 1)};
    const auto centre = [&](int tile) { return map->centreOf(tile % columns, tile / columns); };
    int found = 0, foundByReference = 0;
    const auto ours = [&] {
        for (const auto& [start, goal] : pairs) {
            const auto finder = make<ZVPathFinder>();
            found +=
                !finder->initWithCollisionDetect(map.get())->findPathWithStart(centre(start), centre(goal)).empty();
        }
    };
    const auto theirs = [&] {
        for (const auto& [start, goal] : pairs) foundByReference += !reference.search(start, goal).empty();
    };
    bench::compare("path", 1.4, ours, theirs, 8);
    // The counts run on over all rounds, but both sides have the same number of rounds, so the
    // totals can be compared.
    return found > 0 && found == foundByReference ? 0 : 1;
}
