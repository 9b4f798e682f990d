#include "features/faction_war/contest/cup/ZV_UIServerWarCupCell_16_8.h"

#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UILink.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr float scoreSize = 27.3f;

void write(ZV_UILink* link, const std::string& name) {
    link->removeAllText();
    link->addText(name);
    link->generate();
}
}  // namespace

ZV_UIServerWarCupCell_16_8::ZV_UIServerWarCupCell_16_8() {
    config();
    initControls();
}

void ZV_UIServerWarCupCell_16_8::config() {
    setConstants({{"name_left_x", 126},
                  {"name_right_x", 198},
                  {"icon_sz", 0},
                  {"score_x", 162},
                  {"score_y", 0},
                  {"button_x", 649},
                  {"button_y", 0},
                  {"blank_x", 649},
                  {"blank_y", 0}});
}

void ZV_UIServerWarCupCell_16_8::initControls() {
    addStrip("澜星赛_杯赛表_背景条_16_8.png");
    create_control();
    score_->setFontSize(scoreSize);
    centreVertically();
}

void ZV_UIServerWarCupCell_16_8::set_name(const std::string& leftName, const std::string& rightName, int, int) {
    write(left_.name, leftName);
    fitColumn(left_.name, left_.name->getX());
    write(right_.name, rightName);
}

}  // namespace Zelvan
