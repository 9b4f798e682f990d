#include "features/challenges/regions/ZVAreaGrow.h"

#include "engine/drawing/Image.h"
#include "engine/drawing/Textures.h"

#include <string_view>

namespace Zelvan {

namespace {
Texture* whiteTexture() {
    constexpr char key[] = "ZVAreaGrow.white";
    constexpr int side = 2, channels = 4;
    if (Texture* kept = Textures::get(key)) return kept;
    return Textures::add(autoreleased(new Image(side, side, std::vector<unsigned char>(side * side * channels, 0xff))),
                         key);
}
}  // namespace

ZVAreaGrow::ZVAreaGrow(const Size& size) {
    setTexture(whiteTexture());
    setPictureRect(Rect({}, size));
}

void ZVAreaGrow::updateTweenAction(float value, const char* key) {
    Rect rect = getPictureRect();
    (std::string_view(key) == heightKey ? rect.size.height : rect.size.width) = value;
    setPictureRect(rect);
}

}  // namespace Zelvan
