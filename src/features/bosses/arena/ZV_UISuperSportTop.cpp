#include "features/bosses/arena/ZV_UISuperSportTop.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/lists/PagedList.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "features/bosses/BossesPanels.h"
#include "features/bosses/arena/ZV_UISuperSportTopCell.h"
#include "protocol/Module_Super_sport.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_supersport_top";
constexpr int rowsPerPage = 5;
constexpr float textSize = 21, pageHeight = 264, pagesBelowMiddle = 44;
constexpr Color3 headerColor(209, 168, 116);

constexpr struct {
    const char *text, *x;
    Point anchor;
} headers[] = {{"玩家", "player_x", centerLeft},
               {"等级", "level_x", center},
               {"战力", "combat_x", center},
               {"趋势", "trend_x", center}};
}  // namespace

ZV_UISuperSportTop::ZV_UISuperSportTop() = default;
ZV_UISuperSportTop::~ZV_UISuperSportTop() = default;

void ZV_UISuperSportTop::config() {
    ZVWindows::config();
    setConstants({{"cell_y_inc", 55}, {"text_y", 319}});
    setConstants({{"player_x", 66}, {"level_x", 222}, {"combat_x", 299}, {"trend_x", 379}});
}

void ZV_UISuperSportTop::loadUIFace() {
    setBackground(sheet, "竞技场_英雄榜_背景.png");
    setTitle(sheet, "竞技场_英雄榜_标题.png");
    addHeaders();

    const Size face = getContentSize();
    auto* plane = place(ZVFlipPlane::object(), center, face.width / 2, face.height / 2 - pagesBelowMiddle, this);
    plane->setFlipV(true);
    plane->setFlipMargin(0);
    plane->setContentSize({face.width, pageHeight});
    pages_ = make<PagedList>(plane, nullptr, panel::scrollTemplate, rowsPerPage,
                             [this](ZVContentPlaneBase* page, int first, int count) { fillPage(page, first, count); });
    scalePanel(this);
}

void ZV_UISuperSportTop::addHeaders() {
    for (const auto& header : headers)
        place(label(header.text, textSize, headerColor), header.anchor, getFloatConfig(header.x),
              getFloatConfig("text_y"), this);
}

void ZV_UISuperSportTop::appearDidFinish() {
    Module_Super_sport::_instance()->sendGet_ranking_top();
}

void ZV_UISuperSportTop::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag != reply::super_sport::get_ranking_top) return;
    set(dictOf(reply, "ranking_list"), "ranking_list");
    pages_->setCount(int(entriesOf(get("ranking_list")).size()));
}

void ZV_UISuperSportTop::fillPage(ZVContentPlaneBase* page, int first, int count) const {
    page->removeAllChildren();
    for (int row = 0; row < count; ++row) {
        Dictionary* hero = dictOf(get("ranking_list"), std::to_string(first + row));
        if (!hero) return;
        place(ZV_UISuperSportTopCell::object(), topCenter, getContentSize().width / 2,
              pageHeight - float(row) * getFloatConfig("cell_y_inc"), page)
            ->setInfo(hero);
    }
}

}  // namespace Zelvan
