#include "features/activities/lantern/ZV_UILanternFestivalReport.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/changes/MoveBy.h"
#include "game/tables/LanternAwards.h"

namespace Zelvan {

namespace {
constexpr std::size_t mostPending = 10;
constexpr float unitsASecond = 80;
}  // namespace

ZV_UILanternFestivalReport::ZV_UILanternFestivalReport() {
    ZV_UILanternFestivalReport::config();
}

ZV_UILanternFestivalReport* ZV_UILanternFestivalReport::object() {
    return autoreleased(new ZV_UILanternFestivalReport);
}

void ZV_UILanternFestivalReport::config() {
    setConstants({{"clip_fix", 16}});
}

void ZV_UILanternFestivalReport::loadUIFace() {
    setBackground("ui_lanternfestival", "lantern_report_bg.png");
    const float margin = getFloatConfig("clip_fix");
    setClippingRegion({margin, 0, getContentSize().width - 2 * margin, getContentSize().height});
    setEnableClipping(true);
}

void ZV_UILanternFestivalReport::async_handle_getawardreport(Dictionary* report) {
    if (!report) return;
    pending_.push_back(formatText("【%s】%s", textOf(report, "nickname").c_str(),
                                  parse_award_info(dictOf(report, "award_info")).c_str()));
    if (pending_.size() > mostPending) pending_.pop_front();
    if (!showing_) show_award_report();
}

// The next line starts when this one is half-way.
void ZV_UILanternFestivalReport::show_award_report() {
    showing_ = !pending_.empty();
    if (!showing_) return;
    const Size band = getContentSize();
    auto* line = place(ZV_UITextSprite::object(), centerLeft, band.width, band.height / 2, this);
    line->addText(pending_.front());
    line->generate();
    pending_.pop_front();

    const float way = band.width + line->getWidth(), seconds = way / unitsASecond;
    line->run(MoveBy::create(seconds, {-way, 0}));
    after(this, seconds / 2, [this] { show_award_report(); });
    after(this, seconds, [line] { line->removeFromParent(); });
}

}  // namespace Zelvan
