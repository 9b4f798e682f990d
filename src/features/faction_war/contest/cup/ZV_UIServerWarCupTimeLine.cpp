#include "features/faction_war/contest/cup/ZV_UIServerWarCupTimeLine.h"

#include "UI/Build.h"
#include "core/Values.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_serverwar_cup";
constexpr const char *toCome = "澜星赛_杯赛表_时间线_灰色.png", *fought = "澜星赛_杯赛表_时间线_绿色.png",
                     *underWay = "澜星赛_杯赛表_时间线_黄色.png";
}  // namespace

ZV_UIServerWarCupTimeLine::ZV_UIServerWarCupTimeLine() {
    config();
    initControls();
}

ZV_UIServerWarCupTimeLine* ZV_UIServerWarCupTimeLine::object() {
    return autoreleased(new ZV_UIServerWarCupTimeLine);
}

void ZV_UIServerWarCupTimeLine::config() {
    ZVUIBase::config();
    setConstants({{"edge_x", 13.5f}, {"edge_x_off", 161}, {"point_x", 16}, {"point_x_off", 160.5f}});
}

void ZV_UIServerWarCupTimeLine::initControls() {
    setContentSize(place(picture(sheet, "澜星赛_杯赛表_时间线_底.png"), bottomLeft, 0, 0, this)->getContentSize());
    const float y = getContentSize().height / 2;
    for (int i = 0; i + 1 < bouts; ++i) {
        const float x = getFloatConfig("edge_x") + float(i) * getFloatConfig("edge_x_off");
        segments_[i] = place(picture(sheet, "澜星赛_杯赛表_时间线_线段.png"), centerLeft, x, y, this);
        segments_[i]->setVisible(false);
    }
    for (int i = 0; i < bouts; ++i) {
        const float x = getFloatConfig("point_x") + float(i) * getFloatConfig("point_x_off");
        points_[i] = place(picture(sheet, toCome), center, x, y, this);
        times_[i] = place(label(""), topCenter, x, 0, this);
    }
}

void ZV_UIServerWarCupTimeLine::set_timeline(int bout) {
    if (bout >= 0 && bout < bouts) showProgress(bout);
}

void ZV_UIServerWarCupTimeLine::set_timeline_done() {
    showProgress(bouts);
}

void ZV_UIServerWarCupTimeLine::set_timeline_empty() {
    showProgress(-1);
    for (ZVUIBase* point : points_) point->setVisible(false);
}

void ZV_UIServerWarCupTimeLine::showProgress(int current) {
    for (int i = 0; i + 1 < bouts; ++i) segments_[i]->setVisible(i < current);
    for (int i = 0; i < bouts; ++i) {
        points_[i]->set_frame(sheet, i < current ? fought : i == current ? underWay : toCome);
        points_[i]->setVisible(true);
        times_[i]->setColor(i == current ? orange : white);
    }
}

void ZV_UIServerWarCupTimeLine::set_text(int bout, const std::string& text) {
    if (Label* time = itemAt(times_, bout)) time->setString(text);
}

}  // namespace Zelvan
