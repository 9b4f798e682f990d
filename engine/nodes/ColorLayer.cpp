/*
 * Fills the layer's content rectangle with its colour and opacity; the size is the window's, set
 * by the Layer constructor, unless changed later.
 */
#include "engine/nodes/ColorLayer.h"

#include "engine/drawing/Draw.h"

namespace engine {

ColorLayer::ColorLayer(int r, int g, int b, int a) {
    setColor({r, g, b});
    setOpacity(static_cast<unsigned char>(a));
}

ColorLayer* ColorLayer::create(int r, int g, int b, int a) {
    return autoreleased(new ColorLayer(r, g, b, a));
}

void ColorLayer::draw() {
    Draw::rect({Point(), getContentSize()}, {getColor(), getOpacity()});
}

}  // namespace engine
