// The quest log's two lists, each in pages one under the other; one of them is on show.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class PagedList;
class ZVFlipPlane;

class ZV_UIQuestContent : public ZVContentPlaneBase {
public:
    enum Tab { acceptableTab = 0, acceptedTab = 1 };
    static constexpr AsyncDataTag_ tabChosen = 265;  // with the tab as "type"

    ZV_UIQuestContent();
    ~ZV_UIQuestContent() override;

    void handle_giveup_quest(int questId);  // it can be accepted again

    void config() override;
    void loadUIFace() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct List {
        std::vector<Ref<Dictionary>> entries;
        ZVFlipPlane* plane = nullptr;  // child
        Ref<PagedList> pages;
    };

    void addPages(List& list);
    void showTab(int tab);
    void refresh_current_page();
    void async_handle_town_quest_show(Dictionary* reply);

    List accepted_, acceptable_;
};

}  // namespace Zelvan
