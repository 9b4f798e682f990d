#include "UI/widgets/GreyPicture.h"

#include "engine/drawing/Image.h"
#include "engine/drawing/RenderTexture.h"
#include "engine/drawing/Texture.h"
#include "engine/nodes/Node.h"

namespace Zelvan {

namespace {
constexpr int redShare = 30, greenShare = 59, blueShare = 11;  // of 100

void makeGrey(std::vector<unsigned char>& rgba) {
    for (std::size_t i = 0; i < rgba.size(); i += 4) {
        const int light = (rgba[i] * redShare + rgba[i + 1] * greenShare + rgba[i + 2] * blueShare) / 100;
        rgba[i] = rgba[i + 1] = rgba[i + 2] = static_cast<unsigned char>(light);
    }
}
}  // namespace

Texture* greyPicture(Node* node) {
    const Size size = node ? node->boundingBox().size : Size();
    const int width = int(size.width), height = int(size.height);
    if (width <= 0 || height <= 0) return nullptr;

    const Point position = node->getPosition(), anchor = node->getAnchorPoint();
    node->setAnchorPoint({});
    node->setPosition({});
    RenderTexture* picture = RenderTexture::create(width, height);
    picture->begin();
    node->visit();
    picture->end();
    node->setAnchorPoint(anchor);
    node->setPosition(position);

    std::vector<unsigned char> rgba = picture->image()->pixels();
    makeGrey(rgba);
    return Texture::create(autoreleased(new Image(width, height, std::move(rgba))));
}

}  // namespace Zelvan
