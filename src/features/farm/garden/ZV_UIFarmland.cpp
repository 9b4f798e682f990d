#include "features/farm/garden/ZV_UIFarmland.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "core/FunctionIds.h"
#include "core/Tables.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/farm/garden/ZV_UIFarmlandContent.h"
#include "features/farm/garden/ZV_UIFarmlandNavBar.h"
#include "protocol/Module_Fairy_tree.h"
#include "protocol/Module_Farm.h"

namespace Zelvan {

ZV_UIFarmland::ZV_UIFarmland() : navBar_(ZV_UIFarmlandNavBar::object()), content_(ZV_UIFarmlandContent::object()) {
    Dictionary* herbs = gameTable("map_herbs.plist");
    set(herbs ? herbs : record({}), "map_herbs");
}

ZV_UIFarmland::~ZV_UIFarmland() = default;

void ZV_UIFarmland::loadUIFace() {
    fillScreen(this, navBar_.get(), content_.get());
}

void ZV_UIFarmland::appearDidFinish() {
    content_->endLostBatch();
    if (!isFunctionOpen(function::fairyGarden)) return content_->askForPlainGarden();
    Module_Fairy_tree::_instance()->sendIs_fairy_tree_open();
}

void ZV_UIFarmland::asyncProcessDispatch(int, Dictionary* reply, AsyncDataTag_ tag) {
    if (!reply) return;
    const bool isAboutDew = tag == reply::farm::buy_coin_tree_count_info || tag == reply::farm::buy_coin_tree_count ||
                            tag == reply::farm::coin_tree_count_notify;
    if (isAboutDew || tag == reply::fairy_tree::is_fairy_tree_open) navBar_->asyncProcessData(reply, tag);
    if (isAboutDew) return;
    reply->set(box(navBar_->getCoinTreeCount()), "coinTreeCount");
    content_->asyncProcessData(reply, tag);
}

ZV_UIFarmland* garden() {
    return openPanel<ZV_UIFarmland>(panel::farmland);
}

ZV_UIFarmlandContent* gardenLand() {
    return garden() ? garden()->getContent() : nullptr;
}

bool isFairyGarden() {
    return garden() && gardenLand()->isFairy();
}

int gardenDew() {
    return garden() ? garden()->getNavBar()->getCoinTreeCount() : 0;
}

Dictionary* herbTable() {
    return garden() ? dictOf(garden()->get("map_herbs")) : nullptr;
}

Dictionary* herbRow(int id) {
    return dictOf(herbTable(), std::to_string(id));
}

}  // namespace Zelvan
