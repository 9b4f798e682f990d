/*
 * Checks which points of the ground are blocked, how far a straight walk gets and which way the
 * path finder takes. Maps come either from a string of cells or from rows of text turned into a
 * tile map. For paths the rows serve twice: they are the map to be searched and, with the way
 * marked in them, the expected result. Points have y growing upwards, while rows are written from
 * the top down.
 */
#include "scene/walking/ZVCollisionDetect.h"
#include "scene/walking/ZVPathFinder.h"
#include "tests/figures/FigureTown.h"

namespace {
// The map always measures 400 x 300, so 4 columns and 3 rows give cells of 100 x 100. Here '1' is
// free and '0' blocked, the reverse of the numbers in a tile map.
Ref<ZVCollisionDetect> cellsOf(int columns, int rows, int skyRows, const char* cells) {
    const auto map = make<ZVCollisionDetect>();
    map->initWithFlashTileMap(
        record({{"wCount", box(columns)}, {"hCount", box(rows)}, {"yStart", box(skyRows)}, {"tile_map", box(cells)}}),
        {0, 0, 400, 300});
    return map;
}

// The file exists only until the return, so the map has to take what it needs while it is
// initialised.
Ref<ZVCollisionDetect> tilesOf(const std::string& file, float scale = 1) {
    const MemoryFiles files{{"ground.tmx", file}};
    const auto map = make<ZVCollisionDetect>();
    map->initWithTMXFile("ground.tmx", scale);
    return map;
}

// From 'S' to 'E'; the tiles between them are marked '*'.
std::vector<std::string> withPath(std::vector<std::string> rows) {
    const Ref<ZVCollisionDetect> map = tilesOf(tiledMapOf(rows));
    const auto find = [&](char mark) {
        // The search has no end of its own: both marks must be in the rows.
        for (int row = 0;; ++row)
            if (const auto column = rows[row].find(mark); column != std::string::npos)
                return map->centreOf(int(column), row);
    };
    const WalkPath path =
        make<ZVPathFinder>()->initWithCollisionDetect(map.get())->findPathWithStart(find('S'), find('E'));
    // Turns a point back into a place in the text. With 4 rows, y 20 lies in the lowest tile,
    // which is rows[3]. An empty path leaves the rows unchanged.
    for (const Point& point : path)
        if (char& tile = rows[rows.size() - 1 - int(point.y / 40)][int(point.x / 40)]; tile != 'S' && tile != 'E')
            tile = '*';
    return rows;
}
}  // namespace

TEST(Ground, ATileStringBeginsBelowTheSky) {
    // The sky fills y 200 to 300 and is blocked. Below it comes "1111", all free, and then "0110",
    // free from x 100 to 300.
    const auto map = cellsOf(4, 3, 1, "11110110");
    for (const Point free : {Point(150, 150), {250, 50}, {-20, 150}}) EXPECT_FALSE(map->collisionCheck(free)) << free.x;
    for (const Point blocked : {Point(150, 250), {50, 50}, {450, 150}, {150, -50}, {-1e30f, 150}})
        EXPECT_TRUE(map->collisionCheck(blocked)) << blocked.x;
}

TEST(Ground, TilesAreScaledAndTheGroundBeforeNpcsIsFree) {
    // At scale 2 a tile measures 80, so the only free one spans 80 to 160 both ways. The blocked
    // points lie just beyond its four sides.
    const auto map = tilesOf(tiledMapOf({"#.", "##"}), 2);
    EXPECT_FALSE(map->collisionCheck({90, 90}));
    for (const Point blocked : {Point(70, 90), {90, 70}, {170, 90}, {90, 170}})
        EXPECT_TRUE(map->collisionCheck(blocked));
    // The point tested next was blocked in the loop above; only the NPC's arrival frees it.
    map->addNpc("smith", {100, 75});
    EXPECT_FALSE(map->collisionCheck({90, 70}));
}

TEST(Ground, ADamagedMapIsBlockedAndHasNoPaths) {
    // The new name is as long as the old one, 12 characters with its quotes, so the rest of the
    // map stays intact.
    std::string noLayer = tiledMapOf({"..", ".."});
    noLayer.replace(noLayer.find("name='layer'"), 12, "name='other'");
    for (const auto& map : {cellsOf(0, 3, 0, "1111"), cellsOf(4, 0, 0, "1111"), tilesOf("<map"), tilesOf(noLayer),
                            tilesOf(tiledMapOf({"..", ".."}), 0)}) {
        EXPECT_TRUE(map->collisionCheck({50, 50}));
        EXPECT_TRUE(
            make<ZVPathFinder>()->initWithCollisionDetect(map.get())->findPathWithStart({5, 5}, {50, 50}).empty());
    }
}

TEST(Ground, AStraightWalkEndsBeforeWhatIsBlocked) {
    // Between y 100 and 200 the cells from x 200 to 300 are blocked, and below them those from 0
    // to 100.
    const auto map = cellsOf(4, 3, 1, "11010111");
    const struct {
        Point start, end, reached;
    } cases[] = {
        {{110, 110}, {190, 190}, {190, 190}}, {{172, 110}, {272, 160}, {192, 120}},  // in steps of 10, 5
        {{150, 150}, {350, 150}, {350, 150}},  // a level one is tested at its end alone
        {{150, 150}, {250, 150}, {150, 150}}, {{150, 150}, {152, 280}, {150, 150}},  // one step is longer than the way
        {{98, 50}, {198, 60}, {198, 60}},                                            // off a blocked cell
    };
    // The result is a single point. When not even the first step succeeds, that point is the
    // start, not an empty path.
    for (const auto& [start, end, reached] : cases)
        EXPECT_EQ(map->roadDetectWithStartPosition(start, end), WalkPath{reached}) << end.x << ", " << end.y;
}

TEST(Paths, GoRoundObstaclesButNeverBack) {
    using Rows = std::vector<std::string>;
    // Rows without a '*' expect no path, as where S and E touch only at a corner between two
    // walls.
    const Rows cases[] = {
        {"S...", ".*..", "..*.", "...E"}, {"E.", "*.", "S."},
        {"S.#E", ".*#*", ".***"},  // no corner is cut
        {"E#.S", "*#*.", "***."},         {"S#", "#E"},
        {"....", ".##.", ".S#E", ".###"},  // the only way begins backwards
    };
    for (const Rows& expected : cases) {
        // The map is the expected drawing with its marks wiped out, so the path finder must put
        // each of them back.
        Rows bare = expected;
        for (std::string& row : bare) std::ranges::replace(row, '*', '.');
        EXPECT_EQ(withPath(bare), expected);
    }
}

TEST(Paths, NoneLeadsIntoAWallOrOutOfTheMap) {
    const auto map = tilesOf(tiledMapOf({"..#", "..."}));
    // In turn: an end in the wall, an end in the start's own tile, an end below the map, and
    // starts far to the left and far above.
    const std::pair<Point, Point> cases[] = {{{20, 20}, {100, 60}},
                                             {{20, 20}, {30, 30}},
                                             {{20, 20}, {60, -500}},
                                             {{-900, 20}, {60, 20}},
                                             {{20, 9e9f}, {60, 20}}};
    for (const auto& [start, end] : cases)
        EXPECT_TRUE(make<ZVPathFinder>()->initWithCollisionDetect(map.get())->findPathWithStart(start, end).empty());
}
