/*
 * Gives crowded names rows one above another. namedFiguresOn() lists the visible figures in order
 * of precedence, firstFreeRow() finds a height clear of the names placed so far, and the figure
 * itself moves its label by the lift it is told. The order decides: a name is placed without
 * regard to those after it.
 */
#include "scene/figures/NameRows.h"

#include "core/Screen.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>
#include <vector>

namespace Zelvan {

namespace {
constexpr float rowGap = 1, mostLift = 130;  // below the head-up display

struct NamedFigure {
    ZVRoleSprite* figure;
    Rect name;
};

// The nearest first.
std::vector<NamedFigure> namedFiguresOn(const Node& ground, const ZVRoleSprite* first) {
    std::vector<NamedFigure> all;
    all.reserve(ground.getChildren().size());
    for (Node* child : ground.getChildren()) {
        auto* figure = child->getKind() == ZVRoleSprite::kind ? static_cast<ZVRoleSprite*>(child) : nullptr;
        const Rect name = figure && figure->isVisible() ? figure->getNameRect() : Rect();
        if (name.size.width > 0) all.push_back({figure, name});
    }
    // The last child counts as the nearest.
    std::ranges::reverse(all);
    // Stable, so that the others keep their order by nearness.
    std::ranges::stable_partition(all, [first](const NamedFigure& one) { return one.figure == first; });
    return all;
}

float firstFreeRow(Rect name, const std::vector<Rect>& taken) {
    const auto crossed = [&] {
        return std::ranges::find_if(taken, [&](const Rect& one) { return one.intersects(name); });
    };
    // y only grows, so the search ends. Above a name that reaches from 100 to 120 the next one
    // begins at 121, and is then compared with all taken ones again, since it may now cross
    // another.
    for (auto other = crossed(); other != taken.end(); other = crossed()) name.origin.y = other->maxY() + rowGap;
    return name.origin.y;
}
}  // namespace

void keepNamesApart(const Node& ground, const ZVRoleSprite* first, float seconds) {
    const float highest = mostLift * uiScale();
    const std::vector<NamedFigure> figures = namedFiguresOn(ground, first);
    std::vector<Rect> taken;
    taken.reserve(figures.size());
    for (const auto& [figure, name] : figures) {
        const float lift = firstFreeRow(name, taken) - name.origin.y;
        const bool hasRoom = lift <= highest;
        // A name without room takes no row and so pushes nobody further up.
        if (hasRoom) taken.emplace_back(name.origin + Point(0, lift), name.size);
        figure->liftName(std::min(lift, highest), hasRoom, seconds);
    }
}

}  // namespace Zelvan
