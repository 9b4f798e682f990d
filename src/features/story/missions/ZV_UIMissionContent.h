// The body of the mission panel: the missions in pages of ten, and for heroes their drops and the neighbouring towns.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/story/missions/MissionList.h"

namespace Zelvan {

class PagedList;
class ZVButton;
class ZVFlipPlane;
class ZV_UITextSprite;

class ZV_UIMissionContent : public ZVContentPlaneBase {
public:
    ZV_UIMissionContent();
    ~ZV_UIMissionContent() override;
    static ZV_UIMissionContent* object();

    const Missions& getData() const { return missions_; }
    void async_handle_custom_buy_hero_challenge();  // the player wants another go

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct TownButton {
        ZVButton* button = nullptr;
        Label* name = nullptr;
        int town = 0;

        void leadTo(int townId);
    };

    void addPages();
    TownButton addTownButton(int tag, const char* arrow, float fromRight);
    void event_prev() const;
    void event_next() const;
    void async_handle_mission_get_sections(Dictionary* reply);
    void async_handle_get_hero_mission_list(Dictionary* reply);
    void async_handle_custom_tip_box();
    void async_handle_buy_hero_challenge(Dictionary* reply);
    void showList(Dictionary* list, Dictionary* map, bool hero);
    void showDrops(Dictionary* map);
    void refresh_current_page();
    void refresh_prev_next();

    Missions missions_;
    Ref<Dictionary> wish_;  // which mission to point out, in every list from now on
    Ref<PagedList> list_;
    ZVFlipPlane* pages_ = nullptr;      // child
    ZV_UITextSprite* drops_ = nullptr;  // child
    TownButton previous_, next_;
};

}  // namespace Zelvan
