// The arts (奇术), raised with 阅历: their list, page by page.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <optional>
#include <vector>

namespace Zelvan {

class PagedList;
class ZV_UIResearchTopBar;
class ZVFlipPlane;

class ZV_UIResearch : public ZVContentPlaneBase {
public:
    ZV_UIResearch();
    ~ZV_UIResearch() override;

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void fillPage(ZVContentPlaneBase* page, std::size_t first);
    void async_handle_research_list(Dictionary* reply);

    ZV_UIResearchTopBar* bar_ = nullptr;  // children
    ZVFlipPlane* plane_ = nullptr;
    Ref<PagedList> pages_;
    std::vector<Ref<Object>> arts_;  // in the order shown
    std::optional<int> firstCount_;  // the first list decides how many pages there are
    int skill_ = 0;
};

}  // namespace Zelvan
