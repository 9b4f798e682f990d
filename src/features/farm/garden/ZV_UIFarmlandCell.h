// A plot of the garden: its land, what grows on it, and its cooldown. The grid decides which state it shows.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ZV_UICDTime;
class ZVProgressBar;

class ZV_UIFarmlandCell : public ZVButton {
public:
    enum State { unset, vacant, planted, locked, well, ripe, coolingDown };

    ZV_UIFarmlandCell();
    static ZV_UIFarmlandCell* object() { return autoreleased(new ZV_UIFarmlandCell); }

    // What the server has told stands among the properties: "farmland_id", "farmland_level", "cd", "herbs_id", ...
    void take(Object* fields, std::initializer_list<const char*> names);  // those that are missing stay as they were
    int num(const char* name) const;
    int farmlandId() const { return num("farmland_id"); }
    int level() const { return num("farmland_level"); }
    State state() const { return state_; }
    int secondsLeft() const;    // of the cooldown on show
    int clearingPrice() const;  // in ingots
    Point middle() const;
    // A fairy tree has just yielded: it is seen to grow again before its countdown appears.
    void setShowsHarvest(bool shows) { showsHarvest_ = shows; }

    void setWell();
    void setLocked();
    void setNormal();
    void setPlant();
    void setRipe();
    void setCD();
    void setFairyTree();
    void setFairyTreeCD();

    void config() override;
    void initControls() override;

private:
    const char* farmland_cell_level_res() const;
    bool growsAgain() const;
    void showPlant(SpriteFrame* frame);
    void showCD(bool shown);
    void setCountdownVisible(bool visible);
    void showGrowProgress(bool shown);
    void block_progress();

    // Children.
    ZVUIBase *land_, *plant_;
    Label* growing_;
    ZVProgressBar* growth_;
    ZV_UICDTime* countdown_;
    ZVButton* clearButton_;

    State state_ = unset;
    bool showsHarvest_ = false;
};

}  // namespace Zelvan
