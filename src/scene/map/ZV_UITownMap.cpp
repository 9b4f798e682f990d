#include "scene/map/ZV_UITownMap.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/actions/changes/ScaleTo.h"
#include "scene/map/ZV_UISkyMap.h"
#include "scene/map/ZV_UIWorldMap.h"

namespace Zelvan {

namespace {
constexpr float swapDelay = 0.5f, swapSeconds = 1.5f, cloudFadeSeconds = 0.4f, cloudGrowth = 2.1f;
enum Depth { comingMap, leavingMap, clouds };

// Across the window, towards its lower right corner.
void drift(ZVUIBase* cloud, float delay, float windowWidth) {
    const Point end(windowWidth + cloud->getWidth(), -cloud->getHeight());
    auto* fade = Sequence::create({Delay::create(swapSeconds - cloudFadeSeconds), FadeTo::create(cloudFadeSeconds, 0)});
    cloud->run(Sequence::create(
        {Delay::create(delay),
         Spawn::create({MoveTo::create(swapSeconds, end), ScaleTo::create(swapSeconds, cloudGrowth), fade})}));
    after(cloud, delay + swapSeconds, [cloud] { cloud->removeFromParent(); });
}
}  // namespace

int ZV_UITownMap::getCurrentTown() {
    const int town = worldNum(key::town_id);
    return town == factionTown ? worldNum(key::last_city_town_id) : town;
}

void ZV_UITownMap::loadUIFace() {
    ZVWindows::loadUIFace();
    getCloseButton()->setVisible(false);  // the maps have their own
    const Size face = getVirtualContentSize();
    setContentSize(face);
    setBackgroundColor({0, 0, 0, 255});
    worldMap_ = place(autoreleased(new ZV_UIWorldMap(*this)), center, face.width / 2, face.height / 2, this);
    skyMap_ = place(autoreleased(new ZV_UISkyMap(*this)), center, face.width / 2, face.height / 2, this);
    (getCurrentTown() <= ZV_UIMapBase::lastWorldTown ? skyMap_ : worldMap_)->setVisible(false);
    scalePanel(this);
}

ZV_UIMapBase* ZV_UITownMap::shownMap() const {
    return worldMap_->isVisible() ? worldMap_ : skyMap_;
}

void ZV_UITownMap::enterTown(int townId) {
    finder_ = townId != 0;
    if (finder_) shownMap()->enterTown(townId);
}

// A way that ends here is not taken up again in the next town.
void ZV_UITownMap::setFinder(bool finder) {
    if (finder_ && !finder) world()->del(key::finderByType);
    finder_ = finder;
}

void ZV_UITownMap::swap_map(int townId) {
    if (fading_) return;
    fading_ = true;
    addClouds();
    ZV_UIMapBase *from = shownMap(), *to = from == worldMap_ ? skyMap_ : worldMap_;
    reorderChild(to, comingMap);
    reorderChild(from, leavingMap);
    to->setVisible(true);
    to->setOpacity(255);
    from->stopAllActions();
    from->run(Sequence::create({Delay::create(swapDelay), FadeOut::create(swapSeconds)}));
    after(this, swapDelay + swapSeconds, [=, this] { finishSwap(from, to, townId); });
}

void ZV_UITownMap::finishSwap(ZV_UIMapBase* from, ZV_UIMapBase* to, int townId) {
    fading_ = false;
    from->setVisible(false);
    if (to->isTownExist(townId))
        to->enterTown(townId);
    else
        setFinder(false);  // it is on neither map
}

void ZV_UITownMap::addClouds() {
    const Size face = getContentSize();
    const struct {
        const char* frame;
        Point anchor, start;
        float delay;
    } all[] = {{"世界地图_云层_1.png", bottomRight, {0, face.height}, 0},
               {"世界地图_云层_2.png", topRight, {face.width / 3, 0}, swapDelay},
               {"世界地图_云层_2.png", {0.4f, 0}, {face.width * 2 / 3, face.height}, swapDelay}};
    for (const auto& cloud : all)
        drift(
            place(picture("ui_world_map_cloud", cloud.frame), cloud.anchor, cloud.start.x, cloud.start.y, this, clouds),
            cloud.delay, face.width);
}

}  // namespace Zelvan
