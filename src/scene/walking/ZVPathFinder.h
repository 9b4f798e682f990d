// A* over the tiles of a tiled map. It steps up, down and towards the goal's side, never back, and cuts no corner: a
// goal that wants a detour away from it has no path.
#pragma once

#include "engine/objects/Ref.h"
#include "scene/walking/WalkPath.h"

#include <optional>
#include <vector>

namespace Zelvan {

class ZVCollisionDetect;

class ZVPathFinder : public Object {
public:
    ZVPathFinder();
    ~ZVPathFinder() override;
    ZVPathFinder* initWithCollisionDetect(ZVCollisionDetect* map);

    // The centres of the tiles from the start's to the end's. Empty when the end is blocked or in the same tile, when
    // either lies outside, without a way, and for a map that isn't tiled.
    WalkPath findPathWithStart(const Point& start, const Point& end);

private:
    struct Tile {
        int column, row;
        bool operator==(const Tile&) const = default;
    };
    struct TileProperty {
        Tile tile;
        int parent;  // among the nodes; -1 for the start
        int g, h;    // the cost so far, and the guess for the rest
        int slot;    // in the heap; 0 once it is closed
    };
    struct Candidate {
        int f, node;
    };

    std::optional<Tile> tileOf(const Point& point) const;
    int& nodeAt(const Tile& tile) { return nodeOfTile_[std::size_t(tile.row) * columns_ + tile.column]; }
    void visitNeighbours(int node, int onwards, const Tile& goal);
    void visit(const Tile& tile, int from, int cost, const Tile& goal);
    WalkPath readPath(int node) const;

    // The open nodes, as a heap from slot 1 on.
    void pushToList(const TileProperty& node);
    int popupFromList();
    void arrangePosition(int slot);
    void sortList();
    void put(Candidate candidate, int slot);

    Ref<ZVCollisionDetect> map_;
    int columns_ = 0, rows_ = 0;
    std::vector<int> nodeOfTile_;  // -1: not visited
    std::vector<TileProperty> nodes_;
    std::vector<Candidate> heap_;
};

}  // namespace Zelvan
