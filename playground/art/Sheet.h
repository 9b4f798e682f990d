// A sprite sheet: frames side by side in one picture, and the property list that tells where.
#pragma once

#include "playground/art/Painter.h"

#include <functional>
#include <map>
#include <string>

class Sheet {
public:
    using Paint = std::function<engine::Ref<engine::Image>(const std::string& frame, PictureSize size)>;

    void add(const std::string& frame, PictureSize size) { sizes_.try_emplace(frame, size); }
    // Paints only when the file would differ, or is older than `program`.
    void save(const std::string& path, const std::string& program, const Paint& paint) const;

private:
    std::map<std::string, PictureSize> sizes_;
};
