// The names over figures that stand or walk close together. The nearest figure's stays over its head, those behind move
// up until all can be read. Three rows find room; the others are nameless until the crowd parts.
#pragma once

namespace engine {
class Node;
}

namespace Zelvan {

class ZVRoleSprite;

// Of the figures that are the ground's children; `first` keeps its place before all others. For every frame.
void keepNamesApart(const engine::Node& ground, const ZVRoleSprite* first, float seconds);

}  // namespace Zelvan
