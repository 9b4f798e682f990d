// A page of twelve arts. A touch on a cell opens the art's tip, one on its button raises the art.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <map>
#include <span>

namespace Zelvan {

struct ResearchAddListInfo;
class ZVButton;
class ZV_UITextSprite;

class ZV_UIResearchTemplate : public ZVContentPlaneBase {
public:
    static constexpr int artsPerPage = 12;

    ZV_UIResearchTemplate();
    ~ZV_UIResearchTemplate() override;

    // In place of those it showed: entries of "research", and the player's 阅历.
    void showArts(std::span<const Ref<Object>> arts, int skill);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct Cell {
        Ref<ResearchAddListInfo> art;
        ZV_UITextSprite* text;  // within the page
    };

    Point posByIndex(int index) const;
    void updateCell(const Point& at, Object* entry, int skill);
    ZVUIBase* upgradeControl(Object* entry, int skill);
    void onTouchCellHighlight(const ResearchAddListInfo& art);
    void onTouchCellBtn(int researchId);
    void onTouchCellBtnDark();
    void async_handle_research_upgrade(Dictionary* reply);
    void showTip();

    std::map<int, Cell> cells_;             // by research id
    std::map<int, Ref<ZVButton>> buttons_;  // the same ones in every list: he taps on and on
    int currentResearchId_ = 0;             // whose tip is on its way
    bool tipOnTap_ = true;                  // not at the first tap after one on an upgrade button
};

}  // namespace Zelvan
