// The place where the gallery's panels open.
#pragma once

#include "scene/ZVScene.h"

namespace Zelvan {

class GalleryScene : public ZVScene {
public:
    GalleryScene();

protected:
    void loadingScene() override;
};

}  // namespace Zelvan
