// How a scene is built from its file.
#include "UI/widgets/SheetFrame.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/files/Files.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/ParallaxNode.h"
#include "engine/objects/Array.h"
#include "engine/platform/Log.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/places/SceneFile.h"
#include "scene/places/SceneOrder.h"
#include "scene/walking/ZVCollisionDetect.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int defaultDepth = 10;
constexpr float farScale = 3;  // the far layer's pictures are small
constexpr int townBelowRealm = 28;

// Columns of pictures from the left, each from the bottom. Answers the size of them all.
Size layOut(Object* columns, Node* layer) {
    // Two columns, one of two pictures 400 by 300 and one of a single picture 400 by 500, give a
    // grid of 800 by 600. A picture that can't be found takes no room, so those above it move
    // down.
    Size grid;
    for (Object* column : listOf(columns)) {
        Size filled;
        for (Object* entry : listOf(column)) {
            const std::string name = textOf(entry);
            SpriteFrame* frame = isPlainName(name) ? sheetFrame(name, name + ".png") : nullptr;
            if (!frame) {
                log("no background %s.plist", name.c_str());
                continue;
            }
            Sprite* sprite = Sprite::create(frame);
            // Anchored at its lower left corner, so that the sums so far are its position.
            sprite->setAnchorPoint({});
            sprite->setPosition(grid.width, filled.height);
            layer->addChild(sprite);
            // A column is as wide as the last picture put into it, so its pictures should share
            // one width.
            filled = {sprite->getContentSize().width, filled.height + sprite->getContentSize().height};
        }
        grid = {grid.width + filled.width, std::max(grid.height, filled.height)};
    }
    return grid;
}
}  // namespace

// Any type not named here is a city and shares the class name scene_city; an empty name means that
// there is no file to build from.
std::string ZVScene::getSceneClassName() const {
    switch (getSceneType()) {
        case sceneLoading: return "scene_loading";
        case scenePlayerSelection: return "scene_player_selection";
        case sceneInstanceDungeon: return "scene_instancedungeon";
        case sceneNone:
        case sceneEmpty: return "";
        default: return "scene_city";
    }
}

Dictionary* ZVScene::readSceneFile() {
    return sceneFile(getSceneClassName(), plistSuffix_);
}

void ZVScene::loadingScene() {
    // Relies on the order of the scene types: those up to the player selection aren't built from a
    // file here.
    if (getSceneType() <= scenePlayerSelection) return log("Scene_Loading Jump loadingScene()");
    if (getSceneClassName().empty()) return;
    sceneInfo_ = readSceneFile();
    // Without its file a place still has the menu, whose map leads out of it.
    if (!sceneInfo_ || textOf(sceneInfo(), "showui") == "1") addHud();
    if (textOf(sceneInfo(), "parallax") == "1") addMap();
    if (getSceneType() == sceneInstanceDungeon) hideActivityStrip();
}

void ZVScene::addHud() {
    systemUi_ = UILayer_Main::object();
    addChild(systemUi_.get(), layer::hud);
}

// Puts the map together in an order that counts: the role layer first, then the pictures, which
// settle the map's scale and size, then the collision map, NPCs and portals, which are placed by
// these.
void ZVScene::addMap() {
    parallax_ = ParallaxNode::create();
    roleLayer_ = ZVRoleLayer::create();
    // The ratio of 1 moves the figures sideways in full step with the map; 0 keeps them from
    // moving up and down with it.
    parallax_->addChild(roleLayer_, ZVRoleLayer::zInParallax, {1, 0}, {});
    addChild(parallax_, layer::map);
    backgroundRect_ = mainLayerRect_ = Rect({}, Director::getWindowSize());  // should the pictures be missing
    if (const Array* backgrounds = arrayOf(sceneInfo(), "backgrounds")) {
        // The file lists the far layer first, but the main one must be spliced first: it sets
        // scaleDefault_ and backgroundRect_, by which the near and far layers are scaled and
        // placed.
        spliceImgs(parallax_, dictOf(backgrounds->at(1)), mainLayer);
        spliceImgs(parallax_, dictOf(backgrounds->at(2)), nearLayer);
        spliceImgs(parallax_, dictOf(backgrounds->at(0)), farLayer);
        addCollisionMap();
    }
    addNpcs();
    addPortals();
}

