#include "features/faction_war/contest/cup/ZV_UIServerWarCupRaceType.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "core/Text.h"
#include "core/Values.h"

namespace Zelvan {

using namespace RaceSteps;

namespace {
constexpr char sheet[] = "ui_serverwar_cup";
constexpr int stageTouched = 20;
constexpr int winners[stages] = {32, 16, 8, 4, 2, 1};
}  // namespace

ZV_UIServerWarCupRaceType::ZV_UIServerWarCupRaceType() {
    config();
    initControls();
}

ZV_UIServerWarCupRaceType* ZV_UIServerWarCupRaceType::object() {
    return autoreleased(new ZV_UIServerWarCupRaceType);
}

void ZV_UIServerWarCupRaceType::config() {
    ZVUIBase::config();
    setConstants({{"button_s", 10}});
}

void ZV_UIServerWarCupRaceType::initControls() {
    const float gap = getFloatConfig("button_s");
    float y = 0;
    for (int stage = 0; stage < stages; ++stage) {
        ZVButton* button = pictureButton(sheet, "澜星赛_杯赛表_类型选择_按钮.png", this, stageTouched, box(stage));
        buttons_[stage] = place(button, bottomLeft, 0, y, this);
        captions_[stage] = place(ZVUIBase::object(), center, button->getWidth() / 2, button->getHeight() / 2, button);
        y += button->getHeight() + gap;
    }
    setContentSize({buttons_[0]->getWidth(), y - gap});
    colourCaptions(0, 0);
}

void ZV_UIServerWarCupRaceType::colourCaptions(int current, int highest) {
    for (int stage = 0; stage < stages; ++stage) {
        const char* colour = stage == current ? "yellow" : stage <= highest ? "white" : "gray";
        captions_[stage]->set_frame(sheet, formatText("澜星赛_杯赛表_类型选择_文字_%d_%s.png", winners[stage], colour));
    }
}

void ZV_UIServerWarCupRaceType::set_max_step(int step, int raceType) {
    highest_ = index_by_race_step(next_step_by_complete(step, raceType));
    if (current_ < 0) current_ = highest_;
    colourCaptions(current_, highest_);
    if (raceType == inServer) buttons_[0]->setVisible(false);
}

void ZV_UIServerWarCupRaceType::ZVOnTouch(Object* data, int tag) {
    if (tag == stageTouched) event_button(numOf(data));
}

void ZV_UIServerWarCupRaceType::event_button(int stage) {
    if (stage == current_ || stage > highest_) return;
    current_ = stage;
    colourCaptions(current_, highest_);
    if (chosen_) chosen_(stage);
}

}  // namespace Zelvan
