// The place where the gallery's panels open.
#pragma once

#include "scene/ZVScene.h"

namespace Zelvan {

class GalleryScene : public ZVScene {
public:
    GalleryScene();
    ZVUIBase* getGuideBase() const override { return guideBase_; }

protected:
    void loadingScene() override;

private:
    ZVUIBase* const guideBase_;  // child
};

}  // namespace Zelvan
