/*
 * Lays out the earthly map as it is constructed. config() first sets where the way into the sky
 * lies; initControls() reads those constants, so it has to run second. It puts down the
 * background, then the glowing entrance, whose height depends on the background's size, and last
 * the towns.
 */
#include "scene/map/ZV_UIWorldMap.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"

namespace Zelvan {

namespace {
constexpr float glowSeconds = 0.8333f, glowScale = 0.7f;

void addGlow(ZVButton* entrance) {
    ZVUIBase* glow = place(picture("ui_world_map", "世界地图_天界入口_特效.png"), center, entrance->getWidth() / 2,
                           entrance->getHeight() / 2, entrance);
    glow->setScale(glowScale);
    // One pulse takes two fades of 0.8333 s, out and in again, so about 1.67 s.
    glow->run(
        RepeatForever::create(Sequence::create({FadeTo::create(glowSeconds, 0), FadeTo::create(glowSeconds, 255)})));
}
}  // namespace

ZV_UIWorldMap::ZV_UIWorldMap(ZV_UITownMap& window) : ZV_UIMapBase(window) {
    config();
    initControls();
}

void ZV_UIWorldMap::config() {
    ZV_UIMapBase::config();
    setConstants({{"entrance_x", 156}, {"entrance_y", 176}});
}

void ZV_UIWorldMap::initControls() {
    static constexpr TownPlace places[] = {
        {1, {794, 101}},  {2, {842, 303}},  {3, {544, 330}},  {4, {395, 266}},  {5, {535, 464}},  {7, {497, 213}},
        {8, {646, 491}},  {9, {864, 440}},  {13, {280, 329}}, {14, {767, 338}}, {15, {265, 517}}, {21, {945, 380}},
        {22, {652, 340}}, {23, {447, 413}}, {24, {802, 536}}, {26, {619, 186}}, {27, {379, 495}}, {28, {329, 135}}};
    const Size area = setPicture("ui_world_map_bg", "世界地图_底图.png");
    // entrance_y counts from the top edge and is turned over here: on a picture 640 high, 176
    // becomes 464.
    ZVButton* entrance = addEntrance("ui_world_map", "世界地图_天界入口.png",
                                     {getFloatConfig("entrance_x"), area.height - getFloatConfig("entrance_y")});
    addGlow(entrance);
    Dictionary* lastTown = dictOf(worldDict(key::map_towns), std::to_string(lastWorldTown));
    // The comparison is strict: if the last town's key is 28, a player at 28 sees no entrance and
    // one at 29 does. Without an entry for that town it stays hidden.
    entrance->setVisible(lastTown && numOf(lastTown, "town_key") < worldNum(key::town_key));
    buildTown({.sheet = "ui_world_map", .framePrefix = "世界地图_", .places = places});
}

}  // namespace Zelvan
