#include "playground/gallery/GalleryScene.h"

#include "UI/Panels.h"
#include "engine/nodes/ColorLayer.h"
#include "playground/gallery/Board.h"

namespace Zelvan {

GalleryScene::GalleryScene() {
    addChild(ColorLayer::create(34, 40, 48, 255));
}

void GalleryScene::loadingScene() {
    pushPanel(Board::type);
}

}  // namespace Zelvan
