// Opening and closing a window of 100 buttons, against making and destroying the 200 bare sprites that they show.
#include "UI/Panels.h"
#include "UI/Registry.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZVWindows.h"
#include "UI/widgets/SheetFrame.h"
#include "benchmarks/Bench.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/AutoreleasePool.h"
#include "tests/support/TestWorld.h"

using namespace Zelvan;

namespace {
// Times a window with 100 buttons from opening to closing, with a frame after each step, against
// creating and freeing two sprites for each button. The window and the two pictures are registered
// beforehand under the type and names that both sides then use.
constexpr int buttons = 100, windowType = 31;
constexpr char sheet[] = "ui_common", normal[] = "人物界面小按钮.png", selected[] = "人物界面小按钮sel.png";

struct Crowded : ZVWindows {
    void loadUIFace() override {
        ZVWindows::loadUIFace();
        for (int i = 0; i < buttons; ++i) {
            ZVButton* button = ZVButton::object();
            button->setFrame(sheet, normal, selected);
            // Ten to a row: button 37 is at (420, 120).
            button->setPosition(float(i % 10 * 60), float(i / 10 * 40));
            button->bindOnTouchWithTarget(this, nullptr, i);
            addChild(button);
        }
    }
};
}  // namespace

int main() {
    const TestWorld world({}, sceneCity);
    const auto image = make<Image>(8, 8, std::vector<unsigned char>(8 * 8 * 4, 255));
    const auto texture = make<Texture>(image.get());
    for (const char* name : {normal, selected}) SpriteFrames::add(SpriteFrame::create(texture.get()), name);
    registerPanel<Crowded>(windowType);

    const auto window = [&] {
        ZVUIController::_instance()->pushOpen(windowType);
        // The frames after opening and closing bring the work left for the next frame into the
        // measured time.
        world.frames(1);
        ZVUIController::_instance()->close(false, 0);
        world.frames(1);
    };
    const auto sprites = [] {
        for (int i = 0; i < buttons; ++i)
            for (const char* name : {normal, selected}) bench::keep(Sprite::create(sheetFrame(sheet, name)));
        // The created sprites wait in the pool, so clearing it puts their destruction within the
        // measured time and keeps them from piling up over the 200 rounds.
        AutoreleasePool::main().clear();
    };
    bench::compare("window_of_buttons", 3.6, window, sprites, 200);
}
