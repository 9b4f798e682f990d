// A layer filled with one colour.
#pragma once

#include "engine/nodes/ColorNode.h"
#include "engine/nodes/Layer.h"

namespace engine {

class ColorLayer : public Layer, public ColorNode {
public:
    ColorLayer(int r, int g, int b, int a);
    static ColorLayer* create(int r, int g, int b, int a);
    void draw() override;
};

}  // namespace engine
