#include "features/chat/flowers/ZV_UIFlowerRanking.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/FitColumn.h"
#include "core/Text.h"
#include "engine/objects/Dictionary.h"
#include "features/chat/flowers/FlowerRows.h"
#include "features/chat/window/ChatText.h"
#include "protocol/Module_Send_flower.h"

namespace Zelvan {

namespace {
using namespace flowers;

Label* tanLabel(const std::string& text) {
    return label(text, 21, Color3(208, 169, 114));
}

bool hasMoreFlowers(Object* a, Object* b) {
    return numOf(a, "flower_count") > numOf(b, "flower_count");
}

constexpr float iconMargin = 6;  // two digits may touch the icon's picture

// Men have the odd role ids.
const char* sexIconOf(Object* player) {
    return numOf(player, "role_id") % 2 != 0 ? "图标_男.png" : "图标_女.png";
}
}  // namespace

void ZV_UIFlowerRanking::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 25}, {"player_x", 57}, {"player_y", 479}, {"total_x", 322}, {"total_y", 479}});
    setConstants({{"display_h", 435}, {"display_y", 464}, {"cell_h", 51}});
    setConstants({{"cell_rank_x", 57}, {"cell_sex_x", 80}, {"cell_name_x", 104}, {"cell_total_x", 322}});
}

void ZV_UIFlowerRanking::loadUIFace() {
    dressNarrowWindow(*this, "鲜花_鲜花榜.png");
    placeAt(tanLabel("玩家"), centerLeft, "player", this);
    placeAt(tanLabel("鲜花总数"), center, "total", this);
    const float width = getContentSize().width;
    list_ =
        place(rowScroll({width, getFloatConfig("display_h")}), topCenter, width / 2, getFloatConfig("display_y"), this);
    scalePanel(this);
}

void ZV_UIFlowerRanking::appearDidFinish() {
    Module_Send_flower::_instance()->sendSend_flower_ranking();
}

void ZV_UIFlowerRanking::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::send_flower::send_flower_ranking) async_handle_send_flower_ranking(reply);
}

void ZV_UIFlowerRanking::async_handle_send_flower_ranking(Dictionary* reply) {
    RowList rows(list_);
    int rank = 0;
    for (const Entry& player : sortedEntries(dictOf(reply, "ranking_list"), hasMoreFlowers))
        rows.add(rowFor(++rank, player.value));
    rows.done();
}

ZVUIBase* ZV_UIFlowerRanking::rowFor(int rank, Object* player) const {
    ZVUIBase* row = emptyRow(list_->getWidth(), getFloatConfig("cell_h"));
    const float middle = row->getHeight() / 2;
    Label* rankLabel = tanLabel(std::to_string(rank));
    Label* name = tanLabel(formatText("[%s]", textOf(player, "nickname").c_str()));
    Label* total = label(std::to_string(numOf(player, "flower_count")));
    const float totalX = getFloatConfig("cell_total_x");
    fitColumn(rankLabel, getFloatConfig("cell_sex_x") - getFloatConfig("cell_rank_x") + iconMargin);
    fitColumn(name, totalX - total->getContentSize().width / 2 - getFloatConfig("cell_name_x"));

    place(rankLabel, centerLeft, getFloatConfig("cell_rank_x"), middle, row);
    place(picture("ui_common", sexIconOf(player)), centerLeft, getFloatConfig("cell_sex_x"), middle, row);
    place(name, centerLeft, getFloatConfig("cell_name_x"), middle, row);
    place(total, center, totalX, middle, row);
    return underlined(row);
}

}  // namespace Zelvan
