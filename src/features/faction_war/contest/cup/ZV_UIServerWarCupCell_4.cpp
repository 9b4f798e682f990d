#include "features/faction_war/contest/cup/ZV_UIServerWarCupCell_4.h"

namespace Zelvan {

ZV_UIServerWarCupCell_4::ZV_UIServerWarCupCell_4() {
    config();
    initControls();
}

void ZV_UIServerWarCupCell_4::config() {
    setConstants({{"name_left_x", 153},
                  {"name_right_x", 448},
                  {"icon_sz", 64},
                  {"icon_bg_left_x", 200},
                  {"icon_bg_right_x", 397},
                  {"score_x", 300},
                  {"score_y", 0},
                  {"button_x", 649},
                  {"button_y", 0},
                  {"blank_x", 649},
                  {"blank_y", 0}});
}

void ZV_UIServerWarCupCell_4::initControls() {
    addStrip("澜星赛_杯赛表_背景条_4.png");
    create_control();
    addHeads("ui_common2", "丹药物品框.png");
    centreVertically();
}

}  // namespace Zelvan
