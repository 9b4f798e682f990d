// The scripture library: an open book with the meridian chart on its left page and the skills on its right. It shows
// one of two lines, the jobs or the exclusive powers.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "features/partners/library/ZV_UILibraryJobData.h"
#include "features/partners/library/ZV_UILibraryNaturalData.h"
#include "game/JobChange.h"

#include <set>

namespace Zelvan {

class LibrarySkillCell;
class LoopedIcon;
class ZVRoleSprite;
class ZVUITab;
class ZV_UILibraryGraph;
class ZV_UITextSprite;

class ZV_UILibrary : public ZVWindows, public LibraryPanel {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override { requestStanding(); }
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

    ZV_UILibraryData* getData_cur_() const { return data_cur_; }
    ZV_UILibraryGraph* getGraph() const { return graph_; }
    LibraryStanding standing() const;
    void requestStanding();

    void refresh_desc();
    void refresh_graph_and_limit(bool animated);
    void set_skill_all() override;
    void refresh_skill_cur() override;
    void set_main_role(int roleId) override;

private:
    template <class T>
    T* put(T* node, const Point& anchor, const std::string& name, int zOrder = 0);
    Point placeOf(const std::string& name) const;
    void addBook();
    ZVUITab* addTabs(ZVUITab* strip, const std::string& name, const char* group,
                     std::initializer_list<const char*> tabs);
    void addLeftPage();
    void addRightPage();
    void addFigure();
    void standFigure(bool right);

    void refreshAll();
    void refresh_role_bg();
    void showCurrentSkillText();
    void showSelectedTabs();

    bool awaitsLevels() const;
    void event_func(Object* tab);
    void event_type(Object* tab);
    void event_point(int point);
    void event_skill(int slot);

    void async_handle_get_library_info(Dictionary* reply);
    void async_handle_get_exclusive_supernatural_info(Dictionary* reply);
    void async_handle_get_player_xiu_wei(Dictionary* reply);
    void showLine(ZV_UILibraryData& line, int typeInUse);

    ZV_UILibraryJobData data_job_{*this};
    ZV_UILibraryNaturalData data_natural_{*this};
    ZV_UILibraryData* data_cur_ = &data_job_;
    int xian_ = 0;
    std::set<const ZV_UILibraryData*> begun_;  // those whose tabs can be seen

    // Children.
    ZVUITab *functionTabs_ = nullptr, *jobTabs_ = nullptr, *naturalTabs_ = nullptr;
    Label *descLabel_ = nullptr, *xianLabel_ = nullptr;
    ZVUIBase *roleBackground_ = nullptr, *jobIcon_ = nullptr, *allSkillsTitle_ = nullptr, *skillTitle_ = nullptr;
    ZV_UILibraryGraph* graph_ = nullptr;
    std::vector<LibrarySkillCell*> cells_;
    LoopedIcon* skillIcon_ = nullptr;
    ZV_UITextSprite* skillText_ = nullptr;
    ZVRoleSprite* figure_ = nullptr;
};

}  // namespace Zelvan
