#include "scene/map/ZV_UISkyMap.h"

#include "UI/controls/ZVButton.h"

namespace Zelvan {

ZV_UISkyMap::ZV_UISkyMap(ZV_UITownMap& window) : ZV_UIMapBase(window) {
    config();
    initControls();
}

void ZV_UISkyMap::config() {
    ZV_UIMapBase::config();
    setConstants({{"entrance_x", 1027}, {"entrance_y", 56}, {"entrance_w", 127}, {"entrance_h", 157}});
}

void ZV_UISkyMap::initControls() {
    static constexpr TownPlace places[] = {{29, {875, 201}}, {30, {114, 548}}};
    setPicture("ui_sky_map_bg", "天界地图_底图.png");
    ZVButton* entrance = addEntrance("ui_sky_map", "天界地图_世界入口.png",
                                     Point(getFloatConfig("entrance_x"), getFloatConfig("entrance_y")) * pictureScale);
    const Size area(getFloatConfig("entrance_w"), getFloatConfig("entrance_h"));
    entrance->setTouchArea(
        {Point(entrance->getWidth() - area.width, entrance->getHeight() - area.height) * 0.5f, area});
    buildTown({.sheet = "ui_sky_map", .framePrefix = "天界地图_", .places = places});
}

}  // namespace Zelvan
