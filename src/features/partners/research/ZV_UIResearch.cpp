#include "features/partners/research/ZV_UIResearch.h"

#include "UI/Build.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/panels/FullScreen.h"
#include "core/Values.h"
#include "features/partners/PartnersPanels.h"
#include "features/partners/research/ZV_UIResearchTemplate.h"
#include "features/partners/research/ZV_UIResearchTopBar.h"
#include "protocol/Module_Research.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr std::size_t perPage = ZV_UIResearchTemplate::artsPerPage;

bool compareByKeyValue(Object* a, Object* b) {
    return numOf(a, "order_key") < numOf(b, "order_key");
}
}  // namespace

ZV_UIResearch::ZV_UIResearch() {
    setAnchorPoint(bottomLeft);
    setContentSize(getVirtualContentSize());
}

ZV_UIResearch::~ZV_UIResearch() = default;

void ZV_UIResearch::config() {
    ZVContentPlaneBase::config();
    setConstants({{"template_width", 921}, {"template_height", 546}, {"indicator_y", 50}});
}

void ZV_UIResearch::loadUIFace() {
    bar_ = autoreleased(new ZV_UIResearchTopBar);
    addContent(bar_);
    const float middle = getContentSize().width / 2, top = getContentSize().height - bar_->getHeight();
    shrinkToScreen(place(picture("ui_bg_921_546", "背景_921_546.png"), topCenter, middle, top, this));

    plane_ = place(ZVFlipPlane::object(), topCenter, middle, top, this);
    plane_->setContentSize({getFloatConfig("template_width"), getFloatConfig("template_height")});
    shrinkToScreen(plane_);
    const float dotsY = heightBeside(plane_, getFloatConfig("indicator_y"));
    auto* dots = place(ZV_UIIndicator::object(), bottomCenter, middle, dotsY, this);
    pages_ = make<PagedList>(plane_, dots, panel::researchTemplate, perPage,
                             [this](auto* page, int first, int) { fillPage(page, first); });
    scalePanel(this);
}

void ZV_UIResearch::appearDidFinish() {
    Module_Research::_instance()->sendResearch_list(box(0));
}

void ZV_UIResearch::fillPage(ZVContentPlaneBase* page, std::size_t first) {
    const auto rest = std::span(arts_).subspan(std::min(first, arts_.size()));
    if (auto* cells = dynamic_cast<ZV_UIResearchTemplate*>(page))
        cells->showArts(rest.first(std::min(perPage, rest.size())), skill_);
}

void ZV_UIResearch::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::research::research_list) return async_handle_research_list(reply);
    plane_->asyncProcessDispatch(panel::researchTemplate, reply, tag);
}

void ZV_UIResearch::async_handle_research_list(Dictionary* reply) {
    skill_ = numOf(reply, "myskill");
    bar_->showSkill(skill_);
    arts_.clear();
    for (const Entry& art : sortedEntries(dictOf(reply, "research"), compareByKeyValue)) arts_.emplace_back(art.value);
    if (!firstCount_) firstCount_ = int(arts_.size());
    pages_->setCount(*firstCount_);
}

}  // namespace Zelvan
