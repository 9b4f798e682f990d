#include "UI/text/PaleRim.h"

#include "engine/drawing/Image.h"

#include <algorithm>
#include <cmath>

namespace Zelvan {

namespace {
using Bytes = std::vector<unsigned char>;
constexpr int rimColour[] = {255, 240, 220};
constexpr int red = 0, green = 1, blue = 2, alpha = 3, channels = 4;

// Strong, yet dark to the eye. Black and brown inks are meant for paper.
bool isDeep(const unsigned char* pixel) {
    constexpr int leastStrength = 150, mostLight = 55;
    return pixel[alpha] != 0 && std::max(pixel[red], pixel[blue]) >= leastStrength &&
           pixel[red] * 30 + pixel[green] * 59 + pixel[blue] * 11 < mostLight * 100;
}

// How much of each pixel the rim covers; empty when there is none.
Bytes rimOf(const Image& text, int reach) {
    const int width = text.getWidth(), height = text.getHeight();
    const unsigned char* pixel = text.pixels().data();
    Bytes rim;
    for (int i = 0; i < width * height; ++i, pixel += channels) {
        if (!isDeep(pixel)) continue;
        rim.resize(std::size_t(width) * height);
        const int x = i % width, y = i / width;
        const auto cover = [&](int place) { rim[place] = std::max(rim[place], pixel[alpha]); };
        // Not over the corners: small signs would fill up.
        for (int step = std::max(-reach, -x); step <= std::min(reach, width - 1 - x); ++step) cover(i + step);
        for (int step = std::max(-reach, -y); step <= std::min(reach, height - 1 - y); ++step) cover(i + step * width);
    }
    return rim;
}

void layRimUnder(unsigned char* pixel, int cover) {
    const int below = cover * (255 - pixel[alpha]) / 255, both = pixel[alpha] + below;
    if (below == 0) return;
    for (const int part : {red, green, blue})
        pixel[part] = static_cast<unsigned char>((pixel[part] * pixel[alpha] + rimColour[part] * below) / both);
    pixel[alpha] = static_cast<unsigned char>(both);
}
}  // namespace

Image* withPaleRim(Image* text, float pixelsPerUnit) {
    const Bytes rim = rimOf(*text, int(std::lround(pixelsPerUnit)));
    if (rim.empty()) return text;
    Bytes pixels = text->pixels();
    for (std::size_t i = 0; i < rim.size(); ++i) layRimUnder(&pixels[i * channels], rim[i]);
    return autoreleased(new Image(text->getWidth(), text->getHeight(), std::move(pixels)));
}

}  // namespace Zelvan
