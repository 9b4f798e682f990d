#include "UI/widgets/HardPicture.h"

#include "engine/drawing/Draw.h"

namespace Zelvan {

HardPicture* HardPicture::object() {
    return autoreleased(new HardPicture);
}

void HardPicture::draw() {
    Draw::setAliased(true);
    ZVUIBase::draw();
    Draw::setAliased(false);
}

}  // namespace Zelvan
