// A frame with a panel on an opaque backdrop, against a frame of the town beneath: that one isn't drawn meanwhile.
#include "UI/Panels.h"
#include "UI/Registry.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZVWindows.h"
#include "UI/widgets/SheetFrame.h"
#include "application/Game.h"
#include "benchmarks/Bench.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Texture.h"
#include "scene/SceneRegistry.h"
#include "scene/ZVScene.h"
#include "tests/support/TestWorld.h"

#include <GLES2/gl2.h>

using namespace Zelvan;

namespace {
// Times a frame with a window open on its backdrop against one with the same window hidden, when
// the eight full-screen layers of the town have to be drawn. The scene and the panel are
// registered first, then the window is opened once; the two sides differ only in its visibility.
constexpr int townLayers = 8, windowType = 31;

SpriteFrame* fullScreen() {
    // One opaque white picture of 960 x 640 pixels, four bytes each, serves the layers and the
    // backdrop alike.
    static const auto image = make<Image>(960, 640, std::vector<unsigned char>(960 * 640 * 4, 255));
    static const auto texture = make<Texture>(image.get());
    return SpriteFrame::create(texture.get());
}

struct TownOfLayers : ZVScene {
    void loadingScene() override {
        for (int i = 0; i < townLayers; ++i) {
            Sprite* layer = Sprite::create(fullScreen());
            layer->setAnchorPoint({});
            addChild(layer);
        }
    }
};
}  // namespace

int main() {
    registerScene<TownOfLayers>(sceneCity);
    registerPanel<ZVWindows>(windowType);
    const TestWorld world({}, sceneCity);
    View::makeSurface(View::offscreen, 960, 640);
    Game::restoreGraphics();
    SpriteFrames::add(fullScreen(), "界面背景.png");
    openWithBackdrop(windowType, nullptr);
    world.frames(2);

    const auto frame = [&](bool withPanel) {
        openController()->setVisible(withPanel);
        world.frames(1);
        // Waits for the drawing to end, so that its work falls within the measured call.
        glFinish();
    };
    bench::compare(
        "panel_over_town", 0.23, [&] { frame(true); }, [&] { frame(false); });
}
