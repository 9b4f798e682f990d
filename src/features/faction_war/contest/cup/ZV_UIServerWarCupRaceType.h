// The column of the cup's stages, the final on top. Those that the contest has not reached are grey.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "game/RaceSteps.h"

#include <functional>

namespace Zelvan {

class ZVButton;

class ZV_UIServerWarCupRaceType : public ZVUIBase {
public:
    ZV_UIServerWarCupRaceType();
    static ZV_UIServerWarCupRaceType* object();

    void bind(std::function<void(int stage)> chosen) { chosen_ = std::move(chosen); }
    // The first call also selects the stage that is under way or comes next.
    void set_max_step(int step, int raceType);
    int getCurrentButton() const { return current_; }  // -1 before that

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_button(int stage);
    void colourCaptions(int current, int highest);

    // Children.
    std::array<ZVButton*, RaceSteps::stages> buttons_{};
    std::array<ZVUIBase*, RaceSteps::stages> captions_{};

    std::function<void(int)> chosen_;
    int current_ = -1, highest_ = -1;
};

}  // namespace Zelvan
