// A frame with 50 walking figures with names, mounts and followers, nothing drawn, against as many bare sprites as
// they show pictures, each moved and animated by an action.
#include "UI/widgets/SheetFrame.h"
#include "benchmarks/Bench.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/engine.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"
#include "tests/support/MemoryFiles.h"

using namespace Zelvan;

namespace {
// Measures what a walking figure costs beyond its pictures. Each of ten turns fills the role layer
// with 50 figures, times them, counts the pictures they show and empties the layer; then as many
// bare sprites take their place and are timed in the same way. The smallest time of each side over
// all turns gives the printed ratio. The view is opened without a surface, so only the work of the
// nodes counts.
constexpr int figures = 50, framesPerRound = 20, framesOfGait = 4;
constexpr float frameSeconds = 1 / 30.0f;
constexpr Point farAway(1e6f, 200);

// Four empty frames, as many as framesOfGait: the loader ignores the names it is given, so the
// keys alone matter.
constexpr char sheet[] =
    "<plist><dict><key>frames</key><dict><key>0</key><dict/><key>1</key><dict/>"
    "<key>2</key><dict/><key>3</key><dict/></dict></dict></plist>";

// Both actions point to the same sheet, so a standing figure has the same four frames as a walking
// one.
std::string actionFile() {
    std::string file = "<plist><dict><key>action</key><dict>";
    for (const std::string action : {"stand", "walk"})
        file += "<key>" + action + "</key><dict><key>actionplist</key><string>gait.plist</string></dict>";
    return file + "</dict></dict></plist>";
}

SpriteFrame* anyPicture(const std::string&, const std::string&) {
    // 4 x 4 pixels of four bytes make the 64. Every call makes a texture of its own.
    return SpriteFrame::create(Texture::create(make<Image>(4, 4, std::vector<unsigned char>(64, 255)).get()));
}

struct Square : ZVScene {
    // Members are initialized before this body runs, so the layer exists here although it is
    // declared last.
    Square() { addChild(layer); }
    ZVRoleLayer* getRoleLayer() const override { return layer; }
    // Goes straight to Scene and so passes over what ZVScene itself does at this point; onExit
    // does the same.
    void onEnterTransitionDidFinish() override { Scene::onEnterTransitionDidFinish(); }
    void onExit() override { Scene::onExit(); }
    ZVRoleLayer* const layer = ZVRoleLayer::create();
};

void addFigure(ZVRoleLayer* layer, int id) {
    ZVRoleSprite* role = layer->setRole(id, ZVRoleHelper::getRole("", "figure"), {float(id) * 20, 200});
    role->setDisableAsyncLoadres(true);
    role->setNickName("青衣剑客", {255, 255, 255}, "逍遥派", {150, 200, 100});
    // The number 1 matches the key "1" that main puts into map_mounts before the scene opens.
    role->setTransport(1);
    role->setStand(true);
    role->follower_add("figure", "pet");
    walkTo(role, farAway);
}

// Adds up the sprites with a texture in the whole tree. A hidden child counts as 0 together with
// all below it; the node passed in isn't checked for visibility itself.
int picturesIn(Node* node) {
    const auto* sprite = dynamic_cast<Sprite*>(node);
    int pictures = sprite && sprite->getTexture() ? 1 : 0;
    for (Node* child : node->getChildren()) pictures += child->isVisible() ? picturesIn(child) : 0;
    return pictures;
}

Ref<Node> bareSprites(int count) {
    ZVRoleHelper::Frames frames;
    while (frames.size() < framesOfGait) frames.emplace_back(anyPicture("", ""));
    const auto all = make<Node>();
    while (count-- > 0) {
        Sprite* sprite = Sprite::create();
        all->addChild(sprite);
        // A turn lasts 1 second and 20 rounds of 20 / 30 seconds, some 14 seconds of game time, so
        // a move of 2,000 seconds is still under way at its end.
        sprite->run(MoveTo::create(2000, farAway));
        sprite->run(RepeatForever::create(Animate::create(Animation::create(frames, 1.0f / framesOfGait))));
    }
    return all;
}

// The best of some rounds, once everyone has set out.
double secondsOfFrames() {
    auto frames = [] { Director::frames(framesPerRound * frameSeconds); };
    Director::frames(1);
    double best = 1e9;
    for (int round = 0; round < 20; ++round) best = std::min(best, bench::secondsFor(frames));
    return best;
}
}  // namespace

int main() {
    View::open(View::none, 960, 640);
    MemoryFiles files{{"gait.plist", sheet}, {"figure.plist", actionFile()}};
    setFrameLoader(anyPicture);
    ZVWorld::registerScene(sceneCity, []() -> ZVSceneBase* { return new Square; });
    world()->set(record({{"1", box("figure")}}), key::map_mounts);
    world()->changeScene(sceneCity);
    Director::frames(2);
    ZVRoleLayer* layer = roleLayer();
    if (!layer) return 1;

    double ours = 1e9, reference = 1e9;
    for (int turn = 0; turn < 10; ++turn) {
        for (int id = 1; id <= figures; ++id) addFigure(layer, id);
        ours = std::min(ours, secondsOfFrames());
        const int pictures = picturesIn(layer);
        // Body, mount, shadow, the follower and his shadow; and the names that find room in the crowd.
        if (pictures <= figures * 5) return 1;
        // The figures must be gone before the sprites are timed, and the sprites before the next
        // turn, or one side would pay for the other and the next count would be too high.
        layer->removeAllRoleWithMainRole(true);

        const Ref<Node> bare = bareSprites(pictures);
        layer->addChild(bare.get());
        reference = std::min(reference, secondsOfFrames());
        bare->removeFromParent();
    }
    std::printf("crowd %.2f 2.00\n", ours / reference);
}
