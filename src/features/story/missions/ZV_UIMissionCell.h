// One mission as a tile: its number or its boss, its name, the stars of the best rank, and a button to sweep it.
// It shows what it was last given; initControls() comes first.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "features/story/missions/MissionList.h"

namespace Zelvan {

class ZVButton;
class ZV_UINumber;

class ZV_UIMissionCell : public ZVUIBase {
public:
    ZV_UIMissionCell();
    static ZV_UIMissionCell* object();

    ZVButton* getButton() const { return button_; }  // the whole tile; its owner binds it
    const Mission& getMission() const { return mission_; }
    void setMission(const Mission& mission) { mission_ = mission; }

    void useNormalBg();
    void useMainBg();
    void useLockedBg();
    void setIndex(int number);
    void setName(const std::string& name);
    void setStar(int rank);
    void setPractice(bool visible);
    // A picture of that town's bosses, fetched if need be. Without a town: of the one whose missions are listed.
    void setMonster(std::string town, const std::string& picture);

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    static constexpr char sheet[] = "ui_mission_select";

    void useBackground(const std::string& frame, const std::string& pressedFrame);
    ZVUIBase* getMonster() const { return monster_; }

private:
    void refreshPosition();
    void event_practice() const;

    Mission mission_;
    ZVButton* button_;  // child, and parent of the others
    ZV_UINumber* number_;
    ZVUIBase* monster_;
    Label* name_;
    ZVUIBase* stars_;
    ZVButton* sweep_ = nullptr;
};

}  // namespace Zelvan
