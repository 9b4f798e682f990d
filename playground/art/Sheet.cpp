#include "playground/art/Sheet.h"

#include "core/Files.h"
#include "playground/Contents.h"
#include "playground/convert/PropertyListText.h"

#include <algorithm>
#include <filesystem>
#include <vector>

namespace fs = std::filesystem;

namespace {
constexpr int rowWidth = 2048, gap = 2;  // so that no frame shows its neighbour's edge

std::string pair(int a, int b) {
    return "{" + std::to_string(a) + "," + std::to_string(b) + "}";
}
}  // namespace

void Sheet::save(const std::string& path, const std::string& program, const Paint& paint) const {
    struct Place {
        std::string frame;
        PictureSize size;
        int x, y;
    };
    std::vector<Place> places;
    int x = 0, y = 0, rowHeight = 0, width = 0;
    for (const auto& [frame, size] : sizes_) {
        if (x > 0 && x + size.width > rowWidth) y += std::exchange(rowHeight, 0) + gap, x = 0;
        places.push_back({frame, size, x, y});
        x += size.width + gap;
        width = std::max(width, x - gap);
        rowHeight = std::max(rowHeight, size.height);
    }
    const int height = y + rowHeight;

    nlohmann::ordered_json frames;
    for (const auto& [frame, size, left, top] : places)
        frames[frame] = {{"frame", "{" + pair(left, top) + "," + pair(size.width, size.height) + "}"},
                         {"sourceSize", pair(size.width, size.height)}};
    const std::string list = propertyListOf({{"frames", frames}, {"metadata", {{"format", 2}}}});
    const std::string file = path + ".plist", picture = path + ".png";
    const bool isPainted = fs::exists(picture) && fs::last_write_time(picture) > fs::last_write_time(program);
    if (isPainted && fs::exists(file) && contentsOf(file) == list) return;

    std::vector<unsigned char> rgba(static_cast<std::size_t>(width) * height * 4);
    for (const auto& [frame, size, left, top] : places) {
        const auto image = paint(frame, size);
        for (int row = 0; row < size.height; ++row)
            std::copy_n(&image->pixels()[static_cast<std::size_t>(row) * size.width * 4], size.width * 4,
                        &rgba[(static_cast<std::size_t>(top + row) * width + left) * 4]);
    }
    if (!engine::make<engine::Image>(width, height, std::move(rgba))->savePng(picture) ||
        !Zelvan::writeAtomically(file, list))
        throw std::runtime_error("can't write " + path);
}
