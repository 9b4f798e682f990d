// A small off-screen window for tests that look at what was drawn.
#pragma once

#include "engine/engine.h"
#include "tests/support/MemoryFiles.h"
#include "tests/support/TemporaryFolder.h"

#include <ostream>
#include <vector>

namespace engine {

inline void PrintTo(const Color4& c, std::ostream* out) {
    *out << int(c.r) << "," << int(c.g) << "," << int(c.b) << "," << int(c.a);
}

constexpr Color4 red(255, 0, 0, 255), green(0, 255, 0, 255), blue(0, 0, 255, 255), white(255, 255, 255, 255),
    black(0, 0, 0, 255), clear(0, 0, 0, 0);

struct Canvas {
    Scene* scene = new Scene;

    Canvas() {
        View::open(View::offscreen, 64, 64);
        Director::run(scene);
        scene->release();
    }

    // After one frame; y up.
    Color4 at(int x, int y) {
        if (shown.empty()) show();
        return colorAt(shown, 64, x, 63 - y);
    }
    void show() {
        Director::frame(1 / 30.0f);
        shown = View::pixels();
    }

    static Color4 colorAt(const std::vector<unsigned char>& rgba, int width, int column, int row) {
        const unsigned char* p = &rgba[std::size_t(row * width + column) * 4];
        return {p[0], p[1], p[2], p[3]};
    }

    std::vector<unsigned char> shown;
};

inline Ref<Image> picture(int width, const std::vector<Color4>& pixels) {
    std::vector<unsigned char> rgba;
    for (const Color4& c : pixels) rgba.insert(rgba.end(), {c.r, c.g, c.b, c.a});
    return make<Image>(width, int(pixels.size()) / width, rgba);
}

// Four hard squares of 8 x 8: red and green above, blue and white below.
inline Texture* squares() {
    std::vector<Color4> pixels;
    for (int y = 0; y < 16; ++y)
        for (int x = 0; x < 16; ++x) pixels.push_back(y < 8 ? (x < 8 ? red : green) : (x < 8 ? blue : white));
    return Texture::create(picture(16, pixels).get());
}

inline std::string pngBytes(const Image& image) {
    const TemporaryFolder folder;
    std::string bytes;
    if (image.savePng(folder.path + "picture.png")) Files::read(folder.path + "picture.png", bytes);
    return bytes;
}

}  // namespace engine
