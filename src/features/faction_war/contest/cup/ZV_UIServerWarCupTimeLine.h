// The five bouts of a stage as points on a line: fought (green), under way (yellow), to come (grey).
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "game/RaceSteps.h"

namespace Zelvan {

class ZV_UIServerWarCupTimeLine : public ZVUIBase {
public:
    ZV_UIServerWarCupTimeLine();
    static ZV_UIServerWarCupTimeLine* object();

    void set_timeline(int bout);  // is under way
    void set_timeline_done();
    void set_timeline_empty();  // the bare line
    void set_text(int bout, const std::string& text);

    void config() override;
    void initControls() override;

private:
    static constexpr int bouts = RaceSteps::boutsPerStage;

    void showProgress(int current);

    // Children.
    std::array<ZVUIBase*, bouts - 1> segments_{};
    std::array<ZVUIBase*, bouts> points_{};
    std::array<Label*, bouts> times_{};
};

}  // namespace Zelvan
