#include "playground/demo/Pictures.h"

#include "engine/drawing/Image.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Ref.h"

#include <algorithm>
#include <cmath>
#include <functional>

using namespace engine;

namespace {
// White, as opaque as `cover` says for each place; both axes run from -1 to 1. Sprites give it a colour.
Texture* paint(int width, int height, const std::function<float(float, float)>& cover) {
    std::vector<unsigned char> rgba(std::size_t(width) * height * 4, 255);
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            const float share = cover((x + 0.5f) * 2 / width - 1, (y + 0.5f) * 2 / height - 1);
            rgba[(std::size_t(y) * width + x) * 4 + 3] = (unsigned char)(std::clamp(share, 0.0f, 1.0f) * 255);
        }
    return Texture::create(make<Image>(width, height, std::move(rgba)).get());
}
}  // namespace

Texture* softDisc(int size) {
    return paint(size, size, [](float x, float y) { return 1.3f * (1 - std::hypot(x, y)); });
}

Texture* fishPicture(int width, int height) {
    return paint(width, height, [=](float x, float y) {
        const float body = 1 - std::hypot((x - 0.25f) / 0.75f, y / 0.8f);
        const float tail = std::min(-0.35f - x, std::abs(x + 0.35f) * 1.4f - std::abs(y));
        return std::max(body, tail) * height / 4;
    });
}
