#include "features/bosses/arena/ZV_UISuperSportTopCell.h"

#include "UI/Build.h"
#include "UI/text/FitColumn.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr float textSize = 21;
constexpr float halfLevel = 20;  // the level's width, to the left of its middle

// The arrow follows the number of the ranking: it points down for one who has climbed.
const char* trendOf(Dictionary* hero) {
    const bool isSmaller = numOf(hero, "ranking") < numOf(hero, "last_ranking");
    return isSmaller ? "竞技场_英雄榜_趋势下降.png" : "竞技场_英雄榜_趋势上升.png";
}
}  // namespace

ZV_UISuperSportTopCell::ZV_UISuperSportTopCell() {
    config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
}

ZV_UISuperSportTopCell* ZV_UISuperSportTopCell::object() {
    return autoreleased(new ZV_UISuperSportTopCell);
}

void ZV_UISuperSportTopCell::config() {
    ZVUIBase::config();
    setConstants({{"width", 324}, {"height", 42}});
    setConstants({{"player_x", 0}, {"level_x", 156}, {"combat_x", 230}, {"trend_x", 316}});
}

void ZV_UISuperSportTopCell::setInfo(Dictionary* hero) {
    const float middle = getHeight() / 2;
    const std::string name = formatText("%d %s", numOf(hero, "ranking"), textOf(hero, "player_nickname").c_str());
    fitColumn(place(label(name, textSize, orange), centerLeft, getFloatConfig("player_x"), middle, this),
              getFloatConfig("level_x") - halfLevel - getFloatConfig("player_x"));
    place(label(std::to_string(numOf(hero, "player_level"))), center, getFloatConfig("level_x"), middle, this);
    place(label(std::to_string(numOf(hero, "war_power"))), center, getFloatConfig("combat_x"), middle, this);
    place(picture("ui_supersport_top", trendOf(hero)), center, getFloatConfig("trend_x"), middle, this);
}

}  // namespace Zelvan
