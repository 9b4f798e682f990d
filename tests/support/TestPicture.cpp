#include "tests/support/TestPicture.h"

#include "engine/drawing/Image.h"
#include "playground/art/PictureList.h"
#include "tests/support/Shown.h"

#include <gtest/gtest.h>

#include <map>
#include <optional>

using namespace engine;

namespace {
// By name alone, as the game keeps them.
std::map<std::string, Ref<SpriteFrame>>& pictures() {
    static std::map<std::string, Ref<SpriteFrame>> all;
    return all;
}

std::optional<Size> sizeOf(const std::string& sheet, const std::string& frame) {
    static const PictureList list = PictureList::readAll("playground/resources");
    if (const Picture* listed = list.find(sheet, frame)) return Size(float(listed->width), float(listed->height));
    if (!sheet.starts_with("ui_test") && !sheet.starts_with("test")) return {};
    int width = 64, height = 64;
    std::sscanf(frame.c_str(), "%*[^_]_%d_%d", &width, &height);
    return Size(float(width), float(height));
}
}  // namespace

SpriteFrame* testPicture(const std::string& sheet, const std::string& frame) {
    const std::optional<Size> size = sizeOf(sheet, frame);
    if (!size) {
        if ((sheet + frame).find("missing") == std::string::npos)
            ADD_FAILURE() << "No picture list names " << frame << " in the sheet " << sheet;
        return nullptr;
    }
    Shown::namePicture = nameOfTestPicture;
    Ref<SpriteFrame>& picture = pictures()[frame];
    if (picture) return picture.get();
    const auto pixel = make<Image>(1, 1, std::vector<unsigned char>(4, 255));  // enough to tell pictures apart
    picture = make<SpriteFrame>(make<Texture>(pixel.get()).get(), Rect({}, *size));
    return picture.get();
}

std::string nameOfTestPicture(const Texture* texture) {
    for (const auto& [name, frame] : pictures())
        if (frame->getTexture() == texture) return name;
    return "";
}
