#include "playground/gallery/GalleryScene.h"

#include "UI/Panels.h"
#include "UI/widgets/ZVUIBase.h"
#include "engine/nodes/ColorLayer.h"
#include "playground/gallery/Board.h"

namespace Zelvan {

GalleryScene::GalleryScene() : guideBase_(ZVUIBase::object()) {
    addChild(ColorLayer::create(34, 40, 48, 255));
    scalePanel(guideBase_);
    addChild(guideBase_);
}

void GalleryScene::loadingScene() {
    pushPanel(Board::type);
}

}  // namespace Zelvan