void ZVScene::spliceImgs(ParallaxNode* parallax, Dictionary* background, int tag) {
    Layer* layer = autoreleased(new Layer);
    const Size grid = layOut(memberOf(background, "img"), layer);
    if (!parallax || grid.height <= 0) return;
    if (tag == mainLayer) {
        // The main layer is fitted to the window's height: a grid of 2000 by 512 in a window 640
        // high is scaled by 1.25 to 2500 by 640. mainLayerRect_ keeps the unscaled size,
        // backgroundRect_ the scaled one.
        scaleDefault_ = Director::getWindowSize().height / grid.height;
        mainLayerRect_ = Rect({}, grid);
        backgroundRect_ = Rect(0, 0, grid.width * scaleDefault_, grid.height * scaleDefault_);
    }
    const float scale = tag == farLayer ? scaleDefault_ * farScale : scaleDefault_;
    const Size map = backgroundRect_.size;
    // The far layer is centred and hangs from the map's top. On a map of 2500 by 640, a grid of
    // 400 by 100 at scale 3.75 covers 1500 by 375 and so starts at (500, 265).
    const Point offset =
        tag == farLayer ? Point((map.width - grid.width * scale) / 2, map.height - grid.height * scale) : Point();
    // Presence is tested, not the value, so that a depth or ratio of 0 in the file is kept; a
    // ratio of 0 makes a layer stand still.
    const int depth = memberOf(background, "z") ? numOf(background, "z") : defaultDepth;
    const float ratio = memberOf(background, "ratio") ? numOf<float>(background, "ratio") : 1;
    layer->setAnchorPoint({});
    layer->setTag(tag);
    layer->setScale(scale);
    parallax->addChild(layer, depth, {ratio, 0}, offset);
}

// Looks for the ground in three places: the tiles within the scene's file, a map of the scene's
// own, then the common one.
void ZVScene::addCollisionMap() {
    collisionDetect_ = make<ZVCollisionDetect>();
    Dictionary* tiles = dictOf(sceneInfo(), "tile_map");
    // Both members are needed; with either missing the tiles are left aside and a map file is
    // read.
    if (memberOf(tiles, "hCount") && memberOf(tiles, "tile_map")) {
        collisionDetect_->initWithFlashTileMap(tiles, backgroundRect_);
        return;
    }
    const std::string own = sceneFileStem(getSceneClassName(), plistSuffix_) + ".tmx";
    const std::string file = Files::exists(own) ? own : "map_format.tmx";
    collisionDetect_->initWithTMXFile(Files::fullPath(file), scaleDefault_);
    if (collisionDetect_->getTiledmap()) return;
    log("no map in %s: all ground is open", file.c_str());
    // Dropped rather than kept empty, as a null collisionDetect_ stands for open ground.
    collisionDetect_ = nullptr;
}

void ZVScene::addNpcs() {
    for (Object* entry : listOf(memberOf(sceneInfo(), "npcs"))) {
        // The file gives positions in the server's measure; they are converted before the figure
        // is placed.
        const Point place = fromServerMap(numOf<float>(entry, "position_x"), numOf<float>(entry, "position_y"));
        ZVRoleSprite* npc =
            setRole(npcTag(numOf(entry, "npcid")), textOf(entry, "name"), textOf(entry, "plist"), place);
        if (!npc) continue;
        npcs_.emplace_back(npc);
        npc->setFit(true);
        npc->setDefaultSymbol(textOf(entry, "business"));
        npc->setSymbol(nullptr, aboveHead, false);
        npc->setCanTouch(touchNpc);
        npc->setStand(true);
    }
}

// One above the other at the map's right end; that of the realm in its middle.
void ZVScene::addPortals() {
    const Size map = backgroundRect_.size;
    // On a map 600 high the portals stand at heights 90, 180 and 360, each 35 farther left than
    // the one before. Doubling soon leaves the map, so this suits only a few.
    Point place(map.width * 0.95f, map.height * 0.15f);
    for (Object* entry : listOf(memberOf(sceneInfo(), "instance_dungeon"))) {
        const int id = numOf(entry, "tag");
        // This moves the running place itself, so any portal listed after the realm's goes on from
        // there and not from the right end.
        if (id == realmPortal)
            place = {map.width * 0.5f, map.height * (worldNum(key::town_id) == townBelowRealm ? 0.2f : 0.05f)};
        if (ZVRoleSprite* portal = setRole(npcTag(id), textOf(entry, "name"), textOf(entry, "name"), place)) {
            portal->setFit(true);
            portal->setSymbol(nullptr, underFeet, false);
            portal->setCanTouch(touchPortal);
            portal->setStand(true);
        }
        // Moved on even when no figure could be made, so a missing portal leaves its gap and the
        // others keep their places.
        place = {place.x - 35, place.y * 2};
    }
}

}  // namespace Zelvan
