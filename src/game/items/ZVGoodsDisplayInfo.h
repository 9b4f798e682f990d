// One line of what is told about an item.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"
#include "engine/objects/Object.h"

#include <string>
#include <utility>

namespace Zelvan {

class ZVGoodsDisplayInfo : public Object {
public:
    explicit ZVGoodsDisplayInfo(std::string text = "", const Color3& color = {255, 255, 255}, float width = 0)
        : text_(std::move(text)), color_(color), width_(width) {}

    const std::string& getText() const { return text_; }
    void setText(const std::string& text) { text_ = text; }
    const Color3& getColor() const { return color_; }
    void setColor(const Color3& color) { color_ = color; }
    float getWidth() const { return width_; }  // at which it wraps; 0: nowhere
    void setWidth(float width) { width_ = width; }

private:
    std::string text_;
    Color3 color_;
    float width_;
};

}  // namespace Zelvan
