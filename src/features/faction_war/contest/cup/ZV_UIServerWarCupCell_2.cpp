#include "features/faction_war/contest/cup/ZV_UIServerWarCupCell_2.h"

namespace Zelvan {

ZV_UIServerWarCupCell_2::ZV_UIServerWarCupCell_2() {
    config();
    initControls();
}

void ZV_UIServerWarCupCell_2::config() {
    setConstants({{"name_left_x", 176},
                  {"name_right_x", 569},
                  {"icon_sz", 90},
                  {"icon_bg_left_x", 243},
                  {"icon_bg_right_x", 498},
                  {"score_x", 374},
                  {"score_y", 100},
                  {"button_x", 374},
                  {"button_y", 71},
                  {"blank_x", 374},
                  {"blank_y", 71}});
}

void ZV_UIServerWarCupCell_2::initControls() {
    addStrip("澜星赛_杯赛表_背景条_2.png");
    create_control();
    addHeads("ui_farmland", "药园_人物选择_人物框.png");
}

}  // namespace Zelvan
